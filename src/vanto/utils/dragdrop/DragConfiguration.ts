/** How an element is dragged. */
export interface DragConfiguration {
  /** What is pressed, when it is not the dragged element itself: an element or its id. */
  handle?: HTMLElement | string;
  cursor?: string;
  /** Moves an overlay instead of the element, which follows at the end. */
  proxy?: { type: 'Overlay' | 'CloneOverlay'; cfg?: object };
  /** An element, its id, or the marker of the viewport. */
  constrainTo?: HTMLElement | string;
  axis?: 'x' | 'y';
}
