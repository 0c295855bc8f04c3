import { readFileSync, statSync } from 'node:fs';
import { basename, extname, join, sep } from 'node:path';
import { createDemoResponse, demoResponseNames } from '../booking-site/demo';
import { textFolders } from '../src/resources/languages';
import { downloadMap } from '../src/start/DownloadMap';
import { packBundle } from './bundles';
import {
  type BundledFile,
  type CompileOptions,
  compileCore,
  compileFiles,
  compileScripts,
  type DataFile,
  listAllScriptInputs,
  loadFramework,
} from './compile';
import { coreClasses } from './core';
import { eagerCompileComment, packFirstPage } from './firstPage';
import { collectLicenceNotices } from './licences';
import { minifyPage, minifySheet } from './minify';
import {
  getRelativePath,
  listFiles,
  listParentClasspaths,
  listSources,
  root,
  type SourceFile,
  source,
} from './registry';
import { generateResourceClass, readTexts, textFiles, textFolder } from './texts';

/** The folder of the start pages and their scripts. In the package, these files are at the top level. */
const start = join(source, 'start');
const assetExtensions = new Set(['.html', '.json', '.css', '.png', '.jpg', '.gif', '.svg', '.woff2', '.txt', '.wasm']);

/** Files that are copied unchanged from npm packages, by their path in our package. */
const npmFiles = {
  'modules/kormex/fonts/oswald.woff2': '@fontsource-variable/oswald/files/oswald-latin-wght-normal.woff2',
  'modules/kormex/fonts/oswald-latin-ext.woff2': '@fontsource-variable/oswald/files/oswald-latin-ext-wght-normal.woff2',
  'modules/kormex/fonts/oswald-cyrillic.woff2': '@fontsource-variable/oswald/files/oswald-cyrillic-wght-normal.woff2',
  'sqlite3.wasm': '@sqlite.org/sqlite-wasm/dist/sqlite3.wasm',
};

const getNpmFile = (path: string): string => join(root, 'node_modules', path);

/** The script that replaces the phone's native shell in a browser. */
const shellScript = join(root, 'platform/shell.ts');

/**
 * The scripts that the start page loads as one file, `start.js`. On a slow phone, each additional request would take
 * some milliseconds.
 */
const startParts = ['plugins.js', 'vanto-templates-core.js', 'application.js', 'kormex-statics.js', 'kormex-start.js'];

/**
 * Scripts that are loaded separately, by their path in the package: the workers of the shell, and the skin for pages
 * with classic widgets.
 */
const separateScripts = {
  'own-host-worker.js': 'platform/ownHostWorker.ts',
  'sql-worker.js': 'platform/sql/worker.ts',
  'css/vtdefskin.js': 'src/css/vtdefskin.ts',
};

/**
 * Returns a function that finds the bundle from which the framework loads a file. It uses the framework's own code and
 * the application's download map.
 */
async function createBundleResolver(): Promise<(logicalPath: string) => string> {
  const { DownloadMgr } = (await loadFramework()).vanto.core;
  DownloadMgr.updateUrlMap(downloadMap);
  return (logicalPath) => DownloadMgr.resolveURL(logicalPath);
}

/**
 * Lists all classes. A style sheet that a CSS macro library extends is listed a second time as a ".cml" file, because
 * the framework looks for the parent of a library under that name.
 */
function listClassFiles(): SourceFile[] {
  const sources = listSources();
  const parents = listParentClasspaths(sources.filter(({ kind }) => kind === '.cml'));
  const sheets = sources.filter(({ kind, classpath }) => kind === '.tpl.css' && parents.has(classpath));
  const renamedSheets = sheets.map((sheet) => ({
    ...sheet,
    logicalPath: sheet.logicalPath.replace(/\.tpl\.css$/, '.cml'),
  }));
  return [...sources, ...renamedSheets];
}

/** Lists the JSON files that the framework loads in the same way as classes. */
function listDataFiles(): DataFile[] {
  const files = listFiles(join(source, 'modules')).filter((file) => file.endsWith('.json'));
  return files.map((file) => ({ file, logicalPath: getRelativePath(source, file), kind: '.json' }));
}

/**
 * Groups the files of the package by the path of their bundle, as assigned by the download map. Leaves out the core
 * classes.
 */
async function listBundles(): Promise<Map<string, BundledFile[]>> {
  const resolve = await createBundleResolver();
  const core = new Set(coreClasses);
  const bundles = new Map<string, BundledFile[]>();
  for (const entry of [...listClassFiles(), ...listDataFiles()]) {
    if ('classpath' in entry && core.has(entry.classpath)) continue;
    const bundle = resolve(entry.logicalPath);
    bundles.set(bundle, [...(bundles.get(bundle) ?? []), entry]);
  }
  return bundles;
}

async function compileBundle(path: string, entries: BundledFile[], options: CompileOptions): Promise<string> {
  const files = await compileFiles(entries, options);
  return files.length === 1 && files[0].logicalPath === path ? files[0].text : packBundle(files);
}

async function readAsset(file: string, { minify }: CompileOptions): Promise<string | Buffer> {
  const content = readFileSync(file);
  if (minify && file.endsWith('.css')) return minifySheet(String(content));
  return minify && file.endsWith('.html') ? minifyPage(String(content)) : content;
}

/** Lists the scripts that the start pages run in addition to the classes. */
export const listStartScripts = (): string[] =>
  listFiles(start).filter((file) => /^[a-z][\w-]*\.ts$/.test(getRelativePath(start, file)));

type PackageFiles = Map<string, () => Promise<string | Buffer>>;

function addTextFiles(files: PackageFiles): void {
  for (const language of Object.keys(textFolders)) {
    for (const name of textFiles) {
      files.set(`resources/${language}/${name}.json`, async () => JSON.stringify(readTexts(language, name)));
    }
  }
}

/** Returns the files of the package: their paths, each with a function that creates the content. */
export async function listPackageFiles(options: CompileOptions = {}): Promise<PackageFiles> {
  const files: PackageFiles = new Map();
  for (const file of listFiles(source)) {
    if (file.startsWith(textFolder + sep)) continue;
    const path = getRelativePath(file.startsWith(start + sep) ? start : source, file);
    if (assetExtensions.has(extname(file)) && !file.includes('.tpl.')) files.set(path, () => readAsset(file, options));
  }
  for (const [path, file] of Object.entries(npmFiles)) {
    files.set(path, async () => readFileSync(getNpmFile(file)));
  }
  addTextFiles(files);
  files.set('modules/texts.js', async () => generateResourceClass());
  for (const name of demoResponseNames)
    files.set(`modules/kormex/mocks/${name}.xml`, async () => createDemoResponse(name));
  files.set('vanto-templates-core.js', async () => eagerCompileComment + (await compileCore(options)));
  for (const file of [shellScript, ...listStartScripts()]) {
    const path = basename(file).replace(/ts$/, 'js');
    files.set(path, async () => eagerCompileComment + (await compileScripts([file], options))[0]);
  }
  for (const [path, file] of Object.entries(separateScripts)) {
    files.set(path, async () => (await compileScripts([join(root, file)], options))[0]);
  }
  files.set('start.js', async () => {
    const parts = await Promise.all(startParts.map((path) => files.get(path)?.()));
    return parts.join('');
  });
  const bundles = await listBundles();
  for (const [path, entries] of bundles) files.set(path, () => compileBundle(path, entries, options));
  files.set('first-page.js', () => packFirstPage(bundles, options));
  return files;
}

/** Returns the licence notices of the npm packages that are used in the files created so far. */
export const createLicenceNotices = (): string =>
  collectLicenceNotices([...listAllScriptInputs(), ...Object.values(npmFiles).map(getNpmFile)]);

/** Returns a string that identifies the state of the sources: the number of files and the time of the latest change. */
export function getSourceStamp(): string {
  const files = [...listFiles(source), ...listFiles(join(root, 'platform'))];
  return `${files.length}-${Math.max(...files.map((file) => statSync(file).mtimeMs))}`;
}
