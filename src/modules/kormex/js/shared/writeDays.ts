/**
 * "+1 day(s)", or "-1 day(s)" where the arrival is on the day before; nothing for the same day. The text has the "+".
 * The number stays with its word.
 */
export const writeDays = (days: number, text: string): string =>
  days ? text.replace('+{0}', days > 0 ? `+${days}` : String(days)).replaceAll(' ', '\u00a0') : '';
