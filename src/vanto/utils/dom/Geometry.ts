import type { Size } from './Size';

/** The position and size of a box, in pixels. */
export interface Geometry extends Size {
  x: number;
  y: number;
}
