import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { compileScripts, listInputs } from '#build/compile';
import { root } from '#build/registry';
import { listPackage, listStartScripts } from '#build/www';
import { readPackage } from '../package';
import { useApplication } from './application';

const application = useApplication();

/** The largest, with their bytes. */
const listLargest = (texts: [name: string, content: string | Buffer][]): string =>
  texts
    .sort(([, one], [, other]) => other.length - one.length)
    .slice(0, 5)
    .map(([name, { length }]) => `${name} ${length}`)
    .join(', ');

test('the first page comes with the page itself: no bundle is asked for, and all that arrives is small', async () => {
  const { page } = application;
  const bundles: string[] = [];
  const paths = new Set<string>();
  const texts: string[] = [];
  page.on('request', (request) => {
    const path = new URL(request.url()).pathname.slice(1) || 'index.html';
    paths.add(path);
    if (path.startsWith('resources/')) texts.push(path);
    if (request.resourceType() === 'xhr' && path.endsWith('.js')) bundles.push(path);
  });
  await application.start();
  await application.waitForPage('kormex/login');
  // What a class of the first page asks for by name belongs into src/start/FirstPage.ts
  expect(bundles).toEqual([]);
  // The shell fetches them before they are asked for, in the language that will be
  expect(texts).toEqual(['resources', 'errors', 'globals'].map((name) => expect.stringMatching(`/${name}.json$`)));

  const files: [string, Buffer][] = [];
  for (const path of paths) files.push([path, gzipSync((await readPackage(path)) ?? '')]);
  const size = files.reduce((sum, [, { length }]) => sum + length, 0);
  expect(size).toBeGreaterThan(100_000);
  // Each class begins a line with its path
  const classes = String(await readPackage('first-page.js')).matchAll(/^"([^"]+)":.*?$(?=\n["}])/gms);
  const advice = `The first page is too heavy. Compressed: ${listLargest(files)}.
In first-page.js, which src/start/FirstPage.ts fills: ${listLargest([...classes].map(([text, path]) => [path, text]))}.`;
  expect(size, advice).toBeLessThan(262_144);
});

test('of the npm packages, the scripts of the start page hold jQuery alone', async () => {
  const files = [join(root, 'platform/shell.ts'), ...listStartScripts()];
  await compileScripts(files);
  const packages = files
    .flatMap((file) => listInputs(file))
    .flatMap((input) => /(?<=node_modules.)[^\\/]+/.exec(input) ?? []);
  expect([...new Set(packages)]).toEqual(['jquery']);
});

test('the build writes the style sheets that the phone would write', async () => {
  const { page } = application;
  const readRules = (): Promise<string[]> =>
    page.evaluate(() => [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map((rule) => rule.cssText)));
  await application.start();
  const written = await readRules();
  expect(
    await page.evaluate("'macro_ApplicationPages' in modules.kormex.css.base.BaseApplicationPagesStyle.prototype"),
  ).toBe(false);
  // Only the shipped package has its sheets written ahead
  const body = await (await listPackage()).get('first-page.js')?.();
  await page.route('**/first-page.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await application.start();
  expect(await readRules()).toEqual(written);
});
