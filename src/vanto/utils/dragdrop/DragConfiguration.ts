export interface DragConfiguration {
  /** The element that the user presses to drag, or its id. Defaults to the dragged element itself. */
  handle?: HTMLElement | string;
  cursor?: string;
  /** An overlay that is dragged in place of the element. When the drag ends, the element moves to the new position. */
  proxy?: { type: 'Overlay' | 'CloneOverlay'; cfg?: object };
  /** The area that the element can't leave: another element, its id, or the constant `vanto.utils.Dom.VIEWPORT`. */
  constrainTo?: HTMLElement | string;
  axis?: 'x' | 'y';
}
