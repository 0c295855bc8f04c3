/*
 * Loads the plugin module against a fake `shell` that records each call instead of passing it to a
 * phone. The tests then compare the recorded services, actions and arguments, and answer the
 * locale request by hand through its recorded callbacks. Each test empties the list of calls, so
 * the next one sees only its own. The first test relies on the request that is sent while the
 * module loads.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { LocaleBridge, Plugins, ResponseCallback } from '#types/phone';

const calls: [service: string, action: string, args: unknown[]][] = [];
const callbacks: [success: ResponseCallback | undefined, failure: ResponseCallback | undefined][] = [];
/**
 * Returns the recorded calls and empties the list in one step.
 */
const takeCalls = () => calls.splice(0);

let bridges: Plugins;

async function loadBridges(): Promise<void> {
  // Without the reset, a second import would return the cached module and not run its code again.
  vi.resetModules();
  await import('#start/plugins');
}

beforeAll(async () => {
  // The shell has to exist before the import, because the module defines its plugins and requests
  // the locale while it loads.
  globalThis.shell = {
    define: (_id, load) => load(),
    exec(success, failure, service, action, args) {
      calls.push([service, action, args]);
      callbacks.push([success, failure]);
    },
  };
  await loadBridges();
  bridges = globalThis.plugins as Plugins;
});

test('requests the locale from the phone and raises "localeready" once', async () => {
  expect(takeCalls()).toEqual([['LocalePlugin', 'get', []]]);
  expect(locale).toMatchObject({ available: false, country: null, selectedLanguage: null });
  // `takeCalls` doesn't empty `callbacks`, so its first entry still belongs to the locale request.
  const [[success, failure]] = callbacks;
  const onLocaleReady = vi.fn();
  document.addEventListener('localeready', onLocaleReady);
  // The phone answers with JSON text. The selected language comes out as "gb" for the country GB,
  // although the language is "en".
  success?.('{"country":"GB","displayName":"en_GB","language":"en"}');
  expect(locale).toMatchObject({ available: true, country: 'GB', language: 'en', selectedLanguage: 'gb' });
  expect(onLocaleReady).toHaveBeenCalledOnce();
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  // A failure after a success makes the locale unavailable again.
  failure?.('no answer');
  expect(locale.available).toBe(false);
  expect(log).toHaveBeenCalledWith('Error initializing Locale: no answer');
  log.mockRestore();
});

test('a plugin method makes one call to the shell', () => {
  const callback = (): void => {};
  const request = { url: 'https://x/' } as never;
  bridges.nativeHttpRequest.post(request, { a: 1 }, callback);
  bridges.nativeHttpRequest.get(request);
  bridges.nativeHotelShopperHttpRequest.send(callback, { b: 2 });
  bridges.nativeControls.hideKeyboard();
  bridges.nativeControls.getAppInfo(callback);
  // A plain name is a short form for a preference of the type String. The shell receives each
  // preference as JSON text of its own.
  bridges.preferences.get(['farmUrl', { name: 'count', type: 'Integer' }], callback);
  // `set` adds the missing type to the object of the caller, which is why the variable is declared
  // with an optional `type`.
  const preference: { name: string; value: string; type?: string } = { name: 'language', value: 'GB' };
  bridges.preferences.set([preference]);
  expect(preference.type).toBe('string');
  // A locale of `null` is left out of the arguments, so the shell receives just the name.
  bridges.resources.get({ name: 'resources', locale: null }, callback);
  bridges.resources.get({ name: 'errors', locale: 'fr', extension: 'json' }, callback);
  expect(takeCalls()).toEqual([
    ['HttpRequestPlugin', 'POST', [request, { a: 1 }]],
    ['HttpRequestPlugin', 'GET', [request]],
    ['HotelShopperPlugin', '', [{ b: 2 }]],
    ['NativeControlsPlugin', 'hideKeyboard', []],
    ['NativeControlsPlugin', 'getAppInfo', []],
    ['PreferencesPlugin', 'get', ['{"name":"farmUrl","type":"String"}', '{"name":"count","type":"Integer"}']],
    ['PreferencesPlugin', 'set', ['{"name":"language","value":"GB","type":"string"}']],
    ['ResourcesPlugin', 'get', ['resources']],
    ['ResourcesPlugin', 'get', ['errors', 'fr', 'json']],
  ]);
});

test('a call with an invalid callback is logged and not sent', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  // Neither the success nor the failure callback may be something other than a function. The cast
  // gets the wrong value past the type check.
  bridges.resources.get({ name: 'errors' }, 'nothing' as never);
  locale.get(() => {}, 'nothing' as never);
  expect(log.mock.calls).toEqual([
    ['Resources Error: successCallback is not a function'],
    ['Locale Error: errorCallback is not a function'],
  ]);
  log.mockRestore();
  expect(takeCalls()).toEqual([]);
});

test('loading the plugins again does not replace them', async () => {
  // The members are copied, so a bridge that is replaced within the same `plugins` object would
  // still be noticed.
  const before: [LocaleBridge, Partial<Plugins>] = [locale, { ...bridges }];
  await loadBridges();
  expect([locale, globalThis.plugins]).toEqual(before);
  expect(globalThis.plugins?.preferences).toBe(before[1].preferences);
  // Loading again must not request the locale a second time either.
  expect(takeCalls()).toEqual([]);
});
