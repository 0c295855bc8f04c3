// Entry of every npm script: installs what is missing, then runs the command written in TypeScript.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

function run(program, args, options) {
  const { status, error } = spawnSync(program, args, { cwd: root, stdio: 'inherit', ...options });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

const oldest = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
  console.error(`This is Node ${process.versions.node}; ${oldest} or newer is needed.`);
  process.exit(1);
}

// The lock file of the last installation; a time would also change with a checkout
const installed = join(root, 'node_modules/.installed-lock.json');
const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
if (!existsSync(installed) || readFileSync(installed, 'utf8') !== lock) {
  console.log('Installing the packages…');
  // On Windows npm is a batch file, which only a shell runs. Its warnings would be about SQLite, which asks for a newer
  // Node although it runs in the browser only.
  run('npm ci --include=dev --ignore-scripts --loglevel=error', [], { shell: true });
  writeFileSync(installed, lock);
}
const command = process.argv.slice(2);
// Sources are read anew by the server itself; this is for the scripts that it runs
const options = command[0] === 'dev' ? ['--watch', '--watch-preserve-output'] : [];
run(process.execPath, [...options, '--import', 'tsx', join(root, 'build/commands.ts'), ...command]);
