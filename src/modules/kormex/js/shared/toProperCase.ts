/** Each word with a capital, the other letters as they are. */
export function capitalizeWords(text?: string | null): string {
  return (text ?? '').replace(/(^| )([^ ])/g, (start) => start.toUpperCase());
}

/** Each word with a capital, the rest in lower case; for the names of places. */
export function toProperCase(text?: string | null): string {
  return capitalizeWords(text?.toLowerCase());
}
