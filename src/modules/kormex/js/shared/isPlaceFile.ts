/** Whether a text names places below a country. In their stead the site may send a notice. */
export const isPlaceFile = (value: unknown): value is string => /\[[A-Z]{2}[^[]*,/.test(String(value));
