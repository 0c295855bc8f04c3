import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

/** The installed browser that tests and benchmarks drive: `CHROMIUM`, else the first one on the path. */
export function findChromium(): string | null {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
    } catch {}
  }
  return null;
}

/** Finds a browser, or installs Debian's when run as root there; stops with one line when neither is possible. */
export function requireChromium(): string {
  const present = findChromium();
  if (present) return present;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } } as const;
    spawnSync('apt-get', ['update', '-qq'], options);
    spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium', 'fonts-liberation'], options);
  }
  const installed = findChromium();
  if (installed) return installed;
  console.error('The tests need Chromium: install it (Debian: apt install chromium) or name one in CHROMIUM.');
  process.exit(1);
}
