import { spawn } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, renameSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { root } from '#build/registry';

test('a change of a script restarts the server each time, also when an editor replaces the file', async () => {
  const copy = mkdtempSync(join(tmpdir(), 'run-'));
  mkdirSync(join(copy, 'build'));
  for (const file of ['build/run.mjs', 'package.json', 'package-lock.json']) {
    copyFileSync(join(root, file), join(copy, file));
  }
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'), 'junction');
  writeFileSync(join(copy, 'build/commands.ts'), `import './part';\nsetInterval(() => {}, 1000);`);
  const replacePart = (code: string): void => {
    writeFileSync(join(copy, 'new'), code);
    renameSync(join(copy, 'new'), join(copy, 'build/part.ts'));
  };
  replacePart(`console.log('first');`);
  const server = spawn(process.execPath, ['build/run.mjs', 'dev'], { cwd: copy, detached: true });
  let said = '';
  for (const output of [server.stdout, server.stderr]) output.on('data', (text) => (said += text));
  onTestFinished(async () => {
    const end = new Promise((resolve) => server.on('close', resolve));
    // Its children too
    process.kill(-(server.pid as number));
    await end;
    rmSync(copy, { recursive: true });
  });
  await vi.waitFor(() => expect(said).toContain('first'));
  const save = async (code: string, answer: string): Promise<void> => {
    replacePart(code);
    // The file may not be watched yet
    const again = setInterval(replacePart, 15_000, code);
    await vi.waitFor(() => expect(said).toContain(answer), { timeout: 60_000 }).finally(() => clearInterval(again));
  };
  await save(`console.log('second');`, 'second');
  await save('const = mistaken;', 'part.ts:1');
  await save(`console.log('last');`, 'last');
});
