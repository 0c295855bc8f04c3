/*
 * Checks what the helper reads from a page definition: the templates, classes, modules and style
 * sheets to load, and which placeholders have lazy content. One definition with repeated, unused
 * and unknown entries serves all the checks.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { PageDefinition } from '#vanto/pageEngine/PageDefinition';

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.PageConfigHelper');
});

test('lists each dependency of a page once, and those of lazy content separately', () => {
  const definition: PageDefinition = {
    pageId: 'trips',
    pageComposition: {
      template: 'sample.Layout',
      css: ['page.css', 'page.css'],
      modules: {
        list: { classpath: 'sample.List' },
        map: { classpath: 'sample.Map' },
        unused: { classpath: 'sample.X' },
      },
      placeholders: {
        top: '<b></b>',
        main: [
          '<i></i>',
          { template: 'sample.Trips', module: 'list', css: ['page.css', 'trips.css'] },
          { template: 'sample.Map', module: 'map', css: ['map.css'], lazy: {} },
        ],
        menu: { template: 'sample.Trips', module: 'common:main' },
        footer: { template: 'sample.Layout', module: 'common:main' },
        other: { contentId: 'text', module: 'unknown', lazy: { width: 10 } },
      },
    },
  };
  const reader = new vanto.pageEngine.utils.PageConfigHelper(definition);
  // "sample.Layout" is used by the page and by `footer`, and `main` by two placeholders, yet each
  // is listed once. `sample.X` is left out because no placeholder refers to its module.
  expect(reader.getPageDependencies(false)).toEqual({
    templates: ['sample.Layout', 'sample.Trips'],
    classes: ['sample.List'],
    modules: { page: ['list'], common: ['main'] },
    css: ['page.css', 'trips.css'],
  });
  expect(reader.getPageDependencies()).toEqual(reader.getPageDependencies(false));
  // `other` is lazy too but adds nothing, as its module is not defined in the page.
  expect(reader.getPageDependencies(true)).toEqual({
    templates: ['sample.Map'],
    classes: ['sample.Map'],
    modules: { page: ['map'], common: [] },
    css: ['map.css'],
  });
  // `main` counts as lazy although just one of its three parts is.
  expect(reader.getLazyPlaceholdersIds()).toEqual(['main', 'other']);
  // Ids without a definition are skipped. Without a list of ids, all three modules are described,
  // even the unused one.
  expect(reader.getPageModulesDescriptions(['map', 'unknown'])).toEqual([{ classpath: 'sample.Map', refpath: 'map' }]);
  expect(reader.getPageModulesDescriptions()).toHaveLength(3);
  // The `refpath` must be added to a copy, so that the definition stays as it was.
  expect(definition.pageComposition.modules?.map).toEqual({ classpath: 'sample.Map' });
});
