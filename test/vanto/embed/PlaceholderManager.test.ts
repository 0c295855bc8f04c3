/*
 * Checks with two small providers how the placeholder manager gathers contents by path: in
 * registration order, with a warning and an empty list for an unknown path, and with change events
 * passed on only while the provider is registered. The test is one sequence, so each step builds
 * on the registrations left by the step before.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, logged, startFramework } from '#test/framework';
import type { Content } from '#vanto/embed/Content';

type Provider = vanto.embed.IContentProvider;

beforeAll(async () => {
  await startFramework();
  await load('vanto.embed.PlaceholderManager');
});

function createProvider(contents: Record<string, Content | Content[]>): Provider {
  const provider = new vanto.core.JsObject() as unknown as Provider;
  const $events = { contentChange: '' };
  return Object.assign(provider, { $events, getContent: (path: string) => contents[path] });
}

test('returns the contents of all providers in the order of their registration', () => {
  const manager = vanto.embed.PlaceholderManager;
  const box = { classpath: 'sample.Box', args: [] };
  const providers = [createProvider({ top: ['<b>1</b>', box], main: '2' }), createProvider({ top: '3' })];
  const changedPlaceholders: unknown[] = [];
  manager.$on({
    contentChange: ({ placeholderPaths }: object & { placeholderPaths?: unknown }) =>
      changedPlaceholders.push(placeholderPaths),
    scope: manager,
  });
  // The first provider is registered a second time at the end. The path 'top' must still give its
  // two contents once and ahead of '3', so a repeated registration neither doubles nor moves them.
  for (const provider of [...providers, providers[0]]) manager.register(provider);
  expect(['top', 'main'].map((path) => manager.getContent(path))).toEqual([['<b>1</b>', box, '3'], ['2']]);

  logged.length = 0;
  expect(manager.getContent('bottom')).toEqual([]);
  expect(logged).toMatchObject([
    { level: 'warn', message: "No content has been found for the placeholder path 'bottom'" },
  ]);

  const change = { name: 'contentChange', contentPaths: ['top'] };
  (providers[0] as unknown as vanto.core.JsObject).$raiseEvent(change);
  expect(changedPlaceholders).toEqual([['top']]);
  manager.unregister(providers[0]);
  // This event is raised after the provider was removed, so the number of noted changes stays at
  // 1.
  (providers[0] as unknown as vanto.core.JsObject).$raiseEvent(change);
  expect([changedPlaceholders.length, manager.getContent('top')]).toEqual([1, ['3']]);
  manager.unregisterAll();
  expect(manager.getContent('top')).toEqual([]);
});
