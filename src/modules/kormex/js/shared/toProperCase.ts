/** Capitalises the first letter of each word and leaves the other letters unchanged. */
export function capitalizeWords(text?: string | null): string {
  return (text ?? '').replace(/(^| )([^ ])/g, (start) => start.toUpperCase());
}

/** Capitalises the first letter of each word and converts the others to lower case. Used for the names of places. */
export function toProperCase(text?: string | null): string {
  return capitalizeWords(text?.toLowerCase());
}
