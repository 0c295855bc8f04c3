import type { VantoGlobal } from '../types/vanto';
import { recordError, takeRecordedErrors } from './errors';

export interface LogEntry {
  level: 'debug' | 'info' | 'warn' | 'error';
  classpath: string;
  message: string;
  object: unknown;
}

/** The messages that the framework has logged in this test. They aren't printed to the console. */
export const logged: LogEntry[] = [];

/** Returns the messages of the errors so far, for tests that check their exact text and number. Clears the log. */
export function takeErrors(): string[] {
  logged.length = 0;
  return takeRecordedErrors();
}

/** Runs the bootstrap bundle, compiled from the current sources, in the page of the test. */
export async function startFramework(preset: Partial<VantoGlobal> = {}): Promise<void> {
  Object.assign(globalThis, { Vanto: { debug: true, rootFolderPath: '/source/', ...preset } });
  await addScript('/source/vanto-templates-core.js');
  const appender = { $classpath: 'test.Appender', $dispose: () => {} } as Record<string, unknown>;
  for (const level of ['debug', 'info', 'warn', 'error'] as const) {
    appender[level] = (classpath: string, message: string, _raw: string, object: unknown) => {
      logged.push({ level, classpath, message, object });
      if (level === 'error') recordError(message, object);
    };
  }
  vanto.core.Log.clearAppenders();
  vanto.core.Log.addAppender(appender as never);
}

export function addScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`${address} did not load`));
    document.head.append(script);
  });
}

/** Loads classes by class path. Rejects the promise if the framework reports a failure. */
export function load(...classes: string[]): Promise<void> {
  return new Promise((resolve, reject) => {
    Vanto.load({
      classes,
      oncomplete: () => resolve(),
      onerror: () => reject(new Error(`not loaded: ${classes.join(', ')}\n${takeErrors().join('\n')}`)),
    });
  });
}
