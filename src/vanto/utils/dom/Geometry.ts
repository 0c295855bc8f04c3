import type { Size } from './Size';

/** A box in pixels. */
export interface Geometry extends Size {
  x: number;
  y: number;
}
