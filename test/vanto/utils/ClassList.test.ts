/*
 * Checks the helper that edits an element's class names, and the number helpers that apply limits.
 * The class name cases set a starting text, run one operation and compare the exact text, since
 * spaces and order are part of the expected result.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.ClassList', 'vanto.utils.Math');
});

test('add, remove and toggle change the class names of an element', () => {
  const element = document.createElement('div');
  // Adding a name that is already present moves it to the end. Removing drops all its occurrences,
  // but leaves the text alone, double space included, if the name is not found.
  const cases: [string, 'add' | 'remove' | 'toggle', string | string[], string][] = [
    ['a  b c', 'add', 'b', 'a c b'],
    ['', 'add', ['x', 'y'], 'x y'],
    ['a a  b', 'remove', 'a', 'b'],
    ['a b c', 'remove', 'c a', 'b'],
    ['a  b', 'remove', 'x', 'a  b'],
    ['a on', 'toggle', 'on', 'a'],
    ['a', 'toggle', 'on', 'a on'],
  ];
  for (const [before, operation, names, after] of cases) {
    element.className = before;
    new vanto.utils.ClassList(element)[operation](names as string);
    expect(element.className).toBe(after);
  }
});

test('a class list supports SVG elements, writes only actual changes, and does nothing after its disposal', () => {
  // The `className` of an SVG element is not a plain string, so the class has to be written as an
  // attribute, where the spy can count it.
  const element = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  const write = vi.spyOn(element, 'setAttribute');
  const classes = new vanto.utils.ClassList(element);
  classes.add('icon');
  classes.remove('other');
  // The one write comes from `add`. Names are compared as a whole, so 'ico' does not match 'icon'.
  expect([classes.contains('icon'), classes.contains('ico'), write.mock.calls.length]).toEqual([true, false, 1]);
  classes.$dispose();
  classes.remove('icon');
  expect([element.getAttribute('class'), classes.getClassName()]).toEqual(['icon', '']);
});

test('normalize, min and max ignore missing limits and values that are not numbers', () => {
  const { Math: numbers } = vanto.utils;
  // The upper limit wins if the limits contradict each other: with 10 and 8, the result is 8.
  expect([numbers.normalize(5, 10, 8), numbers.normalize(5, null, 3), numbers.normalize(5, 6)]).toEqual([8, 3, 6]);
  expect(numbers.normalize('5', 0, 1)).toBe('5');
  expect([numbers.min(null, 3), numbers.max(2, undefined), numbers.max(null, null)]).toEqual([3, 2, null]);
  // Zero is a real value here and must not be treated as missing.
  expect([numbers.min(0, 3), numbers.max(0, -3)]).toEqual([0, 0]);
});
