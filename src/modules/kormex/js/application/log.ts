/*
 * Filters messages by the configured level, and also passes errors to the exception reporter.
 */
import { defineMembers } from '#vanto/global/defineMembers';
import type { Application } from './Application';

const logLevels = ['ERROR', 'WARN', 'INFO'];

/** Writes the application's own log to the console. */
export const log = defineMembers<Application>()({
  log(level: number, text: string, error?: unknown): void {
    // With a `logLevel` of 1, errors (0) and warnings (1) pass, but infos (2) don't. If it is
    // undefined, the comparison is false and nothing is logged.
    if (!(JSONData.logLevel >= level)) return;
    const line = `${logLevels[level] ?? 'INFO'}::${text}`;
    if (error === undefined) console.log(line);
    else console.log(line, error);
  },
  logError(text: string, error?: unknown): void {
    this.log(0, text, error);
    // Runs even if `log` has dropped the line.
    modules.kormex.io.ExceptionReporter.onException(error);
  },
  logWarning(text: string, error?: unknown): void {
    this.log(1, text, error);
  },
  logInfo(text: string, error?: unknown): void {
    this.log(2, text, error);
  },
});
