import { spawnSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { findBundleFaults } from './bundleCheck';
import { requireChromium } from './chromium';
import { findUnescapedExpressions } from './escapes';
import { listSources, root, writeRegistry } from './registry';
import { type Handler, serve, serveChanges, serveFiles } from './server';
import { compileTemplates } from './templates';
import { writeTextTypes } from './texts';
import { listPackage } from './www';

function run(script: string, ...args: string[]): void {
  const { status } = spawnSync(process.execPath, [script, ...args], { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** The tools' own scripts: what npm puts into node_modules/.bin needs a shell on Windows. */
const tools = {
  biome: '@biomejs/biome/bin/biome',
  tsc: 'typescript/bin/tsc',
  tsx: 'tsx/dist/cli.mjs',
  vitest: 'vitest/vitest.mjs',
};

const tool = (name: keyof typeof tools): string => join(root, 'node_modules', tools[name]);

/** Stops with every fault of every template, and lists the expressions that write a value without escaping it. */
async function checkTemplates(): Promise<void> {
  const files = listSources().flatMap(({ file, kind }) => (kind === '.ts' ? [] : [file]));
  await compileTemplates(files);
  for (const { file, line, expression } of await findUnescapedExpressions(files)) {
    console.warn(`${relative(root, file)}:${line}: written without escapeforhtml: ${expression}`);
  }
}

/** Makes www/, the folder that a shell packages, and gives its files by their paths. */
async function build(): Promise<Map<string, string | Buffer>> {
  const target = join(root, 'www');
  await checkTemplates();
  const files = await listPackage({ minify: true });
  const contents = new Map(await Promise.all([...files].map(async ([path, make]) => [path, await make()] as const)));
  const faults = await findBundleFaults(contents, listSources());
  if (faults.length > 0) throw new Error(faults.join('\n'));
  rmSync(target, { recursive: true, force: true });
  for (const [path, content] of contents) {
    mkdirSync(dirname(join(target, path)), { recursive: true });
    writeFileSync(join(target, path), content);
  }
  return contents;
}

/** Puts the sample booking site beside the application. */
async function open(serveApplication: (port: number, site: Handler) => Promise<unknown>): Promise<void> {
  const { activationCode, handle } = await import('../booking-site/server');
  const port = Number(process.env.PORT ?? 8080);
  await serveApplication(port, handle);
  console.log(`The application is at http://localhost:${port}`);
  console.log(`Activation code to try: ${activationCode}`);
}

const benchmarks = ['core', 'start', 'table'];

const commands: Record<string, (...args: string[]) => void | Promise<void>> = {
  check() {
    writeRegistry();
    writeTextTypes();
    run(tool('biome'), 'check', '--error-on-warnings', '.');
    run(tool('tsc'));
  },
  fix() {
    run(tool('biome'), 'check', '--write', '.');
  },
  async build() {
    await build();
  },
  async start() {
    const files = await build();
    const findFile = serveFiles((path) => files.get(path));
    await open((port, site) => serve(port, site, findFile));
  },
  async dev() {
    await open(serveChanges);
  },
  async test(...args) {
    process.env.CHROMIUM = requireChromium();
    await commands.check();
    await build();
    // The remark is about a coming version, and about imports that today's Node can't do without a loader
    process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true';
    run(tool('vitest'), 'run', ...args);
  },
  bench(...names) {
    run(tool('tsx'), 'bench/run.ts', ...(names.length > 0 ? names : benchmarks));
  },
};

const [name, ...args] = process.argv.slice(2);
if (!commands[name]) {
  console.error(`There is no command "${name}"; there are ${Object.keys(commands).join(', ')}.`);
  process.exit(1);
}
try {
  await commands[name](...args);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
}
