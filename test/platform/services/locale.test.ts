/*
 * Checks how browser languages become locales: "pt" gains a region, and "C" falls back to en_GB.
 */
import { expect, test, vi } from 'vitest';
import { locale } from '#platform/services/locale';

test.each([
  ['pt', 'pt_BR'],
  ['de-AT', 'de_AT'],
  ['C', 'en_GB'],
])('reports the browser language %s as the locale %s', (spoken, displayName) => {
  vi.stubGlobal('navigator', { language: spoken });
  expect(locale.get()).toMatchObject({ displayName });
});
