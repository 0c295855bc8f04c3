/** How the element of an overlay is made. */
export interface OverlayConfiguration {
  /** Its tag. */
  type?: string;
  /** Ends its id. */
  id?: string | number;
  className?: string;
  /** Its inline position until it is placed. */
  position?: string;
}
