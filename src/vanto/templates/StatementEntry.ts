import type { Statement } from './Statement';

/** What the statement table says of one statement. */
export interface StatementEntry {
  /** True: only inside a macro; false: only outside; absent: in both places. */
  inMacro?: boolean;
  /** True: with content; false: without; null: either. */
  container: boolean | null;
  /** What the whole parameter must look like. */
  paramRegexp?: RegExp;
  /** Writes the statement's part of the class; `match` is that of the pattern. */
  process(writer: vanto.templates.ClassWriter, statement: Statement, match: RegExpExecArray): void;
}
