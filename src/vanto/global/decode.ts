/** The text without its percent codes; what cannot be decoded stays as it is written. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
