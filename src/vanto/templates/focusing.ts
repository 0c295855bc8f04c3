import type { Callback } from '#types/definitions';

/** An element that may belong to a widget. The widget can have its own method for setting the focus. */
type WidgetElement = HTMLElement & { __widget?: { focus?(ids: null, callback: Callback): unknown } };

const focusableTags = ['INPUT', 'TEXTAREA', 'A', 'BUTTON'];

/** Tries to focus the element itself or the widget that it belongs to. Returns whether that succeeded. */
function focusElement(element: Element, backwards: boolean): boolean {
  const { __widget: widget } = element as WidgetElement;
  if (widget?.focus) return !!widget.focus(null, { fn: () => focusNext(element, backwards), scope: element });
  const tabIndex = element.getAttribute('tabindex');
  const isFocusable = focusableTags.includes(element.nodeName) || tabIndex !== null;
  if (!isFocusable || tabIndex === '-1' || element.matches(':disabled')) return false;
  (element as HTMLElement).focus();
  return element.ownerDocument.activeElement === element;
}

/**
 * Focuses the first focusable element inside the given element, or the last one if `backwards` is true. Returns whether
 * an element was focused.
 */
export function focusFirst(element: Element | null, backwards = false): boolean {
  const children = Array.from(element?.children ?? []);
  if (backwards) children.reverse();
  return children.some((child) => focusElement(child, backwards) || focusFirst(child, backwards));
}

/**
 * Focuses the next focusable element after the given element, or the previous one if `backwards` is true. Skips the
 * content of the given element. Returns whether an element was focused.
 */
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
