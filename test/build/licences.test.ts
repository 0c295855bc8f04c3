/*
 * Tests how licence notices are collected, first through the real compilation of a script that
 * brings in packages, then with a made-up `node_modules` folder whose licence files are known
 * exactly.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { compileScripts } from '#build/compile';
import { collectLicenceNotices } from '#build/licences';
import { source } from '#build/registry';
import { createLicenceNotices } from '#build/www';

test('the notices include the licences of packages that are compiled or copied into the application', async () => {
  // Has to run before the compilation. `createLicenceNotices` takes no arguments, and its result
  // changes once `compileScripts` has processed the map.
  expect(createLicenceNotices()).not.toContain('Agafonkin');
  await compileScripts([join(source, 'modules/kormex/map/InteractiveMap.ts')]);
  const notices = createLicenceNotices();
  for (const owner of ['Volodymyr Agafonkin', 'The Oswald Project Authors']) expect(notices).toContain(owner);
});

test("the notices include the licences of a package's parts, and a package without a licence makes the build fail", () => {
  const folder = mkdtempSync(join(tmpdir(), 'licences-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  // Creates a file with its folders and returns its path, which serves as input below.
  const write = (path: string, text = ''): string => {
    const file = join(folder, 'node_modules', path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, text);
    return file;
  };
  write('@shop/cart/license.md', 'Of the cart');
  write('@shop/cart/parts/wheel/COPYING', 'Of the wheel');
  // Named much like a licence, but a script: the expected notice has no part for it.
  write('@shop/cart/parts/licenses.js');
  const cart = ['index.js', 'parts/wheel/round.js'].map((path) => write(`@shop/cart/${path}`));
  // `own.ts` belongs to no package and adds nothing. The wheel's licence is included because one
  // of the files lies in its folder.
  expect(collectLicenceNotices([join(folder, 'own.ts'), ...cart])).toBe('@shop/cart\n\nOf the cart\n\nOf the wheel');

  const silent = write('silent/index.js');
  expect(() => collectLicenceNotices([...cart, silent])).toThrow('needs: silent');
});
