/** Year, month and day in one, as the booking site writes them. The month counts as it is given. */
export const writeDay = (day: number | string, month: number | string, year: number | string): string =>
  [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('');
