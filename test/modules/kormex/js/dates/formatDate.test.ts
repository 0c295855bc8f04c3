/*
 * Checks that one fixed list of date patterns gives the order and the separators of each tested
 * language, after the framework and its date class have been loaded.
 */
import { beforeAll, expect, test } from 'vitest';
import { formatDate } from '#kormex/js/dates/formatDate';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Date');
});

const patterns = ['d MMM yyyy', 'dd MMM', 'EEE, dd MMM yyy', 'MMMM yyyy', 'd MMM HH:mm', 'HH:mm'];

test.each([
  ['en_GB', ['7 Jan 2027', '07 Jan', 'Thu, 07 Jan 2027', 'January 2027', '7 Jan 09:05', '09:05']],
  ['ja_JP', ['2027年1月7日', '1月7日', '2027年1月7日(木)', '2027年1月', '1月7日 09:05', '09:05']],
  ['zh_CN', ['2027年1月7日', '1月7日', '2027年1月7日(星期四)', '2027年1月', '1月7日 09:05', '09:05']],
])('formats dates in the order that the language %s uses', async (locale, expected) => {
  // The framework reports the new language through a callback, so formatting must wait for it;
  // otherwise a case could still use the language of the previous one.
  await new Promise((resolve) => vanto.core.environment.Environment.setLanguage(locale, resolve));
  expect(patterns.map((pattern) => formatDate(new Date(2027, 0, 7, 9, 5), pattern))).toEqual(expected);
});
