import { findAll, getMaxZIndex, isShown } from './elements';

/**
 * Whether the loader covers an element. The loader blocks taps but not keys, so pressing a key could otherwise send the
 * same request again.
 */
function isUnderLoader(element: Element): boolean {
  const loader = document.getElementById('loader');
  return !!loader && isShown(loader) && getMaxZIndex(loader) > getMaxZIndex(element);
}

function tap(click: MouseEvent): void {
  const target = click.target as HTMLElement;
  if (!target.closest?.('[data-tap]') || isUnderLoader(target)) return;
  // After a click on a label, the browser also sends a click to the label's field. Ignore the first of the two.
  const field = target.closest('label')?.control;
  if (field && field !== target) return;
  const event = vanto.DomEvent.getFakeEvent('tap', target);
  vanto.utils.Delegate.delegate(event);
  if (event.hasPreventDefault) click.preventDefault();
}

const arrowKeySiblings: Record<string, 'previousElementSibling' | 'nextElementSibling' | undefined> = {
  ArrowLeft: 'previousElementSibling',
  ArrowRight: 'nextElementSibling',
};

/**
 * Taps the page's `data-submit` button when the traveller presses Enter in a text field. The button may be hidden,
 * because the footer can disappear while the phone's keyboard is open. If Enter only completes a word in an input
 * method, `keyCode` isn't 13.
 */
function submitOnEnter(event: KeyboardEvent): void {
  const isEnterPressed = event.keyCode === 13 && !event.repeat && !event.defaultPrevented;
  if (!isEnterPressed || !(event.target as HTMLElement).matches?.('input:read-write')) return;
  const button = findAll('[data-submit]').find((element) => !element.closest('[inert], :disabled'));
  if (!button) return;
  // Otherwise, if the tap moves the focus, the browser would apply Enter to the newly focused element.
  event.preventDefault();
  button.click();
}

/**
 * Selects the tappable elements for which the browser doesn't turn Enter and Space into a click. These include
 * read-only fields.
 */
const tappable = '[data-tap=control], [data-tap=group], input[readonly][data-tap]';

function onKey(event: KeyboardEvent): void {
  const target = event.target as HTMLElement;
  submitOnEnter(event);
  const step = arrowKeySiblings[event.key];
  if (step && target.matches?.('[role=tab]')) (target[step] as HTMLElement | null)?.focus();
  if (event.key !== 'Enter' && event.key !== ' ') return;
  // Ignore the repeated events of a key that is held down. Otherwise, the key that has opened a dialog would also
  // answer it.
  if (event.repeat && target.matches?.('button, [data-tap]:not(:read-write)')) event.preventDefault();
  if (event.defaultPrevented || !target.matches?.(tappable)) return;
  event.preventDefault();
  target.click();
}

/**
 * Raises a tap event for each click that comes from the keyboard or a screen reader, and not from a finger or the
 * mouse.
 */
export function addKeyboardAndScreenReaderSupport(signal: AbortSignal): void {
  const { classList } = document.documentElement;
  const captureOptions = { signal, capture: true };
  /**
   * True just after a finger or mouse button was released. The gesture has already raised a tap event, so the click
   * that the browser sends next is ignored.
   */
  let isPointerClick = false;
  const onRelease = (): void => {
    isPointerClick = true;
    setTimeout(() => {
      isPointerClick = false;
    });
  };
  const onAnyKey = (): void => {
    isPointerClick = false;
    classList.toggle('usesKeys', true);
  };
  addEventListener('mouseup', onRelease, captureOptions);
  addEventListener('click', (click) => isPointerClick || tap(click), captureOptions);
  addEventListener('keydown', onAnyKey, captureOptions);
  addEventListener('pointerdown', () => classList.toggle('usesKeys', false), captureOptions);
  addEventListener('keydown', onKey, { signal });
}
