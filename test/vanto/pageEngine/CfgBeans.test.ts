/*
 * Runs site and page records through the validator and checks which default values are added and
 * which records are refused. The helper gives back either the completed record or the number of
 * errors, so one comparison covers both outcomes.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.CfgBeans');
});

/** Returns the record with its default values, or the number of errors if the record is invalid. */
function normalize(bean: string, json: object): unknown {
  try {
    // The defaults are written into the given record itself, which is why the same object is
    // returned. With true as the second argument, an invalid record ends in an exception that
    // carries the list of errors.
    vanto.core.JsonValidator.normalize({ json, beanName: `vanto.pageEngine.CfgBeans.${bean}` }, true);
    return json;
  } catch (error) {
    return (error as { errors: unknown[] }).errors.length;
  }
}

test('a site configuration gets default values and keeps unknown properties', () => {
  const empty = { commonModules: {}, appData: {}, contentProcessors: {}, animations: false };
  const storage = { active: true, suffix: '', expiresAfter: 86400 };
  expect(normalize('Site', { containerId: 'layout' })).toEqual({ containerId: 'layout', ...empty, storage });
  const site = {
    containerId: 'layout',
    commonModules: { main: { classpath: 'sample.Main' } },
    storage: { suffix: 'x' },
    own: { any: 1 },
  };
  // The site has already been completed when it is spread here. The two nested records are
  // therefore written out, as they would otherwise be compared with themselves.
  expect(normalize('Site', site)).toEqual({
    ...empty,
    ...site,
    commonModules: { main: { classpath: 'sample.Main', priority: 1 } },
    storage: { ...storage, suffix: 'x' },
  });
  // One error is for the navigation value and one for the missing containerId.
  expect(normalize('Site', { navigation: 'other' })).toBe(2);
});

test('a placeholder can have a text, an entry or a list of both', () => {
  vanto.core.JsonValidator._options.checkMultiTypes = true;
  const page = (main: unknown): object => {
    return { pageId: 'a', pageComposition: { template: 'sample.Layout', placeholders: { main } } };
  };
  const entry = { template: 'sample.Page', module: 'common:main', args: [1, null], lazy: { width: 10, color: 'red' } };
  for (const main of ['<b></b>', entry, ['<b></b>', entry]]) {
    expect(normalize('PageDefinition', page(main))).toMatchObject({
      contents: {},
      pageComposition: { placeholders: { main }, pageData: {}, modules: {} },
    });
  }
  // An unknown property, a list within a list and a number are refused, each with a single error.
  for (const main of [{ ...entry, other: 1 }, [[entry]], 5]) expect(normalize('PageDefinition', page(main))).toBe(1);
});
