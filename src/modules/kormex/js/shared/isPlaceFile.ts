/** Whether a text from the booking site is a list of places, grouped by country. The site may send a notice instead. */
export const isPlaceFile = (value: unknown): value is string => /\[[A-Z]{2}[^[]*,/.test(String(value));
