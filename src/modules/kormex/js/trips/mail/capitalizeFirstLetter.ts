const smallWords = 'a an and as at but by en for if in of on or the to v v. vs vs. via'.split(' ');

/**
 * Capitalises the words of a station name, which must be in lower case. Small words such as "of" in the middle of the
 * name aren't capitalised, nor are words with a dot inside.
 */
export function capitalizeFirstLetter(text: string): string {
  return text.replace(/[\p{L}\d][^\s-]*/gu, (word, index: number) => {
    const before = text.slice(0, index);
    const isInMiddle = /[\s-]$/.test(before) && !before.endsWith(': ') && index + word.length < text.length;
    if ((isInMiddle && smallWords.includes(word)) || /\../.test(word)) return word;
    return word.charAt(0).toUpperCase() + word.slice(1);
  });
}
