import { firstPage, firstPageBundles, firstPageTemplates } from '../src/start/FirstPage';
import {
  type BundledFile,
  type CompiledFile,
  type CompileOptions,
  compileFiles,
  listInputs,
  readDefinitions,
  runCore,
} from './compile';
import { writeSheets } from './sheets';

/** The files named and all that their classes name, in the texts of `written` where it has one. */
async function collect(
  files: BundledFile[],
  roots: string[],
  options: CompileOptions,
  written = new Map<string, string>(),
): Promise<CompiledFile[]> {
  const framework = await runCore();
  const wanted = new Set(roots);
  const collected = new Map<string, CompiledFile>();
  const isMissing = ({ logicalPath }: BundledFile): boolean => wanted.has(logicalPath) && !collected.has(logicalPath);
  while (files.some(isMissing)) {
    for (const file of await compileFiles(files.filter(isMissing), options)) {
      const text = written.get(file.logicalPath) ?? file.text;
      collected.set(file.logicalPath, { ...file, text });
      if (file.kind === '.json') continue;
      for (const [, logicalPath] of readDefinitions(framework, text, file.logicalPath).needed) wanted.add(logicalPath);
    }
  }
  const unknown = roots.filter((logicalPath) => !collected.has(logicalPath));
  if (unknown.length > 0) throw new Error(`The first page names files that do not exist: ${unknown.join(', ')}`);
  // Files of one kind compress better side by side
  const placeOf = ({ kind, logicalPath }: CompiledFile): string => `${kind} ${logicalPath}`;
  return [...collected.values()].sort((one, other) => (placeOf(one) < placeOf(other) ? -1 : 1));
}

/** Whether a file is for later: a template that the first page doesn't show, or a class that holds an npm package. */
function isForLater({ file, kind, logicalPath }: CompiledFile, options: CompileOptions): boolean {
  if (kind === '.ts') return listInputs(file, options).some((input) => input.includes('node_modules'));
  if (kind === '.json' || logicalPath.startsWith('vanto/')) return false;
  return !firstPageTemplates.some((beginning) => logicalPath.startsWith(beginning));
}

/** The call that hands files to the framework. */
function addFiles(entries: string[], bundles: string[]): string {
  return `vanto.core.DownloadMgr.addFiles({\n${entries.join(',\n')}\n},${JSON.stringify(bundles)});\n`;
}

/** Has browsers compile all functions of a script beside the download, and not one by one when they are called. */
export const parseAhead = '//# allFunctionsCalledOnLoad\n';

/**
 * The script that brings the first page's files, classes as functions: the browser parses them while they arrive.
 */
export async function packFirstPage(bundles: Map<string, BundledFile[]>, options: CompileOptions): Promise<string> {
  const whole = new Set(firstPageBundles.flatMap((path) => bundles.get(path) ?? []).map((file) => file.logicalPath));
  const all = [...bundles.values()].flat();
  const roots = [...firstPage, ...whole];
  const written = options.minify ? await writeSheets(await collect(all, roots, options)) : undefined;
  const entries: string[] = [];
  const sheets: string[] = [];
  const definitions: string[] = [];
  const files = await collect(all, roots, options, written);
  // Sheets that are not written ahead bring the theme and their libraries
  const late = written ? files.filter((file) => isForLater(file, options)).map(({ logicalPath }) => logicalPath) : [];
  if (late.length > 0) throw new Error(`These must not come with the first page (FirstPage.ts): ${late.join(', ')}`);
  for (const file of files) {
    const { logicalPath, text } = file;
    const isData = !('call' in file) || file.call === 'resourcesDefinition';
    // Texts that exist in one language only need no search for another
    if (isData && logicalPath.endsWith('.js') && !whole.has(logicalPath)) {
      definitions.push(text);
      continue;
    }
    const list = written?.has(logicalPath) ? sheets : entries;
    list.push(`${JSON.stringify(logicalPath)}:${isData ? JSON.stringify(text) : `(function(){${text}\n})`}`);
  }
  // A program that embeds the application says so before the start, and gets other styles from their bundles
  const addSheets = `if(!globalThis.kormex?.additionalFlow)${addFiles(sheets, [])}`;
  const standalone = `document.addEventListener("deviceready",()=>{${addSheets}},{capture:true,once:true});\n`;
  return parseAhead + addFiles(entries, firstPageBundles) + standalone + definitions.join('');
}
