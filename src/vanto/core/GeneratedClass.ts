/** What the template compiler makes of a source. */
export interface GeneratedClass {
  /** The class's text; null when the source does not compile. */
  classDef: string | null;
  /** The statements, from which the class can be made again. */
  tree?: unknown;
  /** Whether the class guards each of its expressions. */
  debug?: boolean;
}
