/** A scroll position in pixels. */
export interface Scroll {
  scrollTop: number;
  scrollLeft: number;
}
