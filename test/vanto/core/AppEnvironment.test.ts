/*
 * Tests how `AppEnvironment` stores application settings and announces changes, and how
 * `Environment` reads and changes the language and the debug mode. All tests share one framework
 * that is started without debug mode, and settings outlive a test, so the order of the calls
 * matters. `takeErrors` returns the logged errors and empties the log, which lets a test check one
 * phase after the other.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';
import type { SettingsChange } from '#vanto/core/SettingsChange';

beforeAll(() => startFramework({ debug: false }));

test('settings are merged or replaced, and missing ones get their defaults', () => {
  const manager = vanto.core.AppEnvironment;
  const environment = vanto.core.environment.Environment;
  expect(environment.getLanguage()).toBe('en_US');

  manager.updateEnvironment({ appSettings: { devMode: true }, customer: { name: 'a' } });
  // An update merges records field by field and leaves alone the groups that it doesn't name, here
  // `appSettings`.
  manager.updateEnvironment({ customer: { city: 'b' } });
  expect(manager.applicationSettings.customer).toEqual({ name: 'a', city: 'b' });
  expect(manager.applicationSettings.appSettings).toEqual({ devMode: true, debug: false });

  // Here the whole customer record is replaced, so the city is gone, but `appSettings` isn't named
  // and keeps its developer mode.
  manager.setEnvironment({ customer: { name: 'c' } });
  expect(manager.applicationSettings.customer).toEqual({ name: 'c' });
  expect(environment.isDevMode()).toBe(true);

  // An empty record is a special case: it drops all earlier settings, and the defaults take their
  // place.
  manager.setEnvironment({});
  expect(manager.applicationSettings).toMatchObject({
    appSettings: { devMode: false, debug: false },
    language: { primaryLanguage: 'en', region: 'US' },
  });
  expect(manager.applicationSettings.customer).toBeUndefined();
});

test('the callback runs once, after a listener has confirmed that it has applied the change', () => {
  const manager = vanto.core.AppEnvironment;
  const steps: string[] = [];
  let confirm = (): void => {};
  const scope = {};
  manager.$on({
    scope,
    changingEnvironment: (change: SettingsChange) => {
      steps.push(`changing ${change.changedProperties}`);
      // By raising the counter, the listener announces that it will finish later. The manager then
      // holds back the caller's callback until `change.callback` is called.
      change.asyncCalls += 1;
      confirm = () => manager.$callback(change.callback);
    },
    environmentChanged: () => steps.push('changed'),
  });
  manager.setEnvironment({ other: 1 }, () => steps.push('applied'));
  // `environmentChanged` doesn't wait for the confirmation; only the caller's callback does.
  expect(steps).toEqual(['changing other', 'changed']);
  confirm();
  confirm();
  expect(steps).toEqual(['changing other', 'changed', 'applied']);

  // With no listener left to delay the change, the callback runs before `setEnvironment` returns
  // and adds the fourth step.
  manager.$unregisterListeners(scope);
  manager.setEnvironment({ other: 2 }, () => steps.push('applied at once'));
  expect(steps).toHaveLength(4);
});

test('setLanguage normalises a locale and rejects one in the wrong format', () => {
  const environment = vanto.core.environment.Environment;
  const results: unknown[] = [];
  const note = (result: unknown): void => {
    results.push(result);
  };
  for (const [locale, language] of [
    ['fr_FR', 'fr_FR'],
    ['GB_gb', 'gb_GB'],
    ['fr', 'fr'],
    ['', ''],
  ]) {
    environment.setLanguage(locale, note);
    expect(environment.getLanguage()).toBe(language);
  }
  environment.setLanguage('fr_FR', note);
  expect(takeErrors()).toEqual([]);
  // A hyphen or a whole word is rejected with an error, and the previous locale stays in force.
  environment.setLanguage('fr-CH', note);
  environment.setLanguage('French', note);
  expect(takeErrors()).toEqual(
    ['fr-CH', 'French'].map((text) => `Error: the locale '${text}' is not in correct format`),
  );
  expect(environment.getLanguage()).toBe('fr_FR');
  // The callback runs in either case. It receives undefined for the five accepted locales and true
  // for the two rejected ones.
  expect(results).toEqual([undefined, undefined, undefined, undefined, undefined, true, true]);
});

test('debug mode turns on validation and changes the log level', () => {
  const environment = vanto.core.environment.Environment;
  const { Log, JsonValidator } = vanto.core;
  let switches = 0;
  const scope = {};
  environment.$on({ scope, debugChanged: () => switches++ });
  environment.setDebug(true);
  environment.setDebug(true);
  expect([Vanto.debug, JsonValidator._options.checkEnabled, Log.getLoggingLevel('a.B')]).toEqual([true, true, 1]);
  environment.setDebug(false);
  expect([Vanto.debug, JsonValidator._options.checkEnabled, Log.getLoggingLevel('a.B')]).toEqual([false, false, 4]);
  // The second `setDebug(true)` changes nothing and raises no event, so three calls count as two
  // switches.
  expect(switches).toBe(2);
  environment.$unregisterListeners(scope);
});

test('invalid settings are not applied', async () => {
  const environment = vanto.core.environment.Environment;
  const { ResMgr, AppEnvironment } = vanto.core;
  // A known locale is set first, so that the check below can tell that the German setting had no
  // effect.
  environment.setLanguage('fr_FR');
  // The framework was started without debug mode, so turning it on now only checks the structure of records, not the
  // values of their fields. The missing region is an error in the structure.
  environment.setDebug(true);
  let calls = 0;
  AppEnvironment.setEnvironment({ language: { primaryLanguage: 'de' } }, () => calls++);
  // The callback runs even though the settings were rejected, so a caller can't take it as a sign
  // of success.
  expect(calls).toBe(1);
  expect(ResMgr.currentLocale).toBe('fr_FR');
  expect(takeErrors()).toHaveLength(1);
});
