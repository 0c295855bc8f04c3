/** A format pattern, or a function that returns the pattern each time it is needed. */
export type Format = string | (() => string);
