// Ends this process soon after the process that started it has ended. Checks regularly whether that process still
// exists, because no signal reports that it was killed.
import { readFileSync } from 'node:fs';

/**
 * Returns the id of the process that started this one. On Debian, npm runs its scripts in a shell that outlives npm, so
 * the parent of the shell is returned instead.
 */
function findStarterProcessId() {
  const { ppid } = process;
  try {
    const [, name, parent] = /\((.+)\) \w (\d+)/.exec(readFileSync(`/proc/${ppid}/stat`, 'utf8'));
    return name === 'sh' ? Number(parent) : ppid;
  } catch {
    return ppid;
  }
}

const starter = findStarterProcessId();
setInterval(() => {
  if (findStarterProcessId() !== starter) process.exit(1);
}, 500).unref();
