/** Says in every message of the compiler which source it is about. */
export interface SourceContext {
  /** Logical path of the source. */
  file_classpath: string;
}
