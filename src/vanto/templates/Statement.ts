/** A node of the tree that the parser creates from a template source. */
export interface Statement {
  /**
   * The name of the statement, such as "foreach". Nodes that aren't statements have the name "#TEXT#", "#EXPRESSION#",
   * "#CDATA#" or "#ROOT#".
   */
  name: string;
  /** The line number in the source, starting at 1. The root has 0. */
  lineNumber: number;
  parent: Statement | null;
  /** The child nodes. Only the root and statements with a closing statement have them. */
  content?: Statement[];
  /**
   * The parameter of a statement, or the text of a node that isn't a statement. Escape sequences have been resolved,
   * except in CDATA sections.
   */
  paramBlock: string;
  firstCharParamIndex?: number;
  lastCharParamIndex?: number;
  firstCharContentIndex?: number;
  lastCharContentIndex?: number;
  /** True for an `if` statement after its `else` has been found. Another `else` or `elseif` is then an error. */
  'vanto:elsepresent'?: boolean;
  /** For a `foreach` statement, the name of the variable that counts its items. */
  'vanto:foreachCounter'?: string;
}
