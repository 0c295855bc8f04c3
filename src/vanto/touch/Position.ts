/** Where a finger or the mouse is on the page. */
export interface Position {
  x: number;
  y: number;
}
