/** In their order where the months end in "月", each with its sign. */
const signedParts = { y: "yyyy'年'", M: "M'月'", d: "d'日'", E: '(EEE)' };

/**
 * A date by a pattern in the order of English: "d MMM yyyy" is "7 Jan 2027", and "2027年1月7日" in Japanese and Chinese.
 * With `utc` by the UTC calendar.
 */
export function writeDate(date: Date | null | undefined, pattern: string, utc?: boolean): string {
  const dates = vanto.utils.Date;
  const isSigned = dates.dateRes.month[0].endsWith('月');
  const sign = (text: string): string =>
    Object.entries(signedParts)
      .flatMap(([letter, part]) => (text.includes(letter) ? part : []))
      .join('');
  // The time of day stays as it is
  return dates.format(date, isSigned ? pattern.replace(/[yMdE].*[yMdE]/, sign) : pattern, utc);
}
