/** The result of compiling a template, style sheet or macro library. */
export interface GeneratedClass {
  /** The source code of the class. Null if the template doesn't compile. */
  classDef: string | null;
  /** The parsed statements, from which the class can be generated again. */
  tree?: unknown;
  /** Whether the class was generated in debug form, which guards each expression and reports the one that fails. */
  debug?: boolean;
}
