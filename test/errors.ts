type Pattern = string | RegExp;

let errors: { message: string; text: string }[] = [];
let expected: Pattern[] = [];

const matchesPattern = (error: string, pattern: Pattern): boolean =>
  typeof pattern === 'string' ? error.includes(pattern) : pattern.test(error);

export const isExpected = (error: string): boolean => expected.some((pattern) => matchesPattern(error, pattern));

/** Returns the expected errors that haven't occurred yet. */
export const listMissingErrors = (): Pattern[] =>
  expected.filter((pattern) => !errors.some(({ text }) => matchesPattern(text, pattern)));

/** Records an error of the running test. Called for logged errors and uncaught exceptions. */
export function recordError(message: unknown, cause?: unknown): void {
  const describe = (part: unknown): string => (part instanceof Error && part.stack) || String(part);
  errors.push({ message: String(message), text: [message, ...(cause ? [cause] : [])].map(describe).join('\n') });
}

/**
 * Declares the errors that the test is about to cause. A string matches any error that contains it. Each of the
 * expected errors must occur at least once, and any other error makes the test fail.
 */
export function expectErrors(...patterns: Pattern[]): void {
  expected.push(...patterns);
}

/** Returns the messages of the errors recorded so far, and clears them. It is then up to the caller to check them. */
export const takeRecordedErrors = (): string[] => errors.splice(0).map(({ message }) => message);

/**
 * Called after each test by `setup.ts`. Throws an exception if there were unexpected errors, or if expected ones are
 * missing.
 */
export function checkErrors(): void {
  const faults = [
    ...errors.filter(({ text }) => !isExpected(text)).map(({ text }) => `Unexpected error: ${text}`),
    ...listMissingErrors().map((pattern) => `An expected error did not occur: ${pattern}`),
  ];
  errors = [];
  expected = [];
  if (faults.length > 0) throw new Error(faults.join('\n'));
}
