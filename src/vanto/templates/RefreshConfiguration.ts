import type { Callback } from '#types/definitions';
import type { Macro } from './Macro';

/** Specifies which part of a template to refresh. The default is the whole template. */
export interface RefreshConfiguration {
  /** The id of the section whose content is replaced. */
  section?: string;
  /**
   * The macro that writes the new content. By default, this is the section's own macro or, if it has none, that of an
   * enclosing section.
   */
  macro?: Macro;
  /** Deprecated alias of `section`. */
  outputSection?: string;
  /**
   * The id of a section without a macro of its own. The macro of an enclosing section runs again, but only this section
   * is updated in the page.
   */
  filterSection?: string;
  /** Called to write the content instead of a macro. Only supported by `getRefreshedSection`. */
  writerCallback?: Callback;
}
