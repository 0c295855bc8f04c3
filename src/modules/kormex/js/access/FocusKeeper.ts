import { type ElementPath, findElementAtPath, getElementPath } from './elementPath';
import {
  backdrops,
  type Finder,
  findAll,
  findCloseButton,
  findFocusableElements,
  getMaxZIndex,
  isShown,
  isUsable,
} from './elements';

/** Selects the modal layers above the page: pop-ups, messages and the open menu. */
const layers = '[aria-modal=true], #innermenu:not([inert])';

/** Selects messages and questions. They are above all pop-ups, and the latest one is on top. */
const messages = '[role=alertdialog]:not(.modal)';

/**
 * Selects the masks behind pop-ups and the open menu, and the loader. They aren't disabled with the rest of the page: a
 * tap on a mask may close the pop-up or menu, and the loader must block all taps.
 */
const masks = `${backdrops}, #pageContentMask, #loader`;

/**
 * Returns all parts of `parent` except the kept elements. A part that contains a kept element is split into its
 * children.
 */
function listElementsExcept(parent: Element, keptElements: Element[]): Element[] {
  return [...parent.children].flatMap((child) => {
    if (keptElements.includes(child)) return [];
    return keptElements.some((element) => child.contains(element)) ? listElementsExcept(child, keptElements) : [child];
  });
}

function tryToFocus(element: HTMLElement | null | undefined): boolean {
  if (!element || !isUsable(element)) return false;
  element.focus({ preventScroll: true });
  return element === document.activeElement;
}

/**
 * Moves the focus into a layer, such as a pop-up. A dialog gets the focus itself, so that a screen reader reads it from
 * the start. In other layers, the first control gets the focus or, if there is none, the layer itself.
 */
function focusLayer(layer: HTMLElement): void {
  if (!layer.matches('[role=dialog]') && tryToFocus(findAll('[data-tap]', layer).find(isUsable))) return;
  layer.tabIndex = -1;
  tryToFocus(layer);
}

/**
 * Manages the keyboard focus. While a pop-up or the menu is open, the focus stays inside it, and then returns to the
 * element that had it before. On a new page, the title gets the focus, unless the page has already focused another
 * element.
 */
export class FocusKeeper {
  /**
   * The open layers in the order of opening. Each has the path to the element that gets the focus when the layer
   * closes.
   */
  private readonly returnPaths = new Map<HTMLElement, ElementPath>();
  private top?: HTMLElement;
  private disabledElements: Element[] = [];
  private title: HTMLElement | null = null;
  /** The path to the element that had the focus last. */
  private last: ElementPath = [];

  constructor(signal: AbortSignal) {
    const storeFocusedPath = ({ target }: FocusEvent): void => {
      this.last = getElementPath(target as Element);
    };
    addEventListener('focusin', storeFocusedPath, { signal });
    addEventListener('keydown', (event) => this.onKey(event), { signal, capture: true });
  }

  /** Called after the document has changed. Updates the list of open layers, and moves the focus if necessary. */
  onDocumentChange(find: Finder): void {
    const title = document.getElementById('pageHeading');
    const isNewPage = title !== this.title;
    this.title = title;
    const wasRemoved = this.last[0]?.element.isConnected === false;
    const hadFocus = wasRemoved || this.last[0]?.element === document.activeElement;
    const returnPath = this.updateReturnPaths(find(layers).filter(isShown), hadFocus ? this.last : [], isNewPage);

    const previousTop = this.top;
    const openLayers = [...this.returnPaths.keys()];
    this.top =
      openLayers.findLast((layer) => layer.matches(messages)) ??
      openLayers.sort((a, b) => getMaxZIndex(a) - getMaxZIndex(b)).at(-1);
    this.disableCoveredElements();
    if (!isNewPage && !wasRemoved && this.top === previousTop) return;

    const { top } = this;
    const focused = document.activeElement;
    // Keep the focus where it is if the focused element can still be used. Otherwise, try to return the focus to the
    // element that had it before.
    if ((focused && focused !== document.body && isUsable(focused)) || tryToFocus(findElementAtPath(returnPath)))
      return;
    this.last = [];
    if (top) focusLayer(top);
    else tryToFocus((!isNewPage && findAll('[data-autofocus]')[0]) || title);
  }

  /**
   * Updates the list of open layers. Returns the path to the element that should get the focus back. On a new page, the
   * path is empty.
   */
  private updateReturnPaths(shownLayers: HTMLElement[], focusedPath: ElementPath, isNewPage: boolean): ElementPath {
    const closedLayers = [...this.returnPaths].filter(([layer]) => !shownLayers.includes(layer));
    const returnPath = isNewPage ? [] : (closedLayers[0]?.[1] ?? focusedPath);
    for (const [layer] of closedLayers) this.returnPaths.delete(layer);
    for (const layer of shownLayers) if (!this.returnPaths.has(layer)) this.returnPaths.set(layer, returnPath);
    return returnPath;
  }

  /**
   * While a pop-up or the menu is open, makes the rest of the application inert, except for the masks and the loader.
   * Elements that the phone's shell adds outside the application stay usable.
   */
  private disableCoveredElements(): void {
    const { top } = this;
    const application = top?.closest('body > *');
    const elementsToDisable =
      top && application && top !== application ? listElementsExcept(application, [top, ...findAll(masks)]) : [];
    for (const element of this.disabledElements)
      if (!elementsToDisable.includes(element)) element.removeAttribute('inert');
    this.disabledElements = elementsToDisable.filter(
      (element) => this.disabledElements.includes(element) || !element.hasAttribute('inert'),
    );
    for (const element of this.disabledElements) element.toggleAttribute('inert', true);
  }

  /**
   * Keeps the focus within the top layer when Tab is pressed. On Escape, taps the `data-dismiss` element, which closes
   * the layer.
   */
  private onKey(event: KeyboardEvent): void {
    if (!this.top || document.querySelector('dialog[open]')) return;
    if (event.key === 'Escape' && !event.repeat) {
      const closeButton = findCloseButton();
      // Stop the event, so that the Escape key doesn't also act as the phone's back button.
      if (closeButton) event.stopPropagation();
      closeButton?.click();
    } else if (event.key === 'Tab') {
      const controls = event.shiftKey ? findFocusableElements().reverse() : findFocusableElements();
      const isAtEnd = event.target === controls.at(-1) || (event.shiftKey && event.target === this.top);
      if (!isAtEnd) return;
      event.preventDefault();
      controls[0]?.focus();
    }
  }
}
