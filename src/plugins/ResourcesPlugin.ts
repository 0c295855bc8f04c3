/*
 * Requests a named resource from the native ResourcesPlugin. If a callback isn't a function,
 * nothing is sent.
 */
import { areValidCallbacks } from './areValidCallbacks';

shell.define('com.veltrix.plugin.ResourcesPlugin.ResourcesPlugin', () => {
  globalThis.plugins ??= {};
  globalThis.plugins.resources ??= {
    get({ name, locale, extension }, success, failure) {
      if (!areValidCallbacks('Resources', success, failure)) return;
      shell.exec(success, failure, 'ResourcesPlugin', 'get', [name, locale, extension].filter(Boolean));
    },
  };
});
