/** What a gesture's event tells beside the fields of every event; a recogniser adds its own. */
export interface GestureDetail {
  startX: number;
  startY: number;
  currentX: number;
  currentY: number;
  [field: string]: unknown;
}
