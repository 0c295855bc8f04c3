/** The words that there are, with a blank between them. */
export const joinWords = (...words: (string | number | false | null | undefined)[]): string =>
  words.filter(Boolean).join(' ');
