/** The position of a finger or the mouse on the page, in pixels. */
export interface Position {
  x: number;
  y: number;
}
