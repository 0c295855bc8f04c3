/** A node of the tree that the template parser makes of a source. */
export interface Statement {
  /** The statement's name; "#TEXT#", "#EXPRESSION#", "#CDATA#" and "#ROOT#" for what has none. */
  name: string;
  /** Line of the source, counted from 1; 0 for the root. */
  lineNumber: number;
  parent: Statement | null;
  /** Present on the root and on statements with a closing statement. */
  content?: Statement[];
  /** Parameter, text or expression, its escapes resolved. */
  paramBlock: string;
  firstCharParamIndex?: number;
  lastCharParamIndex?: number;
  firstCharContentIndex?: number;
  lastCharContentIndex?: number;
  /** On an `if` while it is compiled: its `else` has been met. */
  'vanto:elsepresent'?: boolean;
  /** On a `foreach`: the name of the variable that counts its items. */
  'vanto:foreachCounter'?: string;
}
