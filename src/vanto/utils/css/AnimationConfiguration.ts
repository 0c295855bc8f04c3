/** The options of an animation that hides the element `from`, shows the element `to`, or does both. */
export interface AnimationConfiguration {
  from?: HTMLElement | null;
  to?: HTMLElement | null;
  reverse?: boolean;
  /**
   * The variant of the CSS transforms. A slide, for example, uses `translateX` in variant 1 (the default),
   * `translateZ(0) translateX` in variant 2 and `translate3d` in variant 3.
   */
  type?: number;
  /** The CSS class that hides an element. It is removed from `to` and added to `from`. */
  hiddenClass?: string;
}
