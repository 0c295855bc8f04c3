/*
 * Checks that extracting a property skips the elements where it is null or missing but keeps an
 * empty array, so four elements give two values.
 */
import { expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

test('returns the value of a property for each element that has one', async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.PageEngineUtils');
  const list = [{ css: ['a', 'b'] }, { css: null }, {}, { css: [] }];
  const values = vanto.pageEngine.utils.PageEngineUtils.extractPropertyFromArrayElements(list, 'css');
  expect(values).toEqual([['a', 'b'], []]);
});
