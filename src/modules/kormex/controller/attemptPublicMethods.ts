import { attempt } from '#kormex/js/shared/attempt';
import type { Controller } from './Controller';

type Method = (this: Controller, ...args: unknown[]) => unknown;

/**
 * Wraps the public methods of the controller in `attempt`: an exception is logged with the name of the method, and the
 * page or external program that has called it can continue.
 */
export function attemptPublicMethods<Members extends object>(members: Members): Members {
  const wrapped = { ...members } as Record<string, Method>;
  for (const [name, method] of Object.entries(wrapped)) {
    if (name.startsWith('_')) continue;
    wrapped[name] = function (...args) {
      return attempt(this.$class, name, () => method.apply(this, args));
    };
  }
  return wrapped as Members;
}
