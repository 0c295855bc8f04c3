type Write = (classpath: string, message: string, rawMessage?: string, object?: unknown) => void;

/** Where the logger delivers what passes its levels. */
export interface Appender {
  readonly $classpath: string;
  debug: Write;
  info: Write;
  warn: Write;
  error: Write;
  $dispose(): void;
}
