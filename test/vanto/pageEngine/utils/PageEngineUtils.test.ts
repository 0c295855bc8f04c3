import { expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

test('a property gives one value for each element that has it', async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.PageEngineUtils');
  const list = [{ css: ['a', 'b'] }, { css: null }, {}, { css: [] }];
  const values = vanto.pageEngine.utils.PageEngineUtils.extractPropertyFromArrayElements(list, 'css');
  expect(values).toEqual([['a', 'b'], []]);
});
