/** What the browser itself gives a role, the focus and keys. */
export const nativeControls = 'button, a[href], input:not([type=hidden]), select, textarea';

/** Veils behind a pop-up. */
export const backdrops = '.popupMask, .popupMaskWin';

export const findAll = (selector: string, root: ParentNode = document): HTMLElement[] => [
  ...root.querySelectorAll<HTMLElement>(selector),
];

/** Finds among the few elements whose state is followed. */
export type Finder = (selector: string) => HTMLElement[];

export const isShown = (element: Element): boolean => element.getClientRects().length > 0;

export const isInReach = (element: Element): boolean => !element.closest('[inert], :disabled') && isShown(element);

const findLayer = (element: Element): Element | null => element.closest('[aria-modal=true]');

/** What closes the top layer, also from a tab that is hidden there; without one, nothing. */
export function findCloser(): HTMLElement | undefined {
  const closers = findAll('[data-dismiss]').filter((closer) => isInReach(findLayer(closer) ?? closer));
  return closers.find(findLayer) ?? closers[0];
}

/** What the Tab key reaches. */
export const findControls = (root?: ParentNode): HTMLElement[] =>
  findAll(`${nativeControls}, [tabindex="0"]`, root).filter(isInReach);

/** How high an element lies over the page. */
export function findLevel(element: Element | null): number {
  if (!element) return 0;
  return Math.max(Number(getComputedStyle(element).zIndex) || 0, findLevel(element.parentElement));
}
