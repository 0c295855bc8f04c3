import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { compileScripts, listScriptInputs } from '#build/compile';
import { root } from '#build/registry';
import { listPackageFiles, listStartScripts } from '#build/www';
import { readPackage } from '../package';
import { createTestApplication } from './application';

const application = createTestApplication();

/** Lists the names and sizes of the five largest entries. */
const listLargest = (texts: [name: string, content: string | Buffer][]): string =>
  texts
    .sort(([, one], [, other]) => other.length - one.length)
    .slice(0, 5)
    .map(([name, { length }]) => `${name} ${length}`)
    .join(', ');

test('the first page loads without additional bundles and stays below 256 KB compressed', async () => {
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
  // If this fails, a class of the first page loads another class by name. Add that class to src/start/FirstPage.ts.
  expect(bundles).toEqual([]);
  // The shell preloads the text files in the language that the application will use, so each is requested only once.
  expect(texts).toEqual(['resources', 'errors', 'globals'].map((name) => expect.stringMatching(`/${name}.json$`)));

  const files: [string, Buffer][] = [];
  for (const path of paths) files.push([path, gzipSync((await readPackage(path)) ?? '')]);
  const size = files.reduce((sum, [, { length }]) => sum + length, 0);
  expect(size).toBeGreaterThan(100_000);
  // In this file, each class starts a new line with its class path.
  const classes = String(await readPackage('first-page.js')).matchAll(/^"([^"]+)":.*?$(?=\n["}])/gms);
  const advice = `The first page is too heavy. Compressed: ${listLargest(files)}.
In first-page.js, which src/start/FirstPage.ts fills: ${listLargest([...classes].map(([text, path]) => [path, text]))}.`;
  expect(size, advice).toBeLessThan(262_144);
});

test('jQuery is the only npm package in the scripts of the start page', async () => {
  const files = [join(root, 'platform/shell.ts'), ...listStartScripts()];
  await compileScripts(files);
  const packages = files
    .flatMap((file) => listScriptInputs(file))
    .flatMap((input) => /(?<=node_modules.)[^\\/]+/.exec(input) ?? []);
  expect([...new Set(packages)]).toEqual(['jquery']);
});

test('the build generates the same style sheets as the phone would', async () => {
  const { page } = application;
  const readRules = (): Promise<string[]> =>
    page.evaluate(() => [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map((rule) => rule.cssText)));
  await application.start();
  const written = await readRules();
  expect(
    await page.evaluate("'macro_ApplicationPages' in modules.kormex.css.base.BaseApplicationPagesStyle.prototype"),
  ).toBe(false);
  // Only the shipped package contains the style sheets that the build has generated.
  const body = await (await listPackageFiles()).get('first-page.js')?.();
  await page.route('**/first-page.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await application.start();
  expect(await readRules()).toEqual(written);
});
