/** What the handler of a tap needs of its event. */
export interface TapEvent {
  preventDefault(): void;
  stopPropagation(): void;
}

/** Keeps a tap from everything else. */
export function stop(event: TapEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
