import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { coreClasses } from './core';
import { listSources, source } from './registry';

export interface CompileOptions {
  minify?: boolean;
}

/** Each TypeScript file as one classic script, its relative imports inlined. */
export async function compileScripts(files: string[], options: CompileOptions = {}): Promise<string[]> {
  const result = await build({
    entryPoints: files.map((file, index) => ({ in: file, out: String(index) })),
    outdir: 'out',
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2020',
    charset: 'utf8',
    logLevel: 'silent',
    tsconfigRaw: {},
    minify: options.minify,
  });
  const texts: string[] = [];
  for (const output of result.outputFiles) texts[Number(/(\d+)\.js$/.exec(output.path)?.[1])] = output.text;
  return texts;
}

/** The bootstrap bundle: the global object, then the core classes; plain scripts without part markers. */
export async function compileCore(options: CompileOptions = {}): Promise<string> {
  const files = coreClasses.map((classpath) => join(source, `${classpath.replaceAll('.', '/')}.ts`));
  return (await compileScripts([join(source, 'Vanto.ts'), ...files.filter(existsSync)], options)).join('');
}

/** The text that answers a logical path, compiled now from its source file; null when there is none. */
export async function compileFile(logicalPath: string): Promise<string | null> {
  if (logicalPath === 'vanto-templates-core.js') return compileCore();
  const entry = listSources().find((candidate) => candidate.logicalPath === logicalPath);
  if (!entry) return null;
  return (await compileScripts([entry.file]))[0];
}
