type LogMethod = (classpath: string, message: string, rawMessage?: string, object?: unknown) => void;

/** An output for log messages. It receives the messages whose level is enabled. */
export interface Appender {
  readonly $classpath: string;
  debug: LogMethod;
  info: LogMethod;
  warn: LogMethod;
  error: LogMethod;
  $dispose(): void;
}
