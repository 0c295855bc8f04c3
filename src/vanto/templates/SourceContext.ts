/** Identifies a template in the error messages of the template compiler. */
export interface SourceContext {
  /** The path of the template's source file. */
  file_classpath: string;
}
