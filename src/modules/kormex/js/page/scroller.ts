import type { ScrollOwner } from '../application/scrollAreas';

/** Measures the scroll area of a page again, or has it made. */
export function refreshScroller(page: ScrollOwner, wrapperId: string): void {
  if (!page.myScroll) kormex.appCtrl.createIscroll(page, wrapperId);
  else if (!page.isCreatingIscroll) page.myScroll.refresh();
}

/** The same on demand of the page's contents; after the start the first scroll area is made once more. */
export function renewScroller(page: ScrollOwner, wrapperId: string): void {
  const { appCtrl } = kormex;
  if (appCtrl.forceIscrollCreation) {
    appCtrl.forceIscrollCreation = false;
    appCtrl.destroyIscroll(page);
  }
  refreshScroller(page, wrapperId);
}
