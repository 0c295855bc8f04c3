import type { Statement } from './Statement';

/** What the caller of the compiler receives, once. */
export interface CompiledTemplate {
  /** Text of the class; null when the source has errors, which have been logged. */
  classDef: string | null;
  tree?: Statement;
  /** Whether the class guards each of its expressions. */
  debug?: boolean;
}
