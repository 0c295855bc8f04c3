import { backdrops, type Finder, findAll, findCloser, findControls, findLevel, isInReach, isShown } from './elements';
import { findAgain, findPlace, type Place } from './place';

/** What lies over the page and has the traveller's whole attention. */
const layers = '[aria-modal=true], #innermenu:not([inert])';

/** Messages and questions, which lie over all pop-ups, the last one on top. */
const messages = '[role=alertdialog]:not(.modal)';

/** Masks go on taking taps: one beside a layer may close it, and the loader lets none through. */
const masks = `${backdrops}, #pageContentMask, #loader`;

/** All inside `parent` that neither is nor holds one of the kept elements. */
function findOthers(parent: Element, kept: Element[]): Element[] {
  return [...parent.children].flatMap((child) => {
    if (kept.includes(child)) return [];
    return kept.some((element) => child.contains(element)) ? findOthers(child, kept) : [child];
  });
}

function focusOn(element: HTMLElement | null | undefined): boolean {
  if (!element || !isInReach(element)) return false;
  element.focus({ preventScroll: true });
  return element === document.activeElement;
}

/** A message is answered at once; a larger dialog is read from its start. */
function enter(layer: HTMLElement): void {
  if (!layer.matches('[role=dialog]') && focusOn(findAll('[data-tap]', layer).find(isInReach))) return;
  layer.tabIndex = -1;
  focusOn(layer);
}

/**
 * Keeps the focus where the traveller is: in the top layer, on what opened it afterwards or what the page is for, on a
 * new page's title.
 */
export class FocusKeeper {
  /** The layers in the order in which they opened, and where the focus was then. */
  private readonly openers = new Map<HTMLElement, Place>();
  private top?: HTMLElement;
  private covered: Element[] = [];
  private title: HTMLElement | null = null;
  private last: Place = [];

  constructor(signal: AbortSignal) {
    const remember = ({ target }: FocusEvent): void => {
      this.last = findPlace(target as Element);
    };
    addEventListener('focusin', remember, { signal });
    addEventListener('keydown', (event) => this.onKey(event), { signal, capture: true });
  }

  /** Follows a change of the document. */
  settle(find: Finder): void {
    const title = document.getElementById('pageHeading');
    const isNewPage = title !== this.title;
    this.title = title;
    const wasRemoved = this.last[0]?.element.isConnected === false;
    const hadFocus = wasRemoved || this.last[0]?.element === document.activeElement;
    const way = this.followLayers(find(layers).filter(isShown), hadFocus ? this.last : [], isNewPage);

    const before = this.top;
    const opened = [...this.openers.keys()];
    this.top =
      opened.findLast((layer) => layer.matches(messages)) ?? opened.sort((a, b) => findLevel(a) - findLevel(b)).at(-1);
    this.cover();
    if (!isNewPage && !wasRemoved && this.top === before) return;

    const { top } = this;
    const focused = document.activeElement;
    // A page may have put the focus into a field of its own
    if ((focused && focused !== document.body && isInReach(focused)) || focusOn(findAgain(way))) return;
    this.last = [];
    if (top) enter(top);
    else focusOn((!isNewPage && findAll('[data-autofocus]')[0]) || title);
  }

  /** Notes which layers have come and gone, and gives the place that the focus goes back to. */
  private followLayers(shown: HTMLElement[], current: Place, isNewPage: boolean): Place {
    const closed = [...this.openers].filter(([layer]) => !shown.includes(layer));
    const way = isNewPage ? [] : (closed[0]?.[1] ?? current);
    for (const [layer] of closed) this.openers.delete(layer);
    for (const layer of shown) if (!this.openers.has(layer)) this.openers.set(layer, way);
    return way;
  }

  /** What the shell puts beside the application stays in use. */
  private cover(): void {
    const { top } = this;
    const application = top?.closest('body > *');
    const others = top && application && top !== application ? findOthers(application, [top, ...findAll(masks)]) : [];
    for (const element of this.covered) if (!others.includes(element)) element.removeAttribute('inert');
    this.covered = others.filter((element) => this.covered.includes(element) || !element.hasAttribute('inert'));
    for (const element of this.covered) element.toggleAttribute('inert', true);
  }

  /** Tab goes round in the top layer, and Escape taps its `data-dismiss`. */
  private onKey(event: KeyboardEvent): void {
    if (!this.top || document.querySelector('dialog[open]')) return;
    if (event.key === 'Escape' && !event.repeat) {
      const closer = findCloser();
      // Otherwise the key is the phone's back button
      if (closer) event.stopPropagation();
      closer?.click();
    } else if (event.key === 'Tab') {
      const controls = event.shiftKey ? findControls().reverse() : findControls();
      const isAtEnd = event.target === controls.at(-1) || (event.shiftKey && event.target === this.top);
      if (!isAtEnd) return;
      event.preventDefault();
      controls[0]?.focus();
    }
  }
}
