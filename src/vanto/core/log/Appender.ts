type Write = (classpath: string, message: string, rawMessage?: string, object?: unknown) => void;

/** An output for log messages. It receives the messages whose level is enabled. */
export interface Appender {
  readonly $classpath: string;
  debug: Write;
  info: Write;
  warn: Write;
  error: Write;
  $dispose(): void;
}
