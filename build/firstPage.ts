import { firstPage, firstPageBundles, firstPageTemplates } from '../src/start/FirstPage';
import {
  type BundledFile,
  type CompiledFile,
  type CompileOptions,
  compileFiles,
  listScriptInputs,
  loadFramework,
  readDefinitions,
} from './compile';
import { renderSheets } from './sheets';

/**
 * Compiles the files whose logical paths are in `roots`, and all files that their classes depend on. If
 * `renderedSheets` contains a text for a file, uses this text instead of the compiled one.
 */
async function compileWithDependencies(
  files: BundledFile[],
  roots: string[],
  options: CompileOptions,
  renderedSheets = new Map<string, string>(),
): Promise<CompiledFile[]> {
  const framework = await loadFramework();
  const requiredPaths = new Set(roots);
  const collected = new Map<string, CompiledFile>();
  const isMissing = ({ logicalPath }: BundledFile): boolean =>
    requiredPaths.has(logicalPath) && !collected.has(logicalPath);
  while (files.some(isMissing)) {
    for (const file of await compileFiles(files.filter(isMissing), options)) {
      const text = renderedSheets.get(file.logicalPath) ?? file.text;
      collected.set(file.logicalPath, { ...file, text });
      if (file.kind === '.json') continue;
      for (const [, logicalPath] of readDefinitions(framework, text, file.logicalPath).needed)
        requiredPaths.add(logicalPath);
    }
  }
  const unknownPaths = roots.filter((logicalPath) => !collected.has(logicalPath));
  if (unknownPaths.length > 0) throw new Error(`The first page lists missing files: ${unknownPaths.join(', ')}`);
  // Files of the same kind compress better next to each other.
  const getSortKey = ({ kind, logicalPath }: CompiledFile): string => `${kind} ${logicalPath}`;
  return [...collected.values()].sort((one, other) => (getSortKey(one) < getSortKey(other) ? -1 : 1));
}

/**
 * Whether a file must not be loaded with the first page. This applies to the application's templates and style sheets
 * that `firstPageTemplates` doesn't list, and to classes that contain an npm package.
 */
function isLoadedLater({ file, kind, logicalPath }: CompiledFile, options: CompileOptions): boolean {
  if (kind === '.ts') return listScriptInputs(file, options).some((input) => input.includes('node_modules'));
  if (kind === '.json' || logicalPath.startsWith('vanto/')) return false;
  return !firstPageTemplates.some((beginning) => logicalPath.startsWith(beginning));
}

/** Returns a script that passes files to the framework and marks the given bundles as loaded. */
function generateAddFilesCall(entries: string[], bundles: string[]): string {
  return `vanto.core.DownloadMgr.addPreloadedFiles({\n${entries.join(',\n')}\n},${JSON.stringify(bundles)});\n`;
}

/**
 * A comment that asks the browser to compile all functions of a script during the download, instead of one by one when
 * they are called.
 */
export const eagerCompileComment = '//# allFunctionsCalledOnLoad\n';

/**
 * Creates the script that contains the files of the first page. Classes are included as functions instead of strings,
 * so that the browser parses them during the download.
 */
export async function packFirstPage(bundles: Map<string, BundledFile[]>, options: CompileOptions): Promise<string> {
  const completeBundlePaths = new Set(
    firstPageBundles.flatMap((path) => bundles.get(path) ?? []).map((file) => file.logicalPath),
  );
  const allFiles = [...bundles.values()].flat();
  const roots = [...firstPage, ...completeBundlePaths];
  const renderedSheets = options.minify
    ? await renderSheets(await compileWithDependencies(allFiles, roots, options))
    : undefined;
  const entries: string[] = [];
  const sheets: string[] = [];
  const definitions: string[] = [];
  const files = await compileWithDependencies(allFiles, roots, options, renderedSheets);
  // Check that no file is included that should be loaded later. Skip this check if the style sheets were not rendered
  // in advance, because the files that they are rendered from are then included, too.
  const unexpectedPaths = renderedSheets
    ? files.filter((file) => isLoadedLater(file, options)).map(({ logicalPath }) => logicalPath)
    : [];
  if (unexpectedPaths.length > 0)
    throw new Error(`The first page must not load these files (FirstPage.ts): ${unexpectedPaths.join(', ')}`);
  for (const file of files) {
    const { logicalPath, text } = file;
    const isData = !('call' in file) || file.call === 'resourcesDefinition';
    // Define texts that exist in only one language as soon as the script runs. For other texts, the framework has to
    // choose the language first.
    if (isData && logicalPath.endsWith('.js') && !completeBundlePaths.has(logicalPath)) {
      definitions.push(text);
      continue;
    }
    const list = renderedSheets?.has(logicalPath) ? sheets : entries;
    list.push(`${JSON.stringify(logicalPath)}:${isData ? JSON.stringify(text) : `(function(){${text}\n})`}`);
  }
  // Add the rendered style sheets only if the application runs on its own. If another program embeds it,
  // `additionalFlow` is set before the start, and the style sheets are loaded from their bundles.
  const addSheetsScript = `if(!globalThis.kormex?.additionalFlow)${generateAddFilesCall(sheets, [])}`;
  const standaloneScript = `document.addEventListener("deviceready",()=>{${addSheetsScript}},{capture:true,once:true});\n`;
  return (
    eagerCompileComment + generateAddFilesCall(entries, firstPageBundles) + standaloneScript + definitions.join('')
  );
}
