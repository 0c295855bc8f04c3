import { execFile, spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { root } from './registry';

/** The tools' own scripts, below `node_modules`. The commands in `node_modules/.bin` would need a shell on Windows. */
const tools = {
  biome: '@biomejs/biome/bin/biome',
  tsc: 'typescript/bin/tsc',
  tsx: 'tsx/dist/cli.mjs',
  vitest: 'vitest/vitest.mjs',
};

type Tool = keyof typeof tools;

const getToolScript = (tool: Tool): string => join(root, 'node_modules', tools[tool]);

/** Runs a tool in this terminal. If it fails, this process ends, too. */
export function runTool(tool: Tool, ...args: string[]): void {
  const { status } = spawnSync(process.execPath, [getToolScript(tool), ...args], { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a tool in the background and returns its output. */
export function runToolForOutput(tool: Tool, ...args: string[]): Promise<{ output: string; hasFailed: boolean }> {
  return new Promise((resolve) => {
    execFile(
      process.execPath,
      [getToolScript(tool), ...args],
      { cwd: root, maxBuffer: Infinity },
      (error, out, errors) => resolve({ output: out + errors, hasFailed: error !== null }),
    );
  });
}
