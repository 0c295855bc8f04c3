/** Decodes the percent-encoded characters in a string. Returns the string unchanged if it cannot be decoded. */
export function decodePercentEncoding(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
