import { findAll, findLevel, isShown } from './elements';

/** The loader keeps fingers off what lies under it; a key would get through and send a request twice. */
function isUnderLoader(element: Element): boolean {
  const loader = document.getElementById('loader');
  return !!loader && isShown(loader) && findLevel(loader) > findLevel(element);
}

function tap(click: MouseEvent): void {
  const target = click.target as HTMLElement;
  if (!target.closest?.('[data-tap]') || isUnderLoader(target)) return;
  // A label passes the click on to its field
  const field = target.closest('label')?.control;
  if (field && field !== target) return;
  const event = vanto.DomEvent.getFakeEvent('tap', target);
  vanto.utils.Delegate.delegate(event);
  if (event.hasPreventDefault) click.preventDefault();
}

const steps: Record<string, 'previousElementSibling' | 'nextElementSibling' | undefined> = {
  ArrowLeft: 'previousElementSibling',
  ArrowRight: 'nextElementSibling',
};

/**
 * Enter in a line of text, or the keyboard's "Go", taps the page's `data-submit`. That may be hidden, as the footer makes
 * room for the keyboard. The Enter that ends a word of an input method has another code.
 */
function submitField(event: KeyboardEvent): void {
  const isEntered = event.keyCode === 13 && !event.repeat && !event.defaultPrevented;
  if (!isEntered || !(event.target as HTMLElement).matches?.('input:read-write')) return;
  const button = findAll('[data-submit]').find((element) => !element.closest('[inert], :disabled'));
  if (!button) return;
  // What the tap opens has the focus by the time the browser acts on the key
  event.preventDefault();
  button.click();
}

/** What the browser itself gives no such keys. Of the fields it is those that can only be tapped. */
const tappable = '[data-tap=control], [data-tap=group], input[readonly][data-tap]';

function onKey(event: KeyboardEvent): void {
  const target = event.target as HTMLElement;
  submitField(event);
  const step = steps[event.key];
  if (step && target.matches?.('[role=tab]')) (target[step] as HTMLElement | null)?.focus();
  if (event.key !== 'Enter' && event.key !== ' ') return;
  // A key that is held must not answer the dialog that it has opened
  if (event.repeat && target.matches?.('button, [data-tap]:not(:read-write)')) event.preventDefault();
  if (event.defaultPrevented || !target.matches?.(tappable)) return;
  event.preventDefault();
  target.click();
}

/** Enter, Space and a screen reader's activation are clicks without a press; each becomes a tap. */
export function hearKeysAndReaders(signal: AbortSignal): void {
  const { classList } = document.documentElement;
  const first = { signal, capture: true };
  /** The gesture has told the tap of a finger or a mouse; the browser's click follows in the same turn. */
  let isPressed = false;
  const onRelease = (): void => {
    isPressed = true;
    setTimeout(() => {
      isPressed = false;
    });
  };
  const onAnyKey = (): void => {
    isPressed = false;
    classList.toggle('usesKeys', true);
  };
  addEventListener('mouseup', onRelease, first);
  addEventListener('click', (click) => isPressed || tap(click), first);
  addEventListener('keydown', onAnyKey, first);
  addEventListener('pointerdown', () => classList.toggle('usesKeys', false), first);
  addEventListener('keydown', onKey, { signal });
}
