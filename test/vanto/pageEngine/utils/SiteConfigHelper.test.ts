/*
 * Builds helpers from small literal site configurations and checks how they find the root element,
 * filter the common modules and own the content processors. Errors that the helper logs are
 * collected by the framework and read with `takeErrors`, so a test has to take the ones it
 * expects.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { SiteConfiguration } from '#vanto/pageEngine/SiteConfiguration';

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.SiteConfigHelper');
});

/**
 * The given entries are spread last, so they replace both the defaults and the container id
 * `pages`.
 */
function createHelper(site: Partial<SiteConfiguration>): vanto.pageEngine.utils.SiteConfigHelper {
  const defaults = { commonModules: {}, appData: {}, contentProcessors: {}, animations: false };
  const storage = { active: false };
  return new vanto.pageEngine.utils.SiteConfigHelper({ containerId: 'pages', storage, ...defaults, ...site });
}

test('the container is created if it does not exist, and it is an error to use the body', () => {
  const made = createHelper({}).getRootDiv();
  expect([made.id, made.parentNode, createHelper({}).getRootDiv()]).toEqual(['pages', document.body, made]);
  // Using the body is reported as an error, but the helper still returns it.
  document.body.id = 'body';
  expect(createHelper({ containerId: 'body' }).getRootDiv()).toBe(document.body);
  expect(takeErrors()).toEqual(["The 'containerId' page engine config entry must not be the id of BODY element"]);
});

test('common modules are selected by name and priority', () => {
  // The index gives the names, so m0 has priority 1 while m1 and m2 have priority 2.
  const commonModules = Object.fromEntries(
    [1, 2, 2].map((priority, index) => [`m${index}`, { classpath: 'sample.Module', priority }]),
  );
  const reader = createHelper({ commonModules });
  const getModuleReferences = (filter?: object): unknown =>
    reader.getCommonModulesDescription(filter).map(({ refpath }) => refpath);
  expect(getModuleReferences()).toEqual(['m0', 'm1', 'm2']);
  expect(getModuleReferences({ priority: 2 })).toEqual(['m1', 'm2']);
  // The result follows the order of the requested names, not that of the configuration, and
  // unknown names are dropped.
  expect(getModuleReferences({ refpaths: ['m2', 'unknown', 'm0'] })).toEqual(['m2', 'm0']);
  // Both filters must match: m0 is requested by name, but its priority is 1.
  expect(getModuleReferences({ priority: 2, refpaths: ['m0'] })).toEqual([]);
});

test('disposing the helper disposes the content processors that it created, but no singletons', () => {
  const disposed: string[] = [];
  const define = (name: string, rest: object): void => {
    const $destructor = (): unknown => disposed.push(name);
    Vanto.classDefinition({ $classpath: `sample.${name}`, $destructor, ...rest } as never);
  };
  const $prototype = { processContent: (content: object) => content };
  define('Own', { $prototype });
  define('Shared', { $prototype, $singleton: true });
  define('Useless', {});
  const reader = createHelper({
    contentProcessors: { own: 'sample.Own', shared: 'sample.Shared', other: 'sample.Useless' },
  });
  const processors = reader.getContentProcessorInstances();
  expect(Object.keys(processors)).toEqual(['own', 'shared']);
  expect(processors.shared).toBe(Vanto.getClassRef('sample.Shared'));
  expect(takeErrors()).toEqual(['The processContent method is not implemented']);
  reader.$dispose();
  // `Useless` was instantiated before its missing method was reported, so it is disposed although
  // it is not among the returned processors.
  expect(disposed).toEqual(['Own', 'Useless']);
});
