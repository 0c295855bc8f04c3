import type { IORequest } from '../src/vanto/core/IORequest';
import { loadFramework, readDefinitions } from './compile';
import { coreClasses } from './core';
import type { SourceFile } from './registry';

/**
 * Whether a class needs no file in the package. This is the case for classes in the bootstrap bundle, and for the texts
 * that the application defines at run time.
 */
const isAvailableWithoutDownload = (classpath: string): boolean =>
  coreClasses.includes(classpath) || classpath.endsWith('.Res');

/**
 * Finds classes that a page could not load from the package. Reads the download map and the bundles with the
 * framework's own loaders. Each class must be in the package, define the class path of its file, and depend only on
 * classes that are available, too.
 */
export async function findBundleFaults(
  files: Map<string, string | Buffer>,
  classes: Pick<SourceFile, 'classpath' | 'logicalPath'>[],
): Promise<string[]> {
  const framework = await loadFramework();
  const { Vanto } = framework;
  const { DownloadMgr, IO, Log } = framework.vanto.core;
  const faults: string[] = [];

  for (const [index, classpath] of coreClasses.entries()) {
    for (const neededClasspath of Vanto.$classDefinitions[classpath]?.$dependencies ?? []) {
      if (!coreClasses.slice(0, index).includes(neededClasspath))
        faults.push(`${classpath} is built before its dependency ${neededClasspath}`);
    }
  }

  Log.resetLoggingLevels();
  Vanto.eval(String(files.get('kormex-statics.js')));
  IO.asyncRequest = ({ url, callback }: IORequest) => {
    callback?.fn.call(callback.scope, { status: files.has(url) ? 200 : 404, responseText: String(files.get(url)) });
    return 0;
  };
  const download = (logicalPath: string): string | null => {
    DownloadMgr.loadFile(logicalPath, { fn: Vanto.empty, scope: DownloadMgr });
    return DownloadMgr.getFileContent(logicalPath);
  };
  const formatMissingFile = (logicalPath: string): string =>
    `${logicalPath} is missing from ${DownloadMgr.resolveURL(logicalPath)}`;

  for (const { classpath, logicalPath } of classes) {
    if (coreClasses.includes(classpath)) continue;
    const text = download(logicalPath);
    if (!text) {
      faults.push(formatMissingFile(logicalPath));
      continue;
    }
    const definitions = readDefinitions(framework, text, logicalPath);
    // Ignore the locale in the class path, because the resource files of all locales define the same class.
    const expectedClasspath = classpath.replace(/_[a-z]{2}(_[A-Z]{2})?$/, '');
    if (!definitions.defined.includes(expectedClasspath))
      faults.push(`${logicalPath} does not define ${expectedClasspath}`);
    for (const [neededClasspath, path] of definitions.needed) {
      if (isAvailableWithoutDownload(neededClasspath) || download(path)) continue;
      faults.push(`${formatMissingFile(path)}, but ${logicalPath} depends on it`);
    }
  }
  return faults;
}
