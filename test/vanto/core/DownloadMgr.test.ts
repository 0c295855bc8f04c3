/*
 * Tests how logical paths are turned into URLs, and how files are downloaded, unpacked from
 * multipart bundles, kept and handed to callbacks. All tests share one started framework, so URL
 * maps and loaded files stay for later tests; path prefixes such as `once`, `form` or `gone` keep
 * the tests apart. `serve` sets the response for a prefix, `loadFiles` requests paths below it and
 * collects what the callbacks find, and `listRequests` shows how many downloads were really made.
 * `takeErrors` yields the logged errors, which are part of the expected behaviour.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { downloadMap } from '#start/DownloadMap';
import { startFramework, takeErrors } from '#test/framework';
import type { FileReadyEvent } from '#vanto/core/FileReadyEvent';
import { createBundle, listRequests, serve } from './bundles';

beforeAll(() => startFramework());

/**
 * Requests several files at once. Returns what each callback found, in the order of the callbacks: the content of the
 * file, with ", failed" after a failed download.
 */
function loadFiles(...logicalPaths: string[]): Promise<string[]> {
  const { DownloadMgr } = vanto.core;
  const results: string[] = [];
  return new Promise((resolve) => {
    for (const path of logicalPaths) {
      // The content is read while the callback runs. A path without content appears as "null" in
      // the result, because the template string converts the value.
      const fn = (event: FileReadyEvent): void => {
        results.push(`${DownloadMgr.getFileContent(path)}${event.downloadFailed ? ', failed' : ''}`);
        // Callbacks are counted, not distinct paths. A path that is given twice must therefore
        // call back twice, or the promise stays pending and the test times out.
        if (results.length === logicalPaths.length) resolve(results);
      };
      DownloadMgr.loadFile(path, { fn, scope: DownloadMgr });
    }
  });
}

test('the download map of the application assigns files to their bundles', () => {
  const { DownloadMgr } = vanto.core;
  DownloadMgr.updateUrlMap(downloadMap);
  // A path without a suitable entry keeps its own address: `vanto/utils/css/Foo.js` is in a
  // bundle, but `vanto/utils/css/sub/Foo.js` is one level too deep and stays as it is.
  // `constructor/Foo.js` ensures that a property which every object inherits is not taken for an
  // entry of the map. `modules` alone is only a folder of other paths and also stays unchanged.
  const addresses = {
    'vanto/utils/Dom.js': 'vt-utils.js',
    'vanto/utils/css/Effects.js': 'modules/kormex-pages.js',
    'vanto/utils/css/Foo.js': 'vt-dep.js',
    'vanto/utils/css/sub/Foo.js': 'vanto/utils/css/sub/Foo.js',
    'vanto/DomEvent/Sub.js': 'vt-utils.js',
    'vanto/resources/DateRes_fr_FR.js': 'vt-resources.js',
    'vanto/resources/DateRes_fr.js': 'vt-resources.js',
    'vanto/resources/sub/Foo.js': 'vanto/resources/sub/Foo.js',
    'modules/kormex/css/UIFixes.tpl.css': 'modules/kormex-modules.js',
    'modules/kormex/css/Foo.tpl.css': 'modules/kormex-core.js',
    'modules/kormex/css/base/X.tpl.css': 'modules/kormex-css.js',
    'modules/kormex/js/lib/X.js': 'modules/application.js',
    'modules/kormex/js/lib/sub/X.js': 'modules/kormex/js/lib/sub/X.js',
    'modules/kormex/js/AppCtrl.js': 'modules/kormex-core.js',
    'modules/kormex/templates/pages/Search.tpl': 'modules/kormex-pages.js',
    'modules/Foo.js': 'modules/kormex-dep.js',
    'other/Foo.js': 'other/Foo.js',
    'constructor/Foo.js': 'constructor/Foo.js',
    modules: 'modules',
  };
  for (const [path, file] of Object.entries(addresses)) expect(DownloadMgr.resolveURL(path)).toBe(`/source/${file}`);
  // A full URL is returned as it is, although its end looks like a mapped path. With `true` as
  // second argument the bundle is ignored, but the root `/source/` is still put in front.
  expect(DownloadMgr.resolveURL('https://elsewhere/vanto/utils/Dom.js')).toBe('https://elsewhere/vanto/utils/Dom.js');
  expect(DownloadMgr.resolveURL('vanto/utils/Dom.js', true)).toBe('/source/vanto/utils/Dom.js');
  // The arguments are the beginnings of bundle addresses. The order of the result does not follow
  // them: `/vt-r` comes first here, but its bundle comes last.
  expect(DownloadMgr.getPackages(['/vt-r', '/modules/kormex-h'])).toEqual([
    '/modules/kormex-hotel.js',
    '/vt-resources.js',
  ]);
});

test('maps can be extended and can contain functions', () => {
  const { DownloadMgr } = vanto.core;
  DownloadMgr.updateUrlMap({ grown: { One: 'one.js', sub: { '*': (path: string) => `by-${path}` } } });
  // The second map must be merged into the first at each level. If it replaced `grown` or `sub`,
  // the entries `One` and `*` from the call before would be lost. `*` covers files directly in a
  // folder, `**` also those further down.
  DownloadMgr.updateUrlMap({ grown: { Two: 'two.js', sub: { '**': { fn: () => 'deep.js', scope: DownloadMgr } } } });
  DownloadMgr.updateRootMap({ grown: { Two: 'https://elsewhere/', '*': () => '/root/' } });
  const addresses = ['grown/One.js', 'grown/Two.js', 'grown/sub/A.js', 'grown/sub/more/A.js'].map((path) =>
    DownloadMgr.resolveURL(path),
  );
  expect(addresses).toEqual(['/root/one.js', 'https://elsewhere/two.js', '/root/by-grown/sub/A.js', '/root/deep.js']);
});

test('a URL gets a timestamp on request, or always if this was enabled for it', () => {
  vi.spyOn(Date, 'now').mockReturnValue(77);
  const { DownloadMgr } = vanto.core;
  expect(DownloadMgr.getURLWithTimestamp('/a')).toBe('/a');
  expect(DownloadMgr.getURLWithTimestamp('/a', true)).toBe('/a?timestamp=77');
  // The setting belongs to the exact URL with its query. As this one already has a `?`, the
  // timestamp is joined with `&`.
  DownloadMgr.enableURLTimestamp('/a?b=1');
  expect(DownloadMgr.getURLWithTimestamp('/a?b=1')).toBe('/a?b=1&timestamp=77');
  DownloadMgr.enableURLTimestamp('/a?b=1', false);
  expect(DownloadMgr.getURLWithTimestamp('/a?b=1')).toBe('/a?b=1');
  vi.restoreAllMocks();
});

test('a bundle is downloaded once for all files in it', async () => {
  serve('once', createBundle({ 'once/A.js': 'text\nof A', 'once/B.js': 'B', 'once/C.js': '' }));
  // A file that its bundle lacks has the content null, but the download itself did not fail, so ",
  // failed" is absent. The gap is only logged.
  expect(await loadFiles('once/A.js', 'once/Missing.js', 'once/A.js')).toEqual(['text\nof A', 'null', 'text\nof A']);
  expect(takeErrors()).toEqual([
    expect.stringMatching(/^The expected logical path once\/Missing.js was not found in multipart .*once/),
  ]);
  const results: unknown[] = [];
  for (const path of ['once/B.js', 'once/C.js', 'once/Missing.js', 'once/Other.js']) {
    const fn = (event: FileReadyEvent): void => {
      results.push(vanto.core.DownloadMgr.getFileContent(path), event.downloadFailed);
    };
    // The bundle is there by now, so the callbacks run before `loadFile` returns, and the results
    // can be compared without waiting. `once/Missing.js` was requested before the bundle arrived
    // and is known to be null; `once/Other.js` is asked for the first time and is reported as a
    // failed download.
    vanto.core.DownloadMgr.loadFile(path, { fn, scope: vanto.core.DownloadMgr });
  }
  expect(results).toEqual(['B', undefined, '', undefined, null, undefined, null, true]);
  expect(await listRequests('once')).toHaveLength(1);

  // With `true`, the next download of the file gets a timestamp in its URL, as the second request
  // shows.
  vanto.core.DownloadMgr.clearFile('once/A.js', true);
  expect(await loadFiles('once/A.js')).toEqual(['text\nof A']);
  expect(await listRequests('once')).toEqual([expect.any(String), expect.stringMatching(/&timestamp=\d+$/)]);
});

// Each row has a description, the text of the bundle, the expected content and patterns for the
// logged errors. Where the marker is indented or follows other code, the text is no bundle and
// becomes the content of the file as a whole. A blank after a path spoils only that part, here
// part 2, so `form/A.js` is not found.
test.each([
  ['a comment before the marker', '/* head */ \n\n//***MULTI-PART\n//-\n//LOGICAL-PATH:form/A.js\n//-\nA', 'A', []],
  [
    'CR LF',
    '//***MULTI-PART\r\n//-\r\n//LOGICAL-PATH:form/A.js\r\n//-\r\na\r\nb\r\n//-\r\n//LOGICAL-PATH:form/B.js\r\n//-\r\n',
    'a\r\nb',
    [],
  ],
  ['an indented marker', ' //***MULTI-PART\n//-\n//LOGICAL-PATH:form/A.js\n//-\nA', /^ \/\/\*/, []],
  ['a second comment', '/* a */ b /* c */\n//***MULTI-PART\n//-\n//LOGICAL-PATH:form/A.js\n//-\nA', /^\/\* a/, []],
  [
    'a blank after the path',
    '//***MULTI-PART\n//-\n//LOGICAL-PATH:form/B.js\n//-\nB\n//-\n//LOGICAL-PATH:form/A.js \n//-\nA',
    'null, failed',
    [/^Error in multipart structure of .*, part 2$/, /^The expected logical path form\/A.js was not found/],
  ],
  ['a path without text', '//***MULTI-PART\n//-\n//LOGICAL-PATH:form/A.js', 'null, failed', [/, part 1$/, /not found/]],
])('loads the right content from a bundle with %s, or logs why it cannot', async (_name, text, content, errors) => {
  // All rows use the same path. Without this call, a row would get the content that the previous
  // row has loaded.
  vanto.core.DownloadMgr.clearFile('form/A.js');
  serve('form', text);
  const expected = typeof content === 'string' ? content : expect.stringMatching(content);
  expect(await loadFiles('form/A.js')).toEqual([expected]);
  expect(takeErrors()).toEqual(errors.map((error) => expect.stringMatching(error)));
});

test('a file that is not a bundle can be loaded for one path only', async () => {
  serve('plain', 'whole text');
  expect(await loadFiles('plain/A.js')).toEqual(['whole text']);
  vanto.core.DownloadMgr.clearFile('plain/A.js');
  // With two paths waiting, nothing tells which of them the plain text belongs to, so both fail.
  // The error is logged once for the download, not once for each path.
  expect(await loadFiles('plain/A.js', 'plain/B.js')).toEqual(['null, failed', 'null, failed']);
  expect(takeErrors()).toEqual([expect.stringMatching(/^The expected multipart structure was not found in .*plain/)]);
});

test('a failed download calls back all callers, including those that request a file during the callbacks', async () => {
  serve('gone', 'not found', '&status=404');
  const late = new Promise((resolve) => {
    const loadAgain = (): void => {
      loadFiles('gone/A.js', 'gone/Late.js').then(resolve);
    };
    // `loadFile` is called directly because `loadAgain` must run in the middle of the callbacks.
    // The continuation of a promise from `loadFiles` would run too late for that.
    vanto.core.DownloadMgr.loadFile('gone/A.js', { fn: loadAgain, scope: vanto.core.DownloadMgr });
  });
  expect(await loadFiles('gone/B.js')).toEqual(['null, failed']);
  // `gone/A.js` has already been reported as failed and now simply has no content, while
  // `gone/Late.js` is new and gets its own failure. Neither starts another download.
  expect(await late).toEqual(['null', 'null, failed']);
  expect(await listRequests('gone')).toHaveLength(1);
});

test('loads the source of a template', async () => {
  serve('sources', createBundle({ 'sources/Page.tpl': '{Template}' }));
  const load = (classpath: string): Promise<unknown> =>
    new Promise((resolve) => vanto.core.DownloadMgr.loadTplFileContent(classpath, resolve));
  expect(await load('sources.Page')).toEqual({ content: '{Template}' });
  expect(await load('sources.Other')).toEqual({ content: null, downloadFailed: true });
});

test('files added by a script of the page are not downloaded, and neither are files that their bundle lacks', async () => {
  const { DownloadMgr } = vanto.core;
  const define = (): void => {
    Vanto.classDefinition({ $classpath: 'brought.Widget', $dependencies: ['brought.Part'] } as never);
  };
  const text = "Vanto.classDefinition({ $classpath: 'brought.Part' })";
  DownloadMgr.updateUrlMap({ brought: { '**': 'brought.js' } });
  // A preloaded file can be a function or source text. The second argument names the bundles that
  // count as loaded, so `brought/Other.js`, which is mapped to `brought.js`, fails without an
  // error in the log.
  DownloadMgr.addPreloadedFiles({ 'brought/Widget.js': define, 'brought/Part.js': text }, ['brought.js']);
  const oncomplete = vi.fn();
  Vanto.load({ classes: ['brought.Widget'], oncomplete });
  // Nothing is awaited before this check: the class and its dependency, which exists only as text,
  // must both be ready when `Vanto.load` returns.
  expect(oncomplete).toHaveBeenCalledOnce();
  expect(await loadFiles('brought/Other.js', 'brought/Part.js')).toEqual(['null, failed', text]);
  expect(takeErrors()).toEqual([]);
});
