/*
 * Keeps the README and the pages in `docs` in step with the project: local links must lead to
 * existing files and headings, and paths in code marks must exist in one of the known folders.
 * Each page is a separate test case.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';
import { root } from '#build/registry';

/** The folders that paths in the documents may start from. */
const folders = [root, join(root, 'src/modules/kormex')];

const read = (file: string): string => readFileSync(file, 'utf8');

/**
 * The pattern needs the `g` flag and one capturing group, whose matches are returned.
 */
const findAll = (text: string, pattern: RegExp): string[] => [...text.matchAll(pattern)].map(([, found]) => found);

/** Returns the link anchors of the headings of a Markdown page. */
const listAnchors = (text: string): string[] =>
  findAll(text, /^#+ (.+)$/gm).map((heading) =>
    heading
      .toLowerCase()
      .replace(/[^\p{L}\d _-]/gu, '')
      .replaceAll(' ', '-'),
  );

function linkTargetExists(file: string, link: string): boolean {
  // `#usage` gives an empty path, which means the page itself. A link without `#` has no anchor to
  // check.
  const [path, anchor] = link.split('#');
  const target = path ? join(dirname(file), path) : file;
  return existsSync(target) && (!anchor || listAnchors(read(target)).includes(anchor));
}

const pages = readdirSync(join(root, 'docs')).filter((name) => name.endsWith('.md'));

test.each(['README.md', ...pages.map((name) => `docs/${name}`)])('the links and paths in %s exist', (name) => {
  const file = join(root, name);
  const text = read(file);
  const links = findAll(text, /\]\((?!https?:)([^)]+)\)/g);
  // Takes names with a slash, and bare names only if they end in `.ts` or `.tpl`.
  const paths = findAll(text, /`([\w.-]+(?:\/[\w.-]+)+|[\w.-]+\.(?:ts|tpl))`/g);
  // Without this, a pattern that matches nothing would let the test pass.
  expect(links.length + paths.length).toBeGreaterThan(0);
  expect(links.filter((link) => !linkTargetExists(file, link))).toEqual([]);
  expect(paths.filter((path) => !folders.some((folder) => existsSync(join(folder, path))))).toEqual([]);
});
