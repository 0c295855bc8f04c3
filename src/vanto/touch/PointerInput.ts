/** A touch event or mouse event of the browser. */
export interface PointerInput extends Event {
  pageX?: number;
  pageY?: number;
  clientX?: number;
  clientY?: number;
  button?: number;
  buttons?: number;
  touches?: ArrayLike<Touch>;
  changedTouches?: ArrayLike<Touch>;
  isPrimary?: boolean;
  /**
   * Describes the device that caused the event. It distinguishes a real mouse from a finger for which the browser
   * emulates mouse events. Not all browsers provide it.
   */
  sourceCapabilities?: { firesTouchEvents: boolean } | null;
}
