/*
 * Writes a small source file to a temporary folder and compares the complete list of names
 * reported for it, so that a false alarm fails the test just as a missed name does.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { findUnknownNames } from '#build/names';
import { listSources } from '#build/registry';

test('unknown page ids and class paths are found in strings that the compiler does not check', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'names-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'sample.ts');
  // The third line must yield no report, although it names a bean within a class, a text module
  // whose name contains a space, and a bare module.
  const lines = [
    "const pages = ['kormex/pnr', 'kormex/hotel/multi', 'kormex/pnrList'];",
    "Vanto.load({ classes: ['vanto.utils.Json', 'vanto.utils.Jason'] });",
    "const bean = 'vanto.templates.CfgBeans.RefreshCfg', texts = 'modules.KoRM ME.Res', module = 'modules.outlook';",
  ];
  writeFileSync(file, lines.join('\n'));
  expect(await findUnknownNames([file], listSources())).toEqual([
    { file, line: 1, text: 'There is no page "kormex/pnrList"' },
    { file, line: 2, text: 'There is no class "vanto.utils.Jason"' },
  ]);
});
