/*
 * Routes the shell's calls to browser services, which exec finds by service and action name.
 */
import type { Shell } from '../types/phone';
import { controls } from './services/controls';
import { http } from './services/http';
import { locale } from './services/locale';
import { preferences } from './services/preferences';
import { resources } from './services/resources';

// biome-ignore lint/suspicious/noExplicitAny: each operation has its own parameters
type Service = Record<string, (...args: any[]) => unknown>;

const services: Record<string, Service> = {
  HttpRequestPlugin: http,
  LocalePlugin: locale,
  NativeControlsPlugin: controls,
  PreferencesPlugin: preferences,
  ResourcesPlugin: resources,
};

const doNothing = (): void => {};
const definedIds = new Set<string>();

export const shell: Shell = {
  exec(success, failure, service, action, args) {
    // Being async, this turns an unknown action or an operation's synchronous throw into a
    // rejection, so failure receives it as text.
    const runOperation = async (): Promise<unknown> => {
      const operation = services[service]?.[action];
      if (!operation) throw new Error(`The phone service ${service} has no action "${action}"`);
      return operation(...args);
    };
    // As both handlers go to one then, an error thrown by success doesn't reach failure.
    runOperation().then(success ?? doNothing, (error) => failure?.(String(error)));
  },

  define(id, load) {
    if (definedIds.has(id)) return;
    // Recorded before load runs, so a nested define of the same id returns at once.
    definedIds.add(id);
    load();
  },
};
