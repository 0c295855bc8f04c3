/** The additional data of a gesture event. Each recogniser may add fields of its own. */
export interface GestureDetail {
  startX: number;
  startY: number;
  currentX: number;
  currentY: number;
  [field: string]: unknown;
}
