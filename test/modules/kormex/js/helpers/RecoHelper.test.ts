/*
 * Checks logo paths, duration texts and price rounding. The classes are loaded by name into the
 * global modules namespace, so the shared helper can be created only after loading has finished.
 */
import { beforeAll, expect, test } from 'vitest';
import { recordError } from '#test/errors';
import { load, startFramework } from '#test/framework';

let helper: modules.kormex.js.helpers.RecoHelper;

beforeAll(async () => {
  await startFramework();
  Object.assign(globalThis, { kormex: { appCtrl: { logInfo() {}, logError: recordError } } });
  await load('modules.kormex.js.helpers.RecoHelper', 'modules.kormex.js.helpers.CommonHelper');
  helper = new modules.kormex.js.helpers.RecoHelper();
});

// The code is trimmed before it becomes a file name. Without a code, a car gets an icon of its own
// and a flight gets the general placeholder.
test.each([
  [' AF ', 'air', 'logos/air/AF.png'],
  ['U2', 'WEB_FARE', 'logos/air/U2.png'],
  ['X1', 'BUS', 'logos/X1.png'],
  ['', 'CAR', 'icons/default_car_icon.png'],
  ['', 'AIR', 'logos/nologo.png'],
])('returns the logo of the provider "%s" for the type %s', (code, type, path) => {
  expect(helper.getProviderLogo({ code }, type)).toBe(`modules/kormex/img/${path}`);
});

// With an end, both values are milliseconds: 105 * 60,000 is 105 minutes, or 1h45m. A number
// without an end gives an empty text.
test.each([
  ['1:35', undefined, '1h35m'],
  ['2:5', undefined, '2h05m'],
  [0, 105 * 60_000, '1h45m'],
  [5, undefined, ''],
  [null, undefined, ''],
])('getDuration(%s, %s) returns "%s"', (time, end, text) => {
  expect(helper.getDuration(time, end)).toBe(text);
});

test('rounds prices to two decimals', () => {
  // The method is detached from its object and passed straight to map, so it must work without
  // "this" and ignore the index that map adds.
  const { fixPrice } = new modules.kormex.js.helpers.CommonHelper();
  expect([12.345, 12.5, 12].map(fixPrice)).toEqual([12.35, 12.5, 12]);
});
