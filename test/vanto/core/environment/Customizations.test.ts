/*
 * Sets customisation descriptors and checks which templates, flows and modules are used
 * afterwards. A descriptor is given as an object or as a URL of the test server, whose query
 * determines the body, delay or status of the response. The tests share one `Customizations`
 * object and build on each other: the last one shows a template defined, and replaced, in the one
 * before.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from '#test/vanto/templates/screen';

beforeAll(async () => {
  await startFramework();
  await load('vanto.core.environment.Customizations');
});

/**
 * A function, because the class exists only after `beforeAll` has loaded it.
 */
const customizations = (): vanto.core.environment.Customizations => vanto.core.environment.Customizations;
const getServerUrl = (name: string, query: string): string => `/server/${name}?${query}`;

test('a customisation descriptor replaces templates and adds modules, and an invalid one is ignored', () => {
  expect([customizations().isCustomized(), customizations().getTemplateCP('a.B')]).toEqual([false, 'a.B']);
  expect(customizations().getCustomModules('a.Ctrl')).toEqual([]);
  const modules = { 'a.Ctrl': ['a.Extra', { classpath: 'a.More', refpath: 'custom:more' }] };
  customizations().setCustomizations({ templates: { 'a.B': 'c.D' }, modules });
  // Only the template has an entry, so the flow's classpath comes back unchanged.
  expect([customizations().getTemplateCP('a.B'), customizations().getFlowCP('a.BFlow')]).toEqual(['c.D', 'a.BFlow']);
  expect(customizations().getCustomModules('a.Ctrl')).toEqual(modules['a.Ctrl']);
  customizations().setCustomizations({ templates: 'wrong' } as never);
  // An invalid descriptor leaves the previous one in force.
  expect(customizations().getCustomizations().templates).toEqual({ 'a.B': 'c.D' });
  expect(takeErrors()).toContainEqual(expect.stringMatching(/^The Customization descriptor at .* is invalid$/));
});

test('a template waits until the descriptor is loaded, and is replaced by the one specified there', async () => {
  defineTemplate('custom.Old', '{macro main()}old{/macro}');
  defineTemplate('custom.New', '{macro main()}new{/macro}');
  const body = encodeURIComponent(JSON.stringify({ templates: { 'custom.Old': 'custom.New' } }));
  // The delay of 50 ms ensures that the descriptor is still on its way when the template is
  // requested.
  customizations().setCustomizations(getServerUrl('descriptor', `delay=50&body=${body}`));
  expect(customizations().descriptorLoaded()).toBe(false);
  expect((await show('custom.Old')).div.textContent).toBe('new');
  expect(takeErrors()).toEqual([]);
});

test.each([
  ['broken', 'body={', 'The Customization descriptor at'],
  ['missing', 'status=404', 'A customization descriptor was specified but could not be loaded'],
])('a %s descriptor is reported and does not block the next template', async (name, query, message) => {
  const url = getServerUrl(name, query);
  customizations().setCustomizations(url);
  // A failed load also counts as loaded; otherwise templates would wait forever.
  await vi.waitUntil(() => customizations().descriptorLoaded());
  expect(takeErrors()).toEqual([expect.stringMatching(message)]);
  // The replacement from the previous test still applies after the failure.
  expect((await show('custom.Old')).div.textContent).toBe('new');
  // The descriptor isn't requested again from the same URL.
  customizations().setCustomizations(url);
  expect(customizations().descriptorLoaded()).toBe(true);
});
