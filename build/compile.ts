import { existsSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { createContext, Script } from 'node:vm';
import { build } from 'esbuild';
import type { LoaderType } from '../types/definitions';
import type { VantoGlobal } from '../types/vanto';
import { coreClasses } from './core';
import { minifyScript, target } from './minify';
import { getModifiedTime, getRelativePath, kinds, root, type SourceFile, source } from './registry';
import { compileTemplates } from './templates';

export interface CompileOptions {
  minify?: boolean;
}

interface CompiledScript {
  text: string;
  /** When the script was compiled. It has to be compiled again when one of its `inputs` has changed since. */
  time: number;
  inputs: string[];
}

const scripts = new Map<string, CompiledScript>();

const getScriptKey = (file: string, { minify = false }: CompileOptions): string => `${file} ${minify}`;

function isScriptCurrent(script: CompiledScript | undefined): boolean {
  return script?.inputs.every((file) => getModifiedTime(file) < script.time) ?? false;
}

async function compileOutdatedScripts(outdatedFiles: string[], options: CompileOptions): Promise<void> {
  const time = Date.now();
  const { outputFiles, metafile } = await build({
    entryPoints: outdatedFiles.map((file, index) => ({ in: file, out: String(index) })),
    absWorkingDir: root,
    outdir: 'out',
    bundle: true,
    write: false,
    metafile: true,
    format: 'iife',
    target,
    charset: 'utf8',
    logLevel: 'silent',
    tsconfigRaw: { compilerOptions: { useDefineForClassFields: false } },
    define: { 'import.meta.url': 'location.href' },
    loader: { '.css': 'text' },
    minify: options.minify,
  });
  for (const { path, text } of outputFiles) {
    const name = getRelativePath(root, path);
    const inputs = Object.keys(metafile.outputs[name].inputs).map((file) => join(root, file));
    const file = outdatedFiles[Number.parseInt(basename(path), 10)];
    scripts.set(getScriptKey(file, options), { text: options.minify ? minifyScript(text) : text, time, inputs });
  }
}

/** Compiles each TypeScript file to one classic script, which includes the files that it imports. */
export async function compileScripts(files: string[], options: CompileOptions = {}): Promise<string[]> {
  const outdatedFiles = files.filter((file) => !isScriptCurrent(scripts.get(getScriptKey(file, options))));
  if (outdatedFiles.length > 0) await compileOutdatedScripts(outdatedFiles, options);
  return files.map((file) => (scripts.get(getScriptKey(file, options)) as CompiledScript).text);
}

/**
 * Returns the source files of the bootstrap bundle: the one that defines the global `Vanto`, then those of the core
 * classes.
 */
export function listCoreFiles(): string[] {
  return ['Vanto', ...coreClasses].map((classpath) => join(source, `${classpath.replaceAll('.', '/')}.ts`));
}

/** Compiles the bootstrap bundle. Its scripts are simply joined, without the separators that other bundles have. */
export async function compileCore(options: CompileOptions = {}): Promise<string> {
  return (await compileScripts(listCoreFiles(), options)).join('');
}

/** Starts the framework in this process, without a page, and returns its global scope. */
export async function loadFramework(preset: Partial<VantoGlobal> = {}): Promise<typeof globalThis> {
  const context = createContext({ Vanto: { rootFolderPath: '', ...preset }, console, setTimeout, clearTimeout });
  new Script(await compileCore(), { filename: 'vanto-templates-core.js' }).runInContext(context);
  return context as typeof globalThis;
}

/**
 * Runs the script of a class without building the class. Returns the class paths that the script defines, and those
 * that it depends on, with their files.
 */
export function readDefinitions(
  { Vanto, vanto }: typeof globalThis,
  text: string,
  logicalPath: string,
): { defined: string[]; needed: [classpath: string, logicalPath: string][] } {
  const { Cache, ClassMgr } = vanto.core;
  const definitions: ReturnType<typeof readDefinitions> = { defined: [], needed: [] };
  ClassMgr.loadClassDependencies = (classpath, dependencies) => {
    definitions.defined.push(classpath);
    for (const [type, classpaths] of Object.entries(dependencies ?? {})) {
      const extension = Cache.EXTENSION_MAP[type as LoaderType];
      for (const needed of classpaths)
        definitions.needed.push([needed, ClassMgr.getBaseLogicalPath(needed) + extension]);
    }
    return undefined;
  };
  Vanto.eval(text, logicalPath);
  return definitions;
}

/** A JSON file, which is added to a bundle unchanged. */
export type DataFile = Pick<SourceFile, 'file' | 'logicalPath'> & { kind: '.json' };
export type BundledFile = SourceFile | DataFile;
export type CompiledFile = BundledFile & { text: string };

export async function compileFiles(files: BundledFile[], options: CompileOptions): Promise<CompiledFile[]> {
  const dataFiles = files.filter(({ kind }) => kind === '.json');
  const scriptFiles = files.filter(({ kind }) => kind === '.ts');
  const templateFiles = files.filter(({ kind }) => kind !== '.ts' && kind !== '.json');
  const getPaths = (list: BundledFile[]): string[] => list.map(({ file }) => file);
  const texts = [
    ...getPaths(dataFiles).map((file) => readFileSync(file, 'utf8')),
    ...(await compileScripts(getPaths(scriptFiles), options)),
    ...(await compileTemplates(getPaths(templateFiles), options)),
  ];
  return [...dataFiles, ...scriptFiles, ...templateFiles].map((file, index) => ({ ...file, text: texts[index] }));
}

/**
 * Compiles the source file that the framework requests by this logical path. Returns null if there is none. A path that
 * ends with ".cml" can also refer to a style sheet, because macro libraries can extend style sheets.
 */
export async function compileFile(logicalPath: string): Promise<string | null> {
  if (logicalPath === 'vanto-templates-core.js') return compileCore();
  let file = join(source, logicalPath.replace(/\.js$/, '.ts'));
  if (!existsSync(file)) file = file.replace(/\.cml$/, '.tpl.css');
  if (!file.startsWith(source) || !kinds.some((kind) => file.endsWith(kind)) || !existsSync(file)) return null;
  const isScript = file.endsWith('.ts');
  return (await (isScript ? compileScripts([file]) : compileTemplates([file], { trackLines: true })))[0];
}

/** Returns the files that a script was last compiled from: its own source and its imports. */
export const listScriptInputs = (file: string, options: CompileOptions = {}): string[] =>
  scripts.get(getScriptKey(file, options))?.inputs ?? [];

/** Returns the source files of all scripts that have been compiled so far, with their imports. */
export const listAllScriptInputs = (): string[] => [...scripts.values()].flatMap(({ inputs }) => inputs);
