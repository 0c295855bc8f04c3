/*
 * Tests how `Vanto.load` finds, builds and reports classes, including dependencies, failures,
 * scripts of the page, unloading and compiled macro libraries. Files come either from a served
 * bundle, which takes a request, or from text stored in the download manager, which lets a load
 * finish inside the call. The framework is shared and remembers both built and failed classes, so
 * the classes that the tests define need distinct class paths. `takeErrors` empties the log, so a
 * test that causes errors has to call it before the next one checks the log.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import type { Callback, LoadDescription } from '#types/definitions';
import { createBundle, listRequests, serve } from './bundles';

beforeAll(() => startFramework());

function load(description: LoadDescription): Promise<'complete' | 'error'> {
  // The promise resolves with the outcome in both cases and never rejects, so a test can compare a
  // failure like any other value. Callbacks in the description are replaced.
  return new Promise((resolve) => {
    Vanto.load({ ...description, oncomplete: () => resolve('complete'), onerror: () => resolve('error') });
  });
}

/** Stores files in the download manager, as if they had been downloaded in a bundle. */
function store(files: Record<string, string>): void {
  for (const [path, text] of Object.entries(files)) vanto.core.DownloadMgr.loadFileContent(path, text);
}

function createClassSource(classpath: string, members = ''): string {
  // The members follow the class path, so a `$classpath` among them overrides it. The case with
  // another class path relies on this.
  return `Vanto.classDefinition({ $classpath: '${classpath}', ${members} });`;
}

function getClass<T>(classpath: string): T {
  return Vanto.getClassRef(classpath as string) as T;
}

test('loading a class also loads the classes, texts and templates that its definition refers to', async () => {
  // Each file is reached in a different way. `family.Base` is needed only by the parent class, the
  // name of the text file includes the locale, and the two templates differ in their file
  // extension.
  serve(
    'family',
    createBundle({
      'family/A.js': createClassSource(
        'family.A',
        `$extends: 'family.B', $implements: ['family.IShown'], $resources: { texts: 'family.Texts' },
         $templates: ['family.Page'], $texts: { note: 'family.Note' }, $prototype: { show: Vanto.empty }`,
      ),
      'family/B.js': createClassSource('family.B', "$dependencies: ['family.Base'], $prototype: { two: 2 }"),
      'family/Base.js': createClassSource('family.Base'),
      'family/IShown.js':
        "Vanto.interfaceDefinition({ $classpath: 'family.IShown', $interface: { show: 'Function' } });",
      'family/Texts_en_US.js':
        "Vanto.resourcesDefinition({ $classpath: 'family.Texts', $resources: { hello: 'Hi' } });",
      'family/Page.tpl': ` /* compiled */\n${createClassSource('family.Page')}`,
      'family/Note.tpl.txt': createClassSource('family.Note'),
    }),
  );
  expect(await load({ classes: ['family.A'] })).toBe('complete');
  const A = getClass<new () => Record<string, unknown>>('family.A');
  expect(new A()).toMatchObject({ two: 2, texts: { hello: 'Hi' }, note: getClass('family.Note') });
  expect(takeErrors()).toEqual([]);
  // All seven files come from one bundle, so a single request has to be enough.
  expect(await listRequests('family')).toHaveLength(1);

  const calls: string[] = [];
  // When all classes are already built, the callback runs before `load` returns. Callers can't
  // count on it being deferred.
  Vanto.load({ classes: ['family.A', 'family.Base'], oncomplete: { fn: () => calls.push('inside the call') } });
  expect(calls).toEqual(['inside the call']);
  expect(vanto.core.Cache.getFilename('family.Page')).toBe('family/Page.tpl');
  expect(vanto.core.Cache.getFilename('family.Unknown')).toBeUndefined();
});

// Each row holds the fault for the title, the name of the bundle, the members of each class by the
// last part of its path, and a pattern for the one expected error. In the circular case, A needs
// B, B needs C and C needs A; the error names the pair C and B.
test.each<[string, string, Record<string, string>, RegExp]>([
  [
    'a missing dependency',
    'bad1',
    { A: "$dependencies: ['bad1.B']" },
    /^Class definition for bad1.B cannot be loaded.$/,
  ],
  [
    'a circular dependency',
    'bad2',
    { A: "$dependencies: ['bad2.B']", B: "$dependencies: ['bad2.C']", C: "$dependencies: ['bad2.A']" },
    /^Class bad2.C and bad2.B have circular dependency$/,
  ],
  ['itself as a dependency', 'bad3', { A: "$dependencies: ['bad3.A']" }, /^Class bad3.A and bad3.A have circular/],
  ['a syntax error', 'bad4', { A: '}' }, /^Load of class bad4.A failed$/],
  [
    'a constructor that throws',
    'bad5',
    { A: '$singleton: true, $constructor: function () { missing(); }' },
    /^Load of class bad5.A failed$/,
  ],
  [
    'another class path',
    'bad6',
    { A: "$classpath: 'bad6.B'" },
    /^Error: the definition of class 'bad6.A' was not found in logical path 'bad6\/A.js'/,
  ],
  [
    'a singleton as parent',
    'bad7',
    { A: "$extends: 'bad7.B'", B: '$singleton: true' },
    /^Class bad7.A cannot extend singleton class bad7.B$/,
  ],
])('a class with %s fails for all callers that are waiting for it', async (_fault, name, classes, error) => {
  const files = Object.entries(classes).map(([part, text]) => [
    `${name}/${part}.js`,
    createClassSource(`${name}.${part}`, text),
  ]);
  serve(name, createBundle(Object.fromEntries(files)));
  // Both loads start before either has finished, so they wait for the same class. Each must be
  // told of the failure, but the error may be logged only once.
  const loads = [load({ classes: [`${name}.A`] }), load({ classes: ['vanto.core.IO', `${name}.A`] })];
  expect(await Promise.all(loads)).toEqual(['error', 'error']);
  expect(takeErrors()).toEqual([expect.stringMatching(error)]);
  // A failed class stays failed: a later load gets its error callback without another log entry.
  expect(await load({ classes: [`${name}.A`] })).toBe('error');
  expect(takeErrors()).toEqual([]);
});

test('an error callback with "override" suppresses the error log', async () => {
  const result = await new Promise((resolve) => {
    // Nothing is served for this class, so the load fails. `args` is what the callback receives,
    // and thus what the promise yields.
    Vanto.load({ classes: ['silent.A'], onerror: { fn: resolve, args: 'told', override: true } });
  });
  expect(result).toBe('told');
  expect(takeErrors()).toEqual([]);
});

test('callbacks of a load receive only their own arguments, and an exception in one is logged', async () => {
  await load({ classes: ['vanto.utils.Callback'] });
  const received: unknown[] = [];
  const scope = {};
  const note = (...args: unknown[]): unknown => received.push(...args);
  // A load without classes completes at once, so all three callbacks have run by the time their
  // records are checked.
  Vanto.load({ oncomplete: new vanto.utils.Callback({ fn: note, args: 'callback object', resIndex: -1 }) });
  Vanto.load({
    oncomplete: {
      fn(this: unknown, ...args: unknown[]) {
        received.push(this, ...args);
      },
      scope,
      args: 'mine',
    },
  });
  Vanto.load({
    oncomplete(this: unknown) {
      received.push(this);
      // The exception must end in the log. If it left `load`, the test would stop here.
      throw new Error('boom');
    },
  });
  // Any extra argument passed by the loader would show up as an additional entry. A callback
  // without a scope runs with `Vanto` as its `this`.
  expect(received).toEqual(['callback object', scope, 'mine', Vanto]);
  expect(takeErrors()).toEqual(['Error detected while executing synchronous callback on MultiLoader.']);
});

test('a class defined by a script of the page is built when its dependencies are loaded', async () => {
  serve('page', createBundle({ 'page/Needed.js': createClassSource('page.Needed') }));
  // The definition is evaluated immediately, but the class can't be built before its dependency
  // has arrived from the bundle.
  Vanto.eval(createClassSource('page.First', "$dependencies: ['page.Needed']"));
  expect(getClass('page.First')).toBeUndefined();
  expect(await load({ classes: ['page.First'] })).toBe('complete');
  Vanto.eval(createClassSource('page.Second', "$dependencies: ['page.Missing']"));
  // No caller has asked for `page.Second`, so there is no promise to await. The definition itself
  // starts the search for the dependency, and the test polls until the error appears.
  await expect.poll(() => takeErrors()).toEqual(['Class definition for page.Missing cannot be loaded.']);
  expect(await listRequests('page')).toHaveLength(1);
});

test('a script may define a class before the classes that it depends on', () => {
  // A needs B, and B extends C, which is defined last. All three have to be complete as soon as
  // the script has run.
  const inOrder = `${createClassSource('order.A', "$dependencies: ['order.B']")} ${createClassSource('order.B', "$extends: 'order.C'")}`;
  Vanto.eval(`${inOrder} ${createClassSource('order.C')}`);
  expect(getClass('order.A')).toBeDefined();
  // `order.Next` has no file of its own; it's defined further down in the file of the class that
  // needs it. It depends in turn on a class in another file.
  store({
    'order/Asked.js': `${createClassSource('order.Asked', "$dependencies: ['order.Next']")}
      ${createClassSource('order.Next', "$dependencies: ['order.File']")}`,
    'order/File.js': createClassSource('order.File'),
  });
  let isComplete = false;
  const oncomplete = (): void => {
    isComplete = true;
  };
  Vanto.load({ classes: ['order.Asked'], oncomplete });
  expect(isComplete).toBe(true);
  expect(takeErrors()).toEqual([]);
});

test.each([
  ['constructor', 'late1', '$constructor: function () { missing(); }'],
  ['onload hook', 'late2', '$onload() { missing(); }'],
])('a class defined by the page fails for waiting callers if its %s throws', async (_place, name, code) => {
  serve(name, createBundle({ [`${name}/Needed.js`]: createClassSource(`${name}.Needed`) }));
  // The dependency has yet to be downloaded, so the code of the class runs later, inside a
  // callback. The exception is therefore logged and doesn't reach the script.
  Vanto.eval(createClassSource(`${name}.Waiting`, `$singleton: true, $dependencies: ['${name}.Needed'], ${code}`));
  expect(await load({ classes: [`${name}.Waiting`] })).toBe('error');
  expect(takeErrors()).toEqual([expect.stringMatching(/^An error occurred while processing a callback/)]);
  // Without dependencies the class is built during the evaluation, so the exception reaches the
  // script. The class counts as failed all the same, as the load below shows.
  expect(() => Vanto.eval(createClassSource(`${name}.Ready`, `$singleton: true, ${code}`))).toThrow('missing');
  expect(await load({ classes: [`${name}.Ready`] })).toBe('error');
});

test('loading a class fails if the loader for its type is missing', async () => {
  const types = vanto.core.ClassMgr._classTypes as Record<string, string>;
  const path = types.TXT;
  types.TXT = 'vanto.core.NoClassLoader';
  expect(await load({ classes: ['vanto.core.IO'], txt: ['kind.Text'] })).toBe('error');
  // The table of loaders is shared by all tests, so the original path has to be put back.
  types.TXT = path;
  expect(takeErrors()).toEqual([
    'The class loader of type TXT needed to load class kind.Text is missing. Make sure it is packaged.',
  ]);
});

test.each([undefined, '', class {}])('%o instead of a class path fails each time', async (classpath) => {
  // An invalid path must fail the load both alone and after a valid class. Unlike a class that
  // failed before, it logs its error on every call.
  for (const list of [[classpath], ['vanto.core.IO', classpath]]) {
    expect(await load({ classes: list as string[] })).toBe('error');
    expect(takeErrors()).toEqual([Vanto.NULL_CLASSPATH]);
  }
});

test('an unloaded class is downloaded and built again', async () => {
  serve('again', createBundle({ 'again/A.js': createClassSource('again.A') }));
  await load({ classes: ['again.A'] });
  const first = getClass('again.A');
  vanto.core.ClassMgr.unloadClass('again.A', true);
  expect(getClass('again.A')).toBeUndefined();
  const second = load({ classes: ['again.A'] });
  // This call comes while the class is being loaded again. The load must still complete and yield
  // a new class.
  vanto.core.ClassMgr.unloadClass('again.A');
  expect(await second).toBe('complete');
  expect(getClass('again.A')).not.toBe(first);
  // The second request carries a timestamp, so its URL differs from the first.
  expect(await listRequests('again')).toEqual([expect.any(String), expect.stringMatching(/timestamp=/)]);
});

test('the source of a macro library is compiled, and once more in debug mode if the resulting class does not run', async () => {
  const compiler: string = 'vanto.templates.TmlClassGenerator';
  // The test defines its own compiler under this class path, so the path must still be free.
  expect(getClass(compiler)).toBeUndefined();
  Vanto.classDefinition({
    $classpath: compiler,
    $singleton: true,
    $prototype: {
      // The source text itself serves as the generated class and as its tree, so each file below
      // decides what happens when it's evaluated. Two special texts simulate a compiler that
      // throws and one that yields no class.
      parseTemplate(text: string, _all: boolean, callback: Callback): void {
        if (text === 'throws') throw new Error('no source');
        this.$callback(callback, { classDef: text === 'refused' ? null : text, tree: text, debug: false });
      },
      parseTemplateFromTree(tree: string, _all: boolean, callback: Callback): void {
        // The second attempt repairs only calls of `missing()`. The replacement is case-sensitive,
        // so `alsoMissing()` remains and fails again.
        this.$callback(callback, { classDef: tree.replace('missing()', '1'), tree, debug: true });
      },
    },
  });
  store({
    'source/Good.tml': `1; ${createClassSource('source.Good')}`,
    'source/Mended.tml': `missing(); ${createClassSource('source.Mended')}`,
    'source/Bad.tml': `alsoMissing(); ${createClassSource('source.Bad')}`,
    'source/Refused.tml': 'refused',
    'source/Throws.tml': 'throws',
    'source/Compiled.tml': createClassSource('source.Compiled', '$constructor: missing()'),
  });
  const evaluation = 'Error while evaluating the class generated from template macro library';
  // A first failure is logged as a warning and a second one as an error: `Mended` logs only the
  // warning, `Bad` logs both. `Compiled` starts with a class definition and gets no second
  // attempt, so its failure is an error straight away.
  const results: Record<string, [string, string[]]> = {
    Good: ['complete', []],
    Mended: ['complete', [`warn ${evaluation} 'source.Mended'`]],
    Bad: ['error', [`warn ${evaluation} 'source.Bad'`, `error ${evaluation} 'source.Bad'`]],
    Refused: ['error', [expect.stringMatching(/^error .*'source.Refused' was not found/)]],
    Throws: ['error', ['error Load of class source.Throws failed']],
    Compiled: ['error', [`error ${evaluation} 'source.Compiled'`]],
  };
  for (const [name, [result, messages]] of Object.entries(results)) {
    expect(await load({ tml: [`source.${name}`] })).toBe(result);
    expect(logged.map(({ level, message }) => `${level} ${message}`)).toEqual(messages);
    // Emptying the log keeps the messages of one library out of the comparison for the next.
    takeErrors();
  }
});

test('loading a source file fails if the package has no compiler for its type', async () => {
  store({ 'source/Styles.cml': '{CSSLibrary}' });
  expect(await load({ cml: ['source.Styles'] })).toBe('error');
  expect(takeErrors()).toContain('Load of class source.Styles failed');
});

test('the work of loading classes grows about as fast as their number', async () => {
  // Counts calls of three central methods instead of measuring time, so the result doesn't depend
  // on the speed of the machine.
  const countCalls = (name: string, count: number): number => {
    const paths = Array.from({ length: count }, (_, index) => `${name}.C${index}`);
    const text = (path: string, index: number): string =>
      createClassSource(
        path,
        `$dependencies: ${JSON.stringify(index < 5 ? [] : [paths[index >> 1], paths[index >> 2]])}`,
      );
    store(Object.fromEntries(paths.map((path, index) => [`${path.replace('.', '/')}.js`, text(path, index)])));
    const { Cache, ClassLoader } = vanto.core;
    const spies = [
      vi.spyOn(Cache, 'getItem'),
      vi.spyOn(ClassLoader.prototype, 'getCircular'),
      vi.spyOn(ClassLoader.prototype, '$raiseEvent'),
    ];
    let isComplete = false;
    Vanto.load({ classes: paths, oncomplete: () => (isComplete = true) });
    expect(isComplete).toBe(true);
    const calls = spies.map((spy) => spy.mock.calls.length);
    // The spies are removed so that the next count starts from zero.
    for (const spy of spies) spy.mockRestore();
    return calls.reduce((sum, each) => sum + each);
  };
  // Six times as many classes should cause about six times as many calls, and the factor 7 leaves
  // a little room. Quadratic growth would give a factor of about 36.
  expect(countCalls('many', 3000)).toBeLessThan(countCalls('few', 500) * 7);
});
