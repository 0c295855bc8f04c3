/** A position in pixels. */
export interface Placement {
  top: number;
  left: number;
}
