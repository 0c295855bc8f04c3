import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { posix, win32 } from 'node:path';

const commands = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const macApplications = ['Chromium', 'Google Chrome', 'Microsoft Edge'];
const windowsPrograms = [
  'Chromium/Application/chrome.exe',
  'Google/Chrome/Application/chrome.exe',
  'Microsoft/Edge/Application/msedge.exe',
];

/** Lists the paths at which browsers are usually installed on an operating system, the preferred one first. */
export function listBrowserPaths(system: NodeJS.Platform, settings: NodeJS.ProcessEnv): string[] {
  const combinePaths = (folders: (string | undefined)[], names: string[]): string[] => {
    const { join } = system === 'win32' ? win32 : posix;
    return names.flatMap((name) => folders.flatMap((folder) => (folder ? [join(folder, name)] : [])));
  };
  if (system === 'win32') {
    return combinePaths([settings.ProgramFiles, settings['ProgramFiles(x86)'], settings.LOCALAPPDATA], windowsPrograms);
  }
  const commandPaths = combinePaths(settings.PATH?.split(':') ?? [], commands);
  if (system !== 'darwin') return commandPaths;
  const applications = macApplications.map((name) => `Applications/${name}.app/Contents/MacOS/${name}`);
  return [...combinePaths(['/', settings.HOME], applications), ...commandPaths];
}

/**
 * Returns the path of the browser for tests and benchmarks: the value of `CHROMIUM`, or else the first browser that is
 * installed in a usual place. Null if there is none.
 */
export function findChromium(): string | null {
  return process.env.CHROMIUM || (listBrowserPaths(process.platform, process.env).find(existsSync) ?? null);
}

const packages = ['chromium-headless-shell', 'fonts-dejavu-core', 'fonts-liberation'];

/** Installs Chromium and the fonts that the tests need. Shows the output of the package manager only if it fails. */
function installChromium(): void {
  console.log('Installing Chromium…');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  for (const aptArguments of [['update'], ['install', '-y', '--no-install-recommends', ...packages]]) {
    const { status, output } = spawnSync('apt-get', aptArguments, { encoding: 'utf8', maxBuffer: Infinity, env });
    if (status !== 0) console.error(output.join(''));
  }
}

/**
 * Returns the path of a browser. If there is none, installs one, provided that the process runs as root on a system
 * with `apt-get`. If no browser can be found or installed, ends the process with an error message.
 */
export function ensureChromium(): string {
  const existingPath = findChromium();
  if (existingPath) return existingPath;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) installChromium();
  const installedPath = findChromium();
  if (installedPath) return installedPath;
  console.error(
    'The tests need Chromium, Chrome or Edge. Install one (Debian: apt install chromium-headless-shell), or set CHROMIUM to its path.',
  );
  process.exit(1);
}
