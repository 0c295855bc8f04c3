/*
 * Adds and removes style sheets, and reads the link elements in the document's head to see how
 * uses are counted for each pair of path and media type.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.CSSLoader');
});

const listLinks = (): string[][] =>
  [...document.head.querySelectorAll<HTMLLinkElement>('link[id^=xCss]')].map(({ id, media, href }) => {
    return [id, media, new URL(href).pathname];
  });

test('a style sheet is linked once for all its users, and removed with the last one', () => {
  const { CSSLoader } = vanto.utils;
  const tags = CSSLoader.add(['a.css', 'b.css', 'a.css']);
  // The returned tags match the given paths by position, so a repeated path yields the same tag.
  expect(tags[2]).toBe(tags[0]);
  CSSLoader.add('a.css', 'print');
  const [a, b, print] = [
    ['xCss0', 'all', '/source/a.css'],
    ['xCss1', 'all', '/source/b.css'],
    ['xCss2', 'print', '/source/a.css'],
  ];
  expect(listLinks()).toEqual([a, b, print]);
  // 'a.css' was added twice for all media, so one use remains.
  CSSLoader.remove(['a.css', 'unknown.css']);
  expect(listLinks()).toEqual([a, b, print]);
  CSSLoader.remove(['a.css', 'b.css']);
  expect(listLinks()).toEqual([print]);
  CSSLoader.add('b.css');
  // Ids are not reused, although xCss0 and xCss1 are free again.
  expect(listLinks()[1][0]).toBe('xCss3');
  CSSLoader.removeAll();
  expect(listLinks()).toEqual([]);
});
