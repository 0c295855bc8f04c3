type Pattern = string | RegExp;

let errors: { message: string; text: string }[] = [];
let expected: Pattern[] = [];

const fits = (error: string, pattern: Pattern): boolean =>
  typeof pattern === 'string' ? error.includes(pattern) : pattern.test(error);

export const isExpected = (error: string): boolean => expected.some((pattern) => fits(error, pattern));

/** The expected errors that have not come yet. */
export const listMissingErrors = (): Pattern[] =>
  expected.filter((pattern) => !errors.some(({ text }) => fits(text, pattern)));

/** The harnesses bring here whatever is logged as an error or thrown without being caught. */
export function noteError(message: unknown, cause?: unknown): void {
  const describe = (part: unknown): string => (part instanceof Error && part.stack) || String(part);
  errors.push({ message: String(message), text: [message, ...(cause ? [cause] : [])].map(describe).join('\n') });
}

/**
 * Says, before the step that causes them, which errors belong to this test: a part of the text, or a pattern. Each has
 * to come, once or more; any other error fails the test.
 */
export function expectErrors(...patterns: Pattern[]): void {
  expected.push(...patterns);
}

/** Hands over the errors so far, which then are the reader's to judge. */
export const takeNotedErrors = (): string[] => errors.splice(0).map(({ message }) => message);

/** Ends every test, see setup.ts. */
export function checkErrors(): void {
  const faults = [
    ...errors.filter(({ text }) => !isExpected(text)).map(({ text }) => `Unexpected error: ${text}`),
    ...listMissingErrors().map((pattern) => `An expected error did not come: ${pattern}`),
  ];
  errors = [];
  expected = [];
  if (faults.length > 0) throw new Error(faults.join('\n'));
}
