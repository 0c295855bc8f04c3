/**
 * Specifies the data that a part of the page depends on: the value `inside[to]` or, if `to` is missing, everything in
 * `inside`.
 */
export interface Binding {
  inside: object;
  to?: string | number | null;
  /** Whether changes to nested values count, too. True by default. */
  recursive?: boolean;
}
