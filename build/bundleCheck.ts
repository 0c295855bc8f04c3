import type { IORequest } from '../src/vanto/core/IORequest';
import { readDefinitions, runCore } from './compile';
import { coreClasses } from './core';
import type { SourceFile } from './registry';

/** Classes that need no file: those of the bootstrap bundle, and the texts that the application defines as it runs. */
const isAtHand = (classpath: string): boolean => coreClasses.includes(classpath) || classpath.endsWith('.Res');

/**
 * What a page would miss in the package: its download map and bundles are read by the framework's own loaders, and
 * every class must come, define the class path of its file, and name only classes that come too.
 */
export async function findBundleFaults(
  files: Map<string, string | Buffer>,
  classes: Pick<SourceFile, 'classpath' | 'logicalPath'>[],
): Promise<string[]> {
  const framework = await runCore();
  const { Vanto } = framework;
  const { DownloadMgr, IO, Log } = framework.vanto.core;
  const faults: string[] = [];

  for (const [index, classpath] of coreClasses.entries()) {
    for (const needed of Vanto.$classDefinitions[classpath]?.$dependencies ?? []) {
      if (!coreClasses.slice(0, index).includes(needed)) faults.push(`${classpath} is built before ${needed}`);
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
  const describeLack = (logicalPath: string): string =>
    `${logicalPath} is not in ${DownloadMgr.resolveURL(logicalPath)}`;

  for (const { classpath, logicalPath } of classes) {
    if (coreClasses.includes(classpath)) continue;
    const text = download(logicalPath);
    if (!text) {
      faults.push(describeLack(logicalPath));
      continue;
    }
    const definitions = readDefinitions(framework, text, logicalPath);
    // The files of all locales define one class
    const expected = classpath.replace(/_[a-z]{2}(_[A-Z]{2})?$/, '');
    if (!definitions.defined.includes(expected)) faults.push(`${logicalPath} does not define ${expected}`);
    for (const [needed, path] of definitions.needed) {
      if (isAtHand(needed) || download(path)) continue;
      faults.push(`${describeLack(path)}, and ${logicalPath} needs it`);
    }
  }
  return faults;
}
