/**
 * Pairs a code with the name that belongs to it.
 */
export interface CodeAndName {
  code: string;
  name: string;
}
