function writeToConsole(level: 'debug' | 'info' | 'warn', classpath: string, message: string, object: unknown): void {
  console[level](`[${classpath}] ${message}`);
  if (vanto.utils.Type.isObject(object)) console.dir(object);
}

/**
 * Formats an exception as its name, message and stack trace, without repeating the name and message if the stack trace
 * starts with them.
 */
function formatException(exception: unknown): string {
  const { name, message, stack } = exception as Partial<Error>;
  const description = name && message ? `${name}: ${message}` : String(exception);
  if (!stack) return description;
  return stack.startsWith(description) ? stack : `${description}\n${stack}`;
}

/** Writes log messages to the console. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.log.DefaultAppender',
  $prototype: {
    debug(classpath: string, message: string, _rawMessage?: string, object?: unknown): void {
      writeToConsole('debug', classpath, message, object);
    },
    info(classpath: string, message: string, _rawMessage?: string, object?: unknown): void {
      writeToConsole('info', classpath, message, object);
    },
    warn(classpath: string, message: string, _rawMessage?: string, object?: unknown): void {
      writeToConsole('warn', classpath, message, object);
    },
    error(classpath: string, message: string, _rawMessage?: string, exception?: unknown): void {
      console.error(`[${classpath}] ${message}${exception ? `\n${formatException(exception)}` : ''}`);
    },
  },
});
