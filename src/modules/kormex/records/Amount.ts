/** An amount of money or another number, which the booking site may send as a string. */
export type Amount = number | string;
