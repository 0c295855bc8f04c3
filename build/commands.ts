/*
 * Runs one development command, chosen by the first argument of the process, and hands it the
 * remaining arguments. The commands `build`, `start` and `test` share the function `build`, which
 * collects all files in memory, checks them and only then replaces the folder `www/`. An error
 * that a command throws ends the process with status 1.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { findBundleFaults } from './bundleCheck';
import { checkAll, checkSources } from './check';
import { ensureChromium } from './chromium';
import { startLocalServer } from './localServer';
import { addPublicMembers } from './publicMembers';
import { listSources, root } from './registry';
import { writeResponseFields } from './responseFields';
import { createDevelopmentHandler, createFileHandler, type Handler } from './server';
import { runTool } from './tools';
import { createLicenceNotices, listPackageFiles } from './www';

/** Builds the application in the folder `www/`. Returns the contents of its files by path. */
async function build(): Promise<Map<string, string | Buffer>> {
  const target = join(root, 'www');
  await checkSources();
  const files = await listPackageFiles({ minify: true });
  // All files are made concurrently. If one of them fails, the build stops here, while the old
  // folder is still intact.
  const contents = new Map(await Promise.all([...files].map(async ([path, make]) => [path, await make()] as const)));
  contents.set('LICENSES.txt', createLicenceNotices());
  const faults = await findBundleFaults(contents, listSources());
  if (faults.length > 0) throw new Error(faults.join('\n'));
  // Deleting the folder first removes files of an earlier build that no longer exist. This has to
  // stay after the check for faults, so that a faulty bundle doesn't replace the last good one.
  rmSync(target, { recursive: true, force: true });
  for (const [path, content] of contents) {
    mkdirSync(dirname(join(target, path)), { recursive: true });
    writeFileSync(join(target, path), content);
  }
  return contents;
}

async function open(application: Handler): Promise<void> {
  const { welcome } = await startLocalServer(process.env, application);
  console.log(welcome);
}

const benchmarks = ['core', 'pages', 'results', 'start', 'suggestions', 'table'];

const commands: Record<string, (...args: string[]) => void | Promise<void>> = {
  check: checkAll,
  async fix() {
    writeResponseFields();
    await addPublicMembers(listSources());
    // Biome comes last, so that it also covers what the two steps before it have written.
    runTool('biome', 'check', '--write', '.');
  },
  async build() {
    await build();
  },
  async start() {
    console.log('Building the application…');
    // The server answers from this map, not from `www/`, so later changes in the folder have no
    // effect on it.
    const files = await build();
    await open(createFileHandler((path) => files.get(path)));
  },
  async dev() {
    await open(createDevelopmentHandler());
  },
  async test(...args) {
    // This comes first because it ends the process if there is no browser, before time is spent on
    // the checks and the build.
    process.env.CHROMIUM = ensureChromium();
    await checkAll();
    await build();
    // Suppress Vite's warning about parts of its configuration file that a future version may not support, such as
    // imports without a file extension.
    process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true';
    runTool('vitest', 'run', ...args);
  },
  bench(...names) {
    runTool('tsx', 'bench/run.ts', ...(names.length > 0 ? names : benchmarks));
  },
};

/**
 * For example, `test a b` gives the name `test` and the arguments `a` and `b`, which go on to
 * Vitest.
 */
const [name, ...args] = process.argv.slice(2);
if (!commands[name]) {
  console.error(`Unknown command "${name}". Use one of these: ${Object.keys(commands).join(', ')}.`);
  process.exit(1);
}
try {
  // Without `await`, the rejection of an asynchronous command would bypass the `catch` block.
  await commands[name](...args);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
}
