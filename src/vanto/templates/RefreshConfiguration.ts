import type { Callback } from '#types/definitions';
import type { Macro } from './Macro';

/** What to redraw, by default the whole template. */
export interface RefreshConfiguration {
  /** Id of the section that gets new content. */
  section?: string;
  /** What writes the content, by default the section's own macro, or that of the section around it. */
  macro?: Macro;
  /** The older name of `section`. */
  outputSection?: string;
  /** Id of a section without a macro of its own: the one around it runs again, and only this section is taken. */
  filterSection?: string;
  /** Writes the content in place of a macro; for `getRefreshedSection` alone. */
  writerCallback?: Callback;
}
