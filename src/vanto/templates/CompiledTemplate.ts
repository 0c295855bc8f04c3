import type { Statement } from './Statement';

/** The result of compiling a template source, as passed to the compiler's callback. */
export interface CompiledTemplate {
  /** The source text of the class, or null if the template has errors. The errors have been logged. */
  classDef: string | null;
  tree?: Statement;
  /** Whether the class contains debug code, which catches and logs the errors of individual expressions. */
  debug?: boolean;
}
