let locks = 0;
let overflow = '';

/** Prevents the page from scrolling until `releaseScrolling` has been called as often as this function. */
export function lockScrolling(): void {
  const { style } = vanto.utils.Dom.getDocumentScrollElement() as HTMLElement;
  if (locks === 0) overflow = style.overflow;
  locks++;
  style.overflow = 'hidden';
}

export function releaseScrolling(): void {
  locks--;
  if (locks === 0) (vanto.utils.Dom.getDocumentScrollElement() as HTMLElement).style.overflow = overflow;
}
