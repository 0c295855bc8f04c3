/*
 * Checks how a URL pattern is filled in for a module and an action: dots in a module name count as
 * slashes, a leading "modules" and a trailing "subcontrollers" are dropped, and an action such as
 * "summary@checkout" replaces the module altogether.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('modules.kormex.KormExPatternURLCreationImpl');
});

test.each([
  ['modules/kormex', 'search', 'kormex/search'],
  ['modules.kormex', 'search', 'kormex/search'],
  ['modules/kormex', 'summary@checkout', 'checkout/summary'],
  ['checkout', 'summary', 'checkout/summary'],
  ['modules/kormex/subcontrollers', 'tripFinish', 'kormex/tripFinish'],
  ['modules.kormex.subcontrollers', 'tripFinish', 'kormex/tripFinish'],
  ['modules/airrail/search', 'autocomplete', 'airrail/search/autocomplete'],
])('the module "%s" sends the action "%s" to "%s"', (module, action, path) => {
  // The single quotes matter: the placeholders must reach the constructor as plain text.
  const service = new modules.kormex.KormExPatternURLCreationImpl('/site/${moduleName}/${actionName}');
  expect(service.createActionUrl(module, action)).toBe(`/site/${path}`);
});
