// The entry point of all npm scripts. Installs the npm packages if necessary, then runs a command from `commands.ts`.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

// Child processes don't read from the terminal. Otherwise, a server in the background would be stopped as soon as
// somebody types there.
const options = { cwd: root, stdio: ['ignore', 'inherit', 'inherit'] };

const oldest = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
  console.error(`Node ${oldest} or newer is required, but this is Node ${process.versions.node}.`);
  process.exit(1);
}

// If npm started this process, end it when npm ends. Without npm, the process is allowed to outlive its shell.
if (process.env.npm_lifecycle_event) await import('./endWithStarter.mjs');

// A copy of the lock file from the last installation. It is compared by content, because a Git checkout changes the
// modification times of files.
const installed = join(root, 'node_modules/.installed-lock.json');
const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
if (!existsSync(installed) || readFileSync(installed, 'utf8') !== lock) {
  console.log('Installing the packages…');
  // On Windows, npm is a batch file, which only a shell can run. Warnings are hidden, such as the one about SQLite,
  // which requires a newer Node although it only runs in the browser.
  const { status } = spawnSync('npm ci --include=dev --ignore-scripts --loglevel=error', { ...options, shell: true });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(installed, lock);
}
const command = process.argv.slice(2);
const endWithStarter = '--import=./build/endWithStarter.mjs';
// The command `dev` restarts the server when one of the server's own scripts changes. These scripts are watched by
// `tsx`, because Node's own `--watch` stops watching a file that an editor replaces.
const loader =
  command[0] === 'dev'
    ? ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', endWithStarter]
    : ['--import=tsx'];
const child = spawn(process.execPath, [endWithStarter, ...loader, 'build/commands.ts', ...command], options);
child.on('exit', (status) => process.exit(status ?? 1));
