/** A touch or mouse event of the platform. */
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
  /** Tells, where the engine knows it, the mouse from a finger that also sends mouse events. */
  sourceCapabilities?: { firesTouchEvents: boolean } | null;
}
