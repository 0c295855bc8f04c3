/** Where something stands, in pixels. */
export interface Placement {
  top: number;
  left: number;
}
