/** A sum of money or a number, which the site may write as text. */
export type Amount = number | string;
