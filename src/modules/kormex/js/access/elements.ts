/** Selects the native controls. Browsers make these focusable and usable by keyboard without any further code. */
export const nativeControls = 'button, a[href], input:not([type=hidden]), select, textarea';

/** Selects the masks behind a pop-up. */
export const backdrops = '.popupMask, .popupMaskWin';

export const findAll = (selector: string, root: ParentNode = document): HTMLElement[] => [
  ...root.querySelectorAll<HTMLElement>(selector),
];

/**
 * Returns the elements that match a selector. Searches only the elements that the class `Access` has cached, not the
 * whole document.
 */
export type Finder = (selector: string) => HTMLElement[];

export const isShown = (element: Element): boolean => element.getClientRects().length > 0;

export const isUsable = (element: Element): boolean => !element.closest('[inert], :disabled') && isShown(element);

const findModalLayer = (element: Element): Element | null => element.closest('[aria-modal=true]');

/**
 * Returns the `data-dismiss` element that closes the top layer, such as a pop-up. The element itself may be hidden, for
 * example in another tab of the pop-up.
 */
export function findCloseButton(): HTMLElement | undefined {
  const closeButtons = findAll('[data-dismiss]').filter((closeButton) =>
    isUsable(findModalLayer(closeButton) ?? closeButton),
  );
  return closeButtons.find(findModalLayer) ?? closeButtons[0];
}

/** Returns the elements that can be reached with the Tab key. */
export const findFocusableElements = (root?: ParentNode): HTMLElement[] =>
  findAll(`${nativeControls}, [tabindex="0"]`, root).filter(isUsable);

/** Returns the highest z-index of an element and its ancestors. */
export function getMaxZIndex(element: Element | null): number {
  if (!element) return 0;
  return Math.max(Number(getComputedStyle(element).zIndex) || 0, getMaxZIndex(element.parentElement));
}
