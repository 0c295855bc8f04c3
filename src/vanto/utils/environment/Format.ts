/** A pattern, or a function that answers one at each use. */
export type Format = string | (() => string);
