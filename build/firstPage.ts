import { firstPage, firstPageBundles } from '../src/start/FirstPage';
import type { LoaderType } from '../types/definitions';
import { type BundledFile, type CompiledFile, type CompileOptions, compileFiles, runCore } from './compile';

/** The wanted files with all that their classes name. */
async function collect(files: BundledFile[], roots: string[], options: CompileOptions): Promise<CompiledFile[]> {
  const { Vanto, vanto } = await runCore();
  const { Cache, ClassMgr } = vanto.core;
  const wanted = new Set(roots);
  // Definitions say what they need, and nothing is built
  ClassMgr.loadClassDependencies = (_classpath, dependencies) => {
    for (const [type, classpaths] of Object.entries(dependencies ?? {})) {
      const extension = Cache.EXTENSION_MAP[type as LoaderType];
      for (const classpath of classpaths) wanted.add(ClassMgr.getBaseLogicalPath(classpath) + extension);
    }
    return undefined;
  };
  const collected = new Map<string, CompiledFile>();
  const isMissing = ({ logicalPath }: BundledFile): boolean => wanted.has(logicalPath) && !collected.has(logicalPath);
  while (files.some(isMissing)) {
    for (const file of await compileFiles(files.filter(isMissing), options)) {
      collected.set(file.logicalPath, file);
      if (file.kind !== '.json') Vanto.eval(file.text, file.logicalPath);
    }
  }
  const unknown = roots.filter((logicalPath) => !collected.has(logicalPath));
  if (unknown.length > 0) throw new Error(`The first page names files that do not exist: ${unknown.join(', ')}`);
  return [...collected.values()].sort((one, other) => (one.logicalPath < other.logicalPath ? -1 : 1));
}

/**
 * The script that hands the first page's files to the framework, classes as functions: the browser parses them while
 * they arrive.
 */
export async function packFirstPage(bundles: Map<string, BundledFile[]>, options: CompileOptions): Promise<string> {
  const whole = new Set(firstPageBundles.flatMap((path) => bundles.get(path) ?? []).map((file) => file.logicalPath));
  const entries: string[] = [];
  const definitions: string[] = [];
  for (const file of await collect([...bundles.values()].flat(), [...firstPage, ...whole], options)) {
    const { logicalPath, text } = file;
    const isData = !('call' in file) || file.call === 'resourcesDefinition';
    // Texts that exist in one language only need no search for another
    if (isData && logicalPath.endsWith('.js') && !whole.has(logicalPath)) definitions.push(text);
    else entries.push(`${JSON.stringify(logicalPath)}:${isData ? JSON.stringify(text) : `(function(){${text}\n})`}`);
  }
  const call = `vanto.core.DownloadMgr.addFiles({\n${entries.join(',\n')}\n},${JSON.stringify(firstPageBundles)});\n`;
  return call + definitions.join('');
}
