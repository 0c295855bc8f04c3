/*
 * Checks that the text formats of dates become the local date and time they spell out, and that
 * unusable text becomes null.
 */
import { expect, test } from 'vitest';
import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';

// Months count from 0, so March is 2. An offset in the text does not shift the time: 09:55 +0200
// stays 9:55. An impossible day such as Feb 30 gives null instead of rolling over into March.
test.each<[string | null, number[] | null]>([
  ['Mon Mar 05 00:00:00 GMT 1979', [1979, 2, 5, 0, 0]],
  ['Thu Oct 23 09:55:00 +0200 2014', [2014, 9, 23, 9, 55]],
  ['Mar 5, 1979 12:00:00 AM', [1979, 2, 5, 0, 0]],
  ['Mar 5, 1979, 1:05:00 PM', [1979, 2, 5, 13, 5]],
  ['2014/08/31 07:10:00 GMT+0000', [2014, 7, 31, 7, 10]],
  ['19790305', [1979, 2, 5, 0, 0]],
  ['05-Mar-1979', [1979, 2, 5, 0, 0]],
  ['Feb 30, 1979 12:00:00 AM', null],
  ['XX/XX/1979', null],
  ['', null],
  [null, null],
])('parses %j as %s', (text, fields) => {
  const date = parseLocalDate(text);
  expect(date && [date.getFullYear(), date.getMonth(), date.getDate(), date.getHours(), date.getMinutes()]).toEqual(
    fields,
  );
});
