// Ends this process soon after the one that has started it: no signal tells of a parent that was killed
import { readFileSync } from 'node:fs';

/** Debian's shell stays between npm and its script, and outlives npm. */
function findStarter() {
  const { ppid } = process;
  try {
    const [, name, parent] = /\((.+)\) \w (\d+)/.exec(readFileSync(`/proc/${ppid}/stat`, 'utf8'));
    return name === 'sh' ? Number(parent) : ppid;
  } catch {
    return ppid;
  }
}

const starter = findStarter();
setInterval(() => {
  if (findStarter() !== starter) process.exit(1);
}, 500).unref();
