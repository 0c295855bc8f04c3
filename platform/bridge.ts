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

const ignore = (): void => {};
const defined = new Set<string>();

export const shell: Shell = {
  exec(success, failure, service, action, args) {
    const run = async (): Promise<unknown> => {
      const operation = services[service]?.[action];
      if (!operation) throw new Error(`The phone has no ${service} "${action}"`);
      return operation(...args);
    };
    run().then(success ?? ignore, (error) => failure?.(String(error)));
  },

  define(id, load) {
    if (defined.has(id)) return;
    defined.add(id);
    load();
  },
};
