/*
 * Loads root templates with `Vanto.loadTemplate` on top of mocked template engine classes, then
 * checks the page, the recorded calls and the result. The mocks are defined once and write into
 * `calls`; that list, the page and `container` are renewed before each test. `show` turns the
 * callback of a load into a promise. The customisation mock is defined inside a test, so the loads
 * before it run without one. The last tests call helpers of the class loader directly.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { startFramework, takeErrors } from '#test/framework';
import type { RootTemplateConfiguration, TemplateResult } from '#vanto/core/rootTemplate';

/** The calls that the mocked classes of the template engine have received. */
let calls: string[];
/**
 * The mocked `disposeFromDom` compares with this variable, so it accepts only the element of the
 * current test.
 */
let container: HTMLElement;

/**
 * Singletons are used through their classpath. Template contexts and the `app` classes pass false,
 * because they are not shared objects.
 */
function define(classpath: string, members: Record<string, unknown>, isSingleton = true): void {
  Vanto.classDefinition({
    $classpath: classpath,
    $singleton: isSingleton,
    $events: { SectionRefreshed: '', descriptorLoaded: '' },
    $prototype: members,
  });
}

/** Defines a singleton whose methods only record their calls. */
function defineRecorder(classpath: string, ...operations: string[]): void {
  // Only the first argument is recorded, as JSON: a classpath keeps its quotes, as in
  // `unloadTemplate "app.Page"`, and a DOM element without enumerable properties of its own
  // becomes `{}`.
  const recordCall = (name: string) => (first: unknown) => calls.push(`${name} ${JSON.stringify(first)}`);
  define(classpath, Object.fromEntries(operations.map((name) => [name, recordCall(name)])));
}

// The framework comes first because it provides `Vanto.classDefinition`. The mocks take the
// classpaths of the engine's classes, so they have to be in place before the first template is
// loaded.
beforeAll(async () => {
  await startFramework();
  define('vanto.utils.Dom', {
    getElementById: (id: string) => document.getElementById(id),
    replaceHTML(target: HTMLElement | string, markup: string): HTMLElement | null {
      const element = typeof target === 'string' ? document.getElementById(target) : target;
      // An unknown id yields null instead of an exception, which is the case of the div 'nowhere'
      // below.
      if (element) element.innerHTML = markup;
      return element;
    },
  });
  defineRecorder('vanto.templates.Layout', 'setRootDim', 'setDivSize', 'registerAutoresize');
  defineRecorder('vanto.templates.TemplateManager', 'unloadTemplate');
  define('vanto.templates.GlobalStyle', {});
  define('vanto.templates.CSSMgr', { getInvalidClasspaths: () => [], stop: Vanto.empty, resume: Vanto.empty });
  define('vanto.templates.TemplateCtxtManager', {
    disposeFromDom: (element: Element | null) => element === container,
  });
  define('vanto.templates.ModuleCtrlFactory', {
    createModuleCtrl({ classpath }: { classpath: string }, callback: never): void {
      // The two objects differ in name, so that the record shows which one the template receives
      // and which one is handed over for disposal.
      const moduleCtrlPrivate = { getData: Vanto.empty, name: 'private' };
      const created = { error: false, moduleCtrl: { getData: Vanto.empty, name: 'public' }, moduleCtrlPrivate };
      // A failed creation is reported through the result given to the callback, not by throwing.
      (this as unknown as vanto.core.JsObject).$callback(
        callback,
        classpath === 'app.BadCtrl' ? { error: true } : created,
      );
    },
  });
  type Context = vanto.core.JsObject & { cfg: RootTemplateConfiguration };
  define(
    'vanto.templates.TemplateCtxt',
    {
      initTemplate(this: Context, cfg: RootTemplateConfiguration): boolean {
        this.cfg = cfg;
        const { moduleCtrl, toDispose = [] } = cfg as {
          moduleCtrl?: { name: string };
          toDispose?: { name?: string }[];
        };
        // With a created controller this gives 'init public, dispose private'. Without a
        // controller it gives 'init undefined, dispose ', because an empty list turns into an
        // empty text.
        calls.push(`init ${moduleCtrl?.name}, dispose ${toDispose.map(({ name }) => name)}`);
        // Returning false makes the load fail, which the test of failing loads uses.
        return cfg.classpath !== 'app.Refused';
      },
      dataReady: () => calls.push('dataReady'),
      getCSSClassNames: () => 'app',
      $refresh(this: Context): void {
        // Both classpaths are written, so a replaced template can be recognised: 'app.Other for
        // app.Page'.
        (this.cfg.tplDiv as HTMLElement).textContent = `${this.cfg.classpath} for ${this.cfg.origClasspath}`;
        this.$raiseEvent('SectionRefreshed');
      },
      viewReady: () => calls.push('viewReady'),
      $dispose(this: Context): void {
        // Empties the outer element `div`, whereas `$refresh` writes into `tplDiv` inside it.
        (this.cfg.div as HTMLElement).innerHTML = '';
      },
    },
    false,
  );
  // 'app.Missing' must stay out of this list, since a test relies on that class not being found.
  for (const name of ['Page', 'Other', 'Refused', 'Ctrl', 'BadCtrl']) define(`app.${name}`, {}, false);
});

// The recorders look up `calls` when they run, so replacing the list here is enough to separate
// the tests.
beforeEach(() => {
  calls = [];
  // `mine` has to survive a load, while the print class `xPrintHide` has to give way to those of
  // the default print option.
  document.body.innerHTML = '<div id="page" class="mine xPrintHide"></div>';
  container = document.getElementById('page') as HTMLElement;
});

function show(configuration: Partial<RootTemplateConfiguration>): Promise<TemplateResult> {
  return new Promise((resolve) => {
    Vanto.loadTemplate({ classpath: 'app.Page', div: 'page', ...configuration }, resolve);
  });
}

test('renders a template in the given element', async () => {
  // The context is null even on success, unless the configuration sets `provideContext`.
  expect(await show({ width: 300, rootDim: { width: { min: 5 } } })).toEqual({ success: true, tplCtxt: null });
  expect(container.outerHTML).toBe(
    '<div id="page" class="mine xPrintAdaptX xPrintAdaptY"><div class="app">app.Page for app.Page</div></div>',
  );
  // The order matters here. `rootDim` had no height, so an empty one was filled in, and with a
  // fixed width no `registerAutoresize` is expected.
  expect(calls).toEqual([
    ...[
      'setRootDim {"width":{"min":5},"height":{}}',
      'setDivSize {}',
      'init undefined, dispose ',
      'dataReady',
      'viewReady',
    ],
  ]);
  // `reload` leads to the `unloadTemplate` call, and a height given as a range instead of a number
  // leads to `registerAutoresize`.
  const { tplCtxt } = await show({ provideContext: true, reload: true, height: { min: 100 } });
  expect(tplCtxt?.getCSSClassNames()).toBe('app');
  expect(calls).toContain('unloadTemplate "app.Page"');
  // `registerAutoresize` can update the viewport size, so it has to run before `setDivSize`, which uses that size.
  expect(calls.slice(calls.indexOf('registerAutoresize {}') + 1)).toContain('setDivSize {}');
  // The first argument is an id and the second an element; the body is not the container, so the
  // mock answers false.
  expect([Vanto.disposeTemplate('page'), Vanto.disposeTemplate(document.body)]).toEqual([true, false]);
  expect(takeErrors()).toEqual([]);
});

test('the template gets the public wrapper of its controller', async () => {
  await show({ moduleCtrl: { classpath: 'app.Ctrl' } });
  // With `autoDispose: false` the template still receives the controller, but nothing is listed
  // for disposal.
  await show({ moduleCtrl: { classpath: 'app.Ctrl', autoDispose: false } });
  // An object that already has `getData` is used as the controller itself. The template gets what
  // `$publicInterface` returns, and the caller remains responsible for disposal.
  const whole = { getData: Vanto.empty, $publicInterface: () => ({ name: 'wrapper' }) };
  await show({ moduleCtrl: whole as never });
  expect(calls.filter((call) => call.startsWith('init'))).toEqual([
    ...['init public, dispose private', 'init public, dispose ', 'init wrapper, dispose '],
  ]);
});

// Each row holds the fault, the configuration, the text left in the container and, if the
// framework logs one, the expected error. The first two rows fail before anything is written to
// the element; the others leave the error marker there.
test.each<[string, Partial<RootTemplateConfiguration>, string, string?]>([
  ['into a missing element', { div: 'nowhere' }, ''],
  ['with an invalid configuration', { printOptions: 'sideways' }, '', 'sideways'],
  ['whose class is missing', { classpath: 'app.Missing' }, '#TEMPLATE ERROR#', 'app.Missing'],
  ['whose controller cannot be created', { moduleCtrl: { classpath: 'app.BadCtrl' } }, '#TEMPLATE ERROR#'],
  ['that cannot be initialised', { classpath: 'app.Refused' }, '#TEMPLATE ERROR#'],
])('loading a template %s fails', async (_fault, configuration, text, error) => {
  if (error) expectErrors(error);
  expect(await show(configuration)).toEqual({ success: false, tplCtxt: null });
  expect(container.textContent).toBe(text);
});

test('waits for the customisation descriptor and renders the template that it specifies', async () => {
  let isLoaded = false;
  define('vanto.core.environment.Customizations', {
    isCustomized: () => true,
    descriptorLoaded: () => isLoaded,
    getTemplateCP: () => 'app.Other',
  });
  // Not awaited, because the load cannot finish before the event below is raised.
  const shown = show({});
  expect(container.textContent).toBe('');
  // The flag changes before the event, so that a listener asking `descriptorLoaded` gets true.
  isLoaded = true;
  const customizations = Vanto.getClassRef('vanto.core.environment.Customizations' as string) as vanto.core.JsObject;
  customizations.$raiseEvent('descriptorLoaded');
  expect((await shown).success).toBe(true);
  expect(container.textContent).toBe('app.Other for app.Page');
});

test('a print option replaces the print classes of an element', () => {
  const { addPrintOptions } = vanto.core.TplClassLoader;
  // Existing print classes are removed wherever they stand, the other classes keep their order and
  // the new ones are appended. 'visible' adds none.
  const results = ['adaptY', 'adaptXY', 'hidden', 'visible'].map((option) => addPrintOptions('a xPrintHide b', option));
  expect(results).toEqual(['a b xPrintAdaptY', 'a b xPrintAdaptX xPrintAdaptY', 'a b xPrintHide', 'a b']);
});

test('a template gets the members of its script', () => {
  const { TplClassLoader } = vanto.core;
  const script = (classpath: string): never => Vanto.getClassRef(classpath as string) as never;
  Vanto.resourcesDefinition({ $classpath: 'app.Texts', $resources: { hello: 'Hi' } });
  const greet = (): string => 'script';
  const construct = function (): void {};
  Vanto.tplScriptDefinition({
    $classpath: 'app.PageScript',
    $resources: { texts: 'app.Texts', taken: 'app.Texts' },
    $statics: { LIMIT: 3 },
    $prototype: { greet },
    $constructor: construct,
  });
  // The table inherits `$resources` from this object, as a template would from its parent. The
  // import has to give the table a copy of its own, or 'texts' would leak into the parent.
  const inherited = { $resources: { old: 'app.Old' } };
  // `greet` is a plain member, which the script overwrites. `taken` clashes with a resource name,
  // so the table keeps its value and an error is logged.
  const table = Object.assign(Object.create(inherited), { $classpath: 'app.Page', greet: 'template', taken: 'macro' });
  TplClassLoader._importScriptPrototype(script('app.PageScript'), table);
  expect(table).toMatchObject({ greet, LIMIT: 3, taken: 'macro', texts: { hello: 'Hi' } });
  expect(table.$resources).toEqual({ old: 'app.Old', texts: 'app.Texts' });
  expect(inherited.$resources).toEqual({ old: 'app.Old' });
  // The script's constructor is stored under `$PageScript`, its class name after a `$`; a
  // destructor that was not given becomes `Vanto.empty`.
  expect(table.$PageScript).toMatchObject({ constructor: construct, $destructor: Vanto.empty });
  expect(takeErrors()).toEqual([
    expect.stringMatching(/^Template error: can't load resources 'taken' defined in 'app.P/),
  ]);

  // The table already holds `$PageScript`, so importing the same script again is an error.
  // 'app.Page' is refused because it was defined as an ordinary class.
  TplClassLoader._importScriptPrototype(script('app.PageScript'), table);
  TplClassLoader._importScriptPrototype(script('app.Page'), table);
  expect(takeErrors()).toEqual([
    'class names in a class hierarchy must be different: app.PageScript',
    'The template script associated to template app.Page must be defined using Vanto.tplScriptDefinition.',
  ]);
});
