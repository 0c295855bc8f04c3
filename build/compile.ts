import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { coreClasses } from './core';
import { kinds, source } from './registry';
import { compileTemplates } from './templates';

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
    define: { 'import.meta.url': 'location.href' },
    minify: options.minify,
  });
  const texts: string[] = [];
  for (const output of result.outputFiles) texts[Number(/(\d+)\.js$/.exec(output.path)?.[1])] = output.text;
  return texts;
}

/** The files of the bootstrap bundle: the global object, then the core classes. */
export function coreFiles(): string[] {
  const files = coreClasses.map((classpath) => join(source, `${classpath.replaceAll('.', '/')}.ts`));
  return [join(source, 'Vanto.ts'), ...files.filter(existsSync)];
}

/** The bootstrap bundle: plain scripts without part markers. */
export async function compileCore(options: CompileOptions = {}): Promise<string> {
  return (await compileScripts(coreFiles(), options)).join('');
}

/**
 * The text that answers a logical path, compiled now from its source file; null when there is none. A style sheet that
 * macro libraries extend answers under the file name of a library too.
 */
export async function compileFile(logicalPath: string): Promise<string | null> {
  if (logicalPath === 'vanto-templates-core.js') return compileCore();
  let file = join(source, logicalPath.replace(/\.js$/, '.ts'));
  if (!existsSync(file)) file = file.replace(/\.cml$/, '.tpl.css');
  if (!file.startsWith(source) || !kinds.some((kind) => file.endsWith(kind)) || !existsSync(file)) return null;
  const compile = file.endsWith('.ts') ? compileScripts : compileTemplates;
  return (await compile([file]))[0];
}
