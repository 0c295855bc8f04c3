// Entry of every npm script: installs what is missing, then runs the command written in TypeScript.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

function run(program, args) {
  const { status, error } = spawnSync(program, args, { cwd: root, stdio: 'inherit' });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

const installed = join(root, 'node_modules/.package-lock.json');
const lock = join(root, 'package-lock.json');
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync(lock).mtimeMs) {
  run('npm', ['ci', '--no-audit', '--no-fund']);
}
const command = process.argv.slice(2);
// Sources are read anew by the server itself; this is for the scripts that it runs
const options = command[0] === 'dev' ? ['--watch', '--watch-preserve-output'] : [];
run(process.execPath, [...options, '--import', 'tsx', join(root, 'build/commands.ts'), ...command]);
