// Entry of every npm script: installs what is missing, then runs the command written in TypeScript.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

// None reads the terminal: a server in the background would be stopped as soon as somebody types there
const options = { cwd: root, stdio: ['ignore', 'inherit', 'inherit'] };

const oldest = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
  console.error(`This is Node ${process.versions.node}; ${oldest} or newer is needed.`);
  process.exit(1);
}

// Whoever ends npm means its scripts too, while a shell may leave and let its jobs run on
if (process.env.npm_lifecycle_event) await import('./endWithStarter.mjs');

// The lock file of the last installation; a time would also change with a checkout
const installed = join(root, 'node_modules/.installed-lock.json');
const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
if (!existsSync(installed) || readFileSync(installed, 'utf8') !== lock) {
  console.log('Installing the packages…');
  // On Windows npm is a batch file, which only a shell runs. Its warnings would be about SQLite, which asks for a newer
  // Node although it runs in the browser only.
  const { status } = spawnSync('npm ci --include=dev --ignore-scripts --loglevel=error', { ...options, shell: true });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(installed, lock);
}
const command = process.argv.slice(2);
const endWithStarter = '--import=./build/endWithStarter.mjs';
// The server reads the application's sources anew by itself; this is for the scripts that it runs. Node's own --watch
// loses a file that an editor replaces.
const loader =
  command[0] === 'dev'
    ? ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', endWithStarter]
    : ['--import=tsx'];
const child = spawn(process.execPath, [endWithStarter, ...loader, 'build/commands.ts', ...command], options);
child.on('exit', (status) => process.exit(status ?? 1));
