import type { Callback } from '#types/definitions';

/** An element of a classic widget. */
type WidgetElement = HTMLElement & { __widget?: { focus?(ids: null, continuation: Callback): unknown } };

const focusableTags = ['INPUT', 'TEXTAREA', 'A', 'BUTTON'];

/** Gives the focus to the element itself; false when it does not take it. */
function focusElement(element: Element, backwards: boolean): boolean {
  const { __widget: widget } = element as WidgetElement;
  if (widget?.focus) return !!widget.focus(null, { fn: () => focusNext(element, backwards), scope: element });
  const tabIndex = element.getAttribute('tabindex');
  const isFocusable = focusableTags.includes(element.nodeName) || tabIndex !== null;
  if (!isFocusable || tabIndex === '-1' || element.matches(':disabled')) return false;
  (element as HTMLElement).focus();
  return element.ownerDocument.activeElement === element;
}

/** Gives the focus to the first, or the last, focusable element inside an element. */
export function focusFirst(element: Element | null, backwards = false): boolean {
  const children = Array.from(element?.children ?? []);
  if (backwards) children.reverse();
  return children.some((child) => focusElement(child, backwards) || focusFirst(child, backwards));
}

/** Gives the focus to the next, or the previous, focusable element outside an element. */
export function focusNext(element: Element, backwards = false): boolean {
  const { body } = element.ownerDocument;
  let node: Element | null = element;
  while (node && node !== body) {
    const sibling: Element | null = backwards ? node.previousElementSibling : node.nextElementSibling;
    if (sibling && (focusElement(sibling, backwards) || focusFirst(sibling, backwards))) return true;
    node = sibling ?? node.parentElement;
  }
  return false;
}
