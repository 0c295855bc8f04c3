/** How far something is scrolled, in pixels. */
export interface Scroll {
  scrollTop: number;
  scrollLeft: number;
}
