/** Each word with a capital, the rest in lower case; for the names of places. */
export function toProperCase(text?: string | null): string {
  return (text ?? '').toLowerCase().replace(/(^| )([^ ])/g, (start) => start.toUpperCase());
}
