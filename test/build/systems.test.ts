/*
 * Checks, without needing the other systems, that browser locations suit each platform and that
 * file names remain distinct where case is ignored.
 */
import { readdirSync } from 'node:fs';
import { expect, test } from 'vitest';
import { listBrowserPaths } from '#build/chromium';
import { source } from '#build/registry';
import { listPackageFiles } from '#build/www';

test.for([
  ['linux', { PATH: '/bin:/snap/bin' }, '/snap/bin/chromium'],
  ['darwin', {}, '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'],
  ['darwin', { HOME: '/Users/anna' }, '/Users/anna/Applications/Chromium.app/Contents/MacOS/Chromium'],
  ['win32', { ProgramFiles: 'C:\\Programs' }, 'C:\\Programs\\Google\\Chrome\\Application\\chrome.exe'],
  ['win32', { 'ProgramFiles(x86)': 'D:\\Old' }, 'D:\\Old\\Microsoft\\Edge\\Application\\msedge.exe'],
] as const)('on %s, a browser is searched for in the usual folders', ([system, settings, place]) => {
  expect(listBrowserPaths(system, settings)).toContain(place);
});

test('no two file names differ only in case, which Windows and macOS ignore', async () => {
  // A recursive listing includes folders, so their names are compared too.
  const sources = readdirSync(source, { recursive: true, encoding: 'utf8' });
  for (const paths of [sources, [...(await listPackageFiles()).keys()]]) {
    // A later path replaces an earlier one with the same lower-case form. Of `a/B.ts` and
    // `a/b.ts`, the map keeps the second, and the filter below then reports the first.
    const lastOf = new Map(paths.map((path) => [path.toLowerCase(), path]));
    expect(paths.filter((path) => lastOf.get(path.toLowerCase()) !== path)).toEqual([]);
  }
});
