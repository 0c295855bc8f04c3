let lockCount = 0;
let originalOverflow = '';

/** Prevents the page from scrolling until `releaseScrolling` has been called as often as this function. */
export function lockScrolling(): void {
  const { style } = vanto.utils.Dom.getDocumentScrollElement() as HTMLElement;
  if (lockCount === 0) originalOverflow = style.overflow;
  lockCount++;
  style.overflow = 'hidden';
}

export function releaseScrolling(): void {
  lockCount--;
  if (lockCount === 0) (vanto.utils.Dom.getDocumentScrollElement() as HTMLElement).style.overflow = originalOverflow;
}
