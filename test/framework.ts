import type { VantoGlobal } from '../types/vanto';
import { noteError, takeNotedErrors } from './errors';

export interface LogEntry {
  level: 'debug' | 'info' | 'warn' | 'error';
  classpath: string;
  message: string;
  object: unknown;
}

/** Everything logged by the framework in this test; the console stays quiet. */
export const logged: LogEntry[] = [];

/** The errors so far, for a test of their exact words and number; the reading empties the log. */
export function takeErrors(): string[] {
  logged.length = 0;
  return takeNotedErrors();
}

/** Runs the bootstrap bundle, compiled from the present sources, in this test's page. */
export async function startFramework(preset: Partial<VantoGlobal> = {}): Promise<void> {
  Object.assign(globalThis, { Vanto: { debug: true, rootFolderPath: '/source/', ...preset } });
  await addScript('/source/vanto-templates-core.js');
  const appender = { $classpath: 'test.Appender', $dispose: () => {} } as Record<string, unknown>;
  for (const level of ['debug', 'info', 'warn', 'error'] as const) {
    appender[level] = (classpath: string, message: string, _raw: string, object: unknown) => {
      logged.push({ level, classpath, message, object });
      if (level === 'error') noteError(message, object);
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

/** Loads classes by class path; rejects when the framework reports a failure. */
export function load(...classes: string[]): Promise<void> {
  return new Promise((resolve, reject) => {
    Vanto.load({
      classes,
      oncomplete: () => resolve(),
      onerror: () => reject(new Error(`not loaded: ${classes.join(', ')}\n${takeErrors().join('\n')}`)),
    });
  });
}
