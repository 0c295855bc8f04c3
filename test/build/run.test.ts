import { spawn } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, renameSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { root } from '#build/registry';

/**
 * Starts a command in a temporary folder, which contains the scripts that launch the build commands. The command runs
 * the code in `part`, which the test can replace.
 */
function start(part: string, program: string, ...args: string[]) {
  const copy = mkdtempSync(join(tmpdir(), 'run-'));
  mkdirSync(join(copy, 'build'));
  for (const file of ['build/run.mjs', 'build/endWithStarter.mjs', 'package.json', 'package-lock.json']) {
    copyFileSync(join(root, file), join(copy, file));
  }
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'), 'junction');
  writeFileSync(join(copy, 'build/commands.ts'), `import './part';\nsetInterval(() => {}, 1000);`);
  const replacePart = (code: string): void => {
    writeFileSync(join(copy, 'new'), code);
    renameSync(join(copy, 'new'), join(copy, 'build/part.ts'));
  };
  replacePart(part);

  const child = spawn(program, args, { cwd: copy, detached: true });
  const server = { id: child.pid as number, printed: '', hasEnded: false, replacePart };
  for (const output of [child.stdout, child.stderr]) output.on('data', (text) => (server.printed += text));
  // Node raises this event after all processes that could still write to the output have ended.
  child.on('close', () => (server.hasEnded = true));
  onTestFinished(async () => {
    if (!server.hasEnded) process.kill(-server.id);
    await vi.waitUntil(() => server.hasEnded);
    rmSync(copy, { recursive: true });
  });
  return server;
}

test('the server restarts after each change to a script, even if the editor replaces the file', async () => {
  const server = start(`console.log('first');`, process.execPath, 'build/run.mjs', 'dev');
  await vi.waitFor(() => expect(server.printed).toContain('first'));
  const save = async (code: string, expectedOutput: string): Promise<void> => {
    server.replacePart(code);
    // Save the file again from time to time, since it may not be watched yet.
    const retryInterval = setInterval(server.replacePart, 15_000, code);
    await vi
      .waitFor(() => expect(server.printed).toContain(expectedOutput), { timeout: 60_000 })
      .finally(() => clearInterval(retryInterval));
  };
  await save(`console.log('second');`, 'second');
  await save('const = mistaken;', 'part.ts:1');
  await save(`console.log('last');`, 'last');
});

test.for([
  { command: 'start', victim: 'npm' },
  { command: 'start', victim: 'the parent of the server' },
  { command: 'dev', victim: 'npm' },
  { command: 'dev', victim: 'the parent of the server' },
])('all processes of "npm run $command" end when $victim is killed', async ({ command, victim }) => {
  const server = start('console.log(`parent ${process.ppid}.`);', 'npm', 'run', command);
  const parent = await vi.waitUntil(() => /parent (\d+)\./.exec(server.printed)?.[1]);
  process.kill(victim === 'npm' ? server.id : Number(parent), 'SIGKILL');
  await vi.waitUntil(() => server.hasEnded);
});
