export interface OverlayConfiguration {
  /** The tag name of the overlay's element, "div" by default. */
  type?: string;
  /** The part of the element's id that follows the prefix "xOverlay". */
  id?: string | number;
  className?: string;
  /** The initial value of the CSS property `position`, "fixed" by default. */
  position?: string;
}
