/**
 * Formats a day as the booking site does, such as "20270305". The month is written as given, whether it counts from 0
 * or 1.
 */
export const formatCompactDate = (day: number | string, month: number | string, year: number | string): string =>
  [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('');
