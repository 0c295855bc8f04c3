import { type CompiledFile, runCore } from './compile';
import { minifySheet } from './minify';
import { listParents, listSources } from './registry';

/** What sheets may ask of the application when it runs by itself. */
const standalone = {
  kormex: { appCtrl: { getIsOutlookContext: () => false } },
  JSONData: { devMode: false },
};

/** A class that holds nothing but the text of a style sheet. */
function writeClass(classpath: string, isScoped: boolean, text: string): string {
  return (
    `Vanto.classDefinition({$classpath:"${classpath}",$extends:"vanto.templates.CSSTemplate",$prototype:{` +
    `$init(table){table.__$csslibs={};table.__$prefix=${isScoped}},__$initTemplate(){return true},` +
    `macro_main(){this.__$write(${JSON.stringify(text)})}}});`
  );
}

/**
 * Runs the style sheets among `files`, which hold all that these need, and gives classes with their texts by logical
 * path. A sheet whose text depends on the phone is left out, and so is one that others extend.
 */
export async function writeSheets(files: CompiledFile[]): Promise<Map<string, string>> {
  const scope = await runCore();
  const { Vanto, vanto } = scope;
  const { DownloadMgr, Log } = vanto.core;
  const parents = listParents(listSources().filter(({ kind }) => kind === '.tpl.css' || kind === '.cml'));
  const sheets = files.flatMap((file) =>
    file.kind === '.tpl.css' && file.logicalPath.endsWith(file.kind) && !parents.has(file.classpath) ? [file] : [],
  );
  for (const { logicalPath, text } of files) DownloadMgr.loadFileContent(logicalPath, text);
  Vanto.load({ css: sheets.map(({ classpath }) => classpath), classes: ['vanto.templates.CSSCtxt'] });

  let hasFailed = false;
  Log.log = (_classpath, level) => {
    hasFailed ||= level === Log.LEVEL_ERROR;
  };
  Object.assign(scope, standalone);
  Object.defineProperty(vanto.core, 'Browser', {
    get() {
      throw new Error('There is no browser yet');
    },
  });
  const written = new Map<string, string>();
  for (const { classpath, logicalPath } of sheets) {
    hasFailed = false;
    const context = new vanto.templates.CSSCtxt();
    context.initTemplate({ classpath });
    const text = context.getText();
    if (hasFailed) continue;
    written.set(logicalPath, writeClass(classpath, context.doPrefixing(), await minifySheet(text)));
  }
  return written;
}
