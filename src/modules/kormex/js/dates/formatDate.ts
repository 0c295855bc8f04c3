/**
 * The parts of a date pattern for Japanese and Chinese, in the order used in these languages. Each number is followed
 * by the character for its unit, such as "年" for the year.
 */
const eastAsianParts = { y: "yyyy'年'", M: "M'月'", d: "d'日'", E: '(EEE)' };

/**
 * Formats a date. The pattern is in English order: "d MMM yyyy" results in "7 Jan 2027" in English, and in "2027年1月7日"
 * in Japanese and Chinese. If `utc` is true, the date is formatted in UTC.
 */
export function formatDate(date: Date | null | undefined, pattern: string, utc?: boolean): string {
  const dates = vanto.utils.Date;
  const isEastAsian = dates.dateRes.month[0].endsWith('月');
  const toEastAsianPattern = (text: string): string =>
    Object.entries(eastAsianParts)
      .flatMap(([letter, part]) => (text.includes(letter) ? part : []))
      .join('');
  // In Japanese and Chinese, replace the date part of the pattern. A time of day stays as it is.
  return dates.format(date, isEastAsian ? pattern.replace(/[yMdE].*[yMdE]/, toEastAsianPattern) : pattern, utc);
}
