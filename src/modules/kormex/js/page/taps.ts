/** The part of a tap event that its handlers need. */
export interface TapEvent {
  preventDefault(): void;
  stopPropagation(): void;
}

/** Prevents the default action of a tap, and stops it from reaching other elements. */
export function stop(event: TapEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
