import { readFileSync } from 'node:fs';
import { transform } from 'esbuild';
import { type CompiledFile, runCore } from './compile';
import { listSources } from './registry';

/** Style sheets whose macros others inherit. */
function listParents(): Set<string | undefined> {
  const sheets = listSources().filter(({ kind }) => kind === '.tpl.css' || kind === '.cml');
  return new Set(sheets.map(({ file }) => /\$extends: "(.+?)"/.exec(readFileSync(file, 'utf8'))?.[1]));
}

/**
 * Runs style sheets now and gives, by logical path, classes that hold nothing but the text. Left out are those whose
 * text depends on the phone. `files` are the sheets with all that they need.
 */
export async function writeSheets(files: CompiledFile[]): Promise<Map<string, string>> {
  const scope = await runCore();
  const { Vanto, vanto } = scope;
  const { DownloadMgr, Log } = vanto.core;
  for (const { logicalPath, text } of files) DownloadMgr.loadFileContent(logicalPath, text);
  const parents = listParents();
  const sheets = files.flatMap((file) =>
    file.kind === '.tpl.css' && file.logicalPath.endsWith(file.kind) && !parents.has(file.classpath) ? [file] : [],
  );
  Vanto.load({ css: sheets.map(({ classpath }) => classpath), classes: ['vanto.templates.CSSCtxt'] });

  let hasFailed = false;
  Log.log = (_classpath, level) => {
    hasFailed ||= level === Log.LEVEL_ERROR;
  };
  const standalone = { kormex: { appCtrl: { getIsOutlookContext: () => false } }, JSONData: { devMode: false } };
  Object.assign(scope, standalone);
  Object.defineProperty(vanto.core, 'Browser', {
    get() {
      throw new Error('There is no phone yet');
    },
  });

  const written = new Map<string, string>();
  for (const { classpath, logicalPath } of sheets) {
    hasFailed = false;
    const context = new vanto.templates.CSSCtxt();
    context.initTemplate({ classpath });
    const text = context.getText();
    if (hasFailed) continue;
    const { code } = await transform(text, { loader: 'css', minifyWhitespace: true });
    written.set(
      logicalPath,
      `Vanto.classDefinition({$classpath:"${classpath}",$extends:"vanto.templates.CSSTemplate",$prototype:{` +
        `$init(e){e.__$csslibs={};e.__$prefix=${context.doPrefixing()}},__$initTemplate(){return true},` +
        `macro_main(){this.__$write(${JSON.stringify(code)})}}});`,
    );
  }
  return written;
}
