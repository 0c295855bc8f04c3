import { type CompiledFile, loadFramework } from './compile';
import { minifySheet } from './minify';
import { listParentClasspaths, listSources } from './registry';

/**
 * The global variables that style sheets may read, with the values that they have when no other program embeds the
 * application.
 */
const standaloneGlobals = {
  kormex: { appCtrl: { getIsOutlookContext: () => false } },
  JSONData: { devMode: false },
};

/** Creates the code of a class that contains only the finished text of a style sheet. */
function generateSheetClass(classpath: string, isScoped: boolean, text: string): string {
  return (
    `Vanto.classDefinition({$classpath:"${classpath}",$extends:"vanto.templates.CSSTemplate",$prototype:{` +
    `$init(table){table.__$csslibs={};table.__$prefix=${isScoped}},__$initTemplate(){return true},` +
    `macro_main(){this.__$write(${JSON.stringify(text)})}}});`
  );
}

/**
 * Renders the style sheets among `files` in advance. Returns classes that contain the resulting texts, by logical path.
 * `files` must include everything that the style sheets depend on. Omits style sheets that read properties of the
 * browser, and those that other files extend.
 */
export async function renderSheets(files: CompiledFile[]): Promise<Map<string, string>> {
  const scope = await loadFramework();
  const { Vanto, vanto } = scope;
  const { DownloadMgr, Log } = vanto.core;
  const parentClasspaths = listParentClasspaths(
    listSources().filter(({ kind }) => kind === '.tpl.css' || kind === '.cml'),
  );
  const sheets = files.flatMap((file) =>
    file.kind === '.tpl.css' && file.logicalPath.endsWith(file.kind) && !parentClasspaths.has(file.classpath)
      ? [file]
      : [],
  );
  for (const { logicalPath, text } of files) DownloadMgr.loadFileContent(logicalPath, text);
  Vanto.load({ css: sheets.map(({ classpath }) => classpath), classes: ['vanto.templates.CSSCtxt'] });

  let hasFailed = false;
  Log.log = (_classpath, level) => {
    hasFailed ||= level === Log.LEVEL_ERROR;
  };
  Object.assign(scope, standaloneGlobals);
  Object.defineProperty(vanto.core, 'Browser', {
    get() {
      throw new Error('A style sheet that depends on the browser cannot be rendered during the build');
    },
  });
  const sheetClasses = new Map<string, string>();
  for (const { classpath, logicalPath } of sheets) {
    hasFailed = false;
    const context = new vanto.templates.CSSCtxt();
    context.initTemplate({ classpath });
    const text = context.getText();
    if (hasFailed) continue;
    sheetClasses.set(logicalPath, generateSheetClass(classpath, context.doPrefixing(), await minifySheet(text)));
  }
  return sheetClasses;
}
