import type { Statement } from './Statement';

/** Defines how one kind of statement is checked and compiled. */
export interface StatementEntry {
  /** True if the statement is allowed only inside macros, false if only outside, undefined if in both places. */
  inMacro?: boolean;
  /** True if the statement must have content, false if it must not, and null if the content is optional. */
  container: boolean | null;
  paramRegexp?: RegExp;
  /**
   * Writes the compiled code of the statement. `match` is the result of applying `paramRegexp` to the statement's
   * parameter.
   */
  process(writer: vanto.templates.ClassWriter, statement: Statement, match: RegExpExecArray): void;
}
