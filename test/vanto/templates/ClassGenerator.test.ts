/*
 * Compiles small templates from strings and checks the generated classes, the markup they write
 * and the errors that the compiler logs. Most tests go through defineTemplateClass, which compiles
 * and evaluates a class, and create, which makes an object whose output is recorded; then they run
 * __$initTemplate if template variables matter, and macro_main. Tests of faulty input call compile
 * directly and look at its results. The framework, its error log and the compiler's statement
 * table are shared by all tests, so a test that changes an option or a statement has to restore
 * it.
 */
import { beforeAll, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { load, startFramework, takeErrors } from '#test/framework';
import type { CompiledTemplate } from '#vanto/templates/CompiledTemplate';

beforeAll(async () => {
  await startFramework();
  await load(
    'vanto.templates.Template',
    'vanto.templates.CSSTemplate',
    'vanto.templates.TplClassGenerator',
    'vanto.templates.TmlClassGenerator',
    'vanto.templates.CSSClassGenerator',
    'vanto.widgets.VantoLib',
  );
});

type Generator = 'TplClassGenerator' | 'TmlClassGenerator' | 'CSSClassGenerator';

/**
 * Compiles a template. Returns the results that the callback receives; some may be added after the call has returned.
 */
function compile(text: string, debug: unknown = false, generator: Generator = 'TplClassGenerator'): CompiledTemplate[] {
  const compiledTemplates: CompiledTemplate[] = [];
  const callback = { fn: (result: CompiledTemplate) => compiledTemplates.push(result), scope: {} };
  vanto.templates[generator].parseTemplate(text, false, callback, { file_classpath: 'test.tpl' }, debug);
  return compiledTemplates;
}

interface RecordingTemplate {
  [member: string]: unknown;
  out: string;
  __$write(value: unknown): void;
  __$initTemplate(): boolean;
  macro_main(...args: unknown[]): void;
}

/** Creates an object of a compiled template class. Its field `out` collects the markup that the template writes. */
function create(classpath: string, members: object = {}): RecordingTemplate {
  const template = Vanto.getClassInstance(classpath) as RecordingTemplate;
  // Null and undefined add nothing to the output, while 0 and false are written.
  const write = (value: unknown): void => {
    template.out += value ?? '';
  };
  // The members are assigned last, as own properties of the object, so they hide whatever the
  // class defines under the same names.
  return Object.assign(template, { out: '', __$write: write }, members);
}

/**
 * Gives each class its own classpath, test.Page1, test.Page2 and so on, so that definitions from
 * different tests do not collide.
 */
let count = 0;
function defineTemplateClass(content: string, debug = false, parameter = '', generator?: Generator): string {
  const classpath = `test.Page${++count}`;
  const root = generator === 'CSSClassGenerator' ? 'CSSTemplate' : 'Template';
  const text = `{${root} {$classpath: "${classpath}"${parameter}}}\n${content}\n{/${root}}`;
  const [{ classDef }] = compile(text, debug, generator);
  Vanto.eval(classDef as string);
  return classpath;
}

test.each([false, true])('a template that combines many statements writes the expected markup (debug: %s)', (debug) => {
  const parent = defineTemplateClass('{macro title(text)}<h1>${text}</h1>{/macro}', debug);
  // Cutting the first five characters from the parent's classpath removes the package: test.Page1
  // becomes Page1, and the statement calls $Page1.title, the macro of the parent class.
  const content = [
    '{var last = "c"/}',
    '{macro main()}',
    `{call $${parent.slice(5)}.title("Trips")/}`,
    '{foreach trip in trips}',
    '  {separator}<hr>{/separator}',
    '  {if trip_ct == 1}first{elseif trip_index == last/}last{else/}middle{/if}',
    '  {call icons.plane(trip.size)/}',
    '  ${trip.name|empty:"?"|escape}',
    '  {call note(trip.size)/}',
    '{/foreach}',
    '{CDATA}{end}{/CDATA}',
    '{/macro}',
    '{macro note(size)}{checkDefault mark = "("/}{set mark += size/}${mark}){/macro}',
  ];
  // The statement {call icons.plane(...)/} ends up in the method macro_plane of the member icons.
  // The arrow function reads template only when the macro runs, after the variable has been
  // assigned.
  const icons = { macro_plane: (size: number) => template.__$write(`<svg ${size}>`) };
  // The loop has to skip the key vanto:parent, or a fourth item would appear in the output. The
  // name of b is a single space, which the modifier empty replaces with a question mark.
  const trips = {
    a: { size: 1, name: 'A & B' },
    'vanto:parent': {},
    b: { size: 2, name: ' ' },
    c: { size: 3, name: 'C' },
  };
  // The field mark belongs to the template, not to one call of note, so it grows from call to
  // call: (1, then (12, then (123. The default opening bracket is set only in the first call,
  // while mark is still undefined.
  const template = create(defineTemplateClass(content.join('\n'), debug, `, $extends: "${parent}"`), {
    trips,
    icons,
    mark: undefined,
  });
  // Must run before the macro, because it sets last to "c". In a loop over a map trip_index is the
  // key, so the third item matches and writes "last".
  expect(template.__$initTemplate()).toBe(true);
  template.macro_main();
  expect(template.out.replaceAll('\n', '')).toBe(
    '<h1>Trips</h1>first<svg 1>A &amp; B(1)<hr>middle<svg 2>?(12)<hr>last<svg 3>C(123){end}',
  );
  expect(takeErrors()).toEqual([]);
});

// Every row runs main with the arguments 1 and 2. In the list row a_index counts from 0 and a_ct,
// read after the loop, holds the number of items, so x and y give 0x, 1y and a final 2. In the
// last row checkDefault leaves the variable alone, since it replaces undefined but not null.
test.each<[what: string, content: string, members: object, written: string]>([
  ['a member hides a parameter', '{macro main(a, b)}${a}${b}${typeof c}{/macro}', { a: 1 }, '12undefined'],
  [
    'a list',
    '{macro main()}{foreach a inArray data}${a_index}${a}{/foreach}${a_ct}{/macro}',
    { data: ['x', 'y'] },
    '0x1y2',
  ],
  ['a plain loop', '{macro main()}{for var i = 0; i < 3; i++}${i}{/for}{/macro}', {}, '012'],
  ['memo', '{macro main()}{memo {id: 1}}a{/memo}{/macro}', {}, 'a'],
  ['a later variable sees the one before', '{var a = 1/}{var b = a + 1/}{macro main()}${b}{/macro}', {}, '2'],
  ['null counts as a value', '{macro main()}{var a = null/}{checkDefault a = 1/}${a === null}{/macro}', {}, 'true'],
])('a compiled template writes the expected markup: %s', (_what, content, members, written) => {
  const template = create(defineTemplateClass(content), members);
  template.__$initTemplate();
  template.macro_main(1, 2);
  expect(template.out).toBe(written);
});

test('a loop over a view contains all items, the filtered ones or the current page, depending on its keyword', async () => {
  await load('vanto.templates.View');
  const data = new vanto.templates.View(['a', 'b', 'c']);
  // The marks are set only when the view is refreshed, so the filtered result also shows that a
  // loop refreshes the view before reading it.
  data.refresh = () => {
    data.items[1].filteredIn = false;
    data.items[2].pageIndex = 1;
  };
  const loops = ['inSortedView', 'inFilteredView', 'inPagedView', 'inView'].map(
    (keyword) => `{foreach x ${keyword} data}\${x_index}\${x_info.value}\${x_ct}{/foreach};`,
  );
  const template = create(defineTemplateClass(`{macro main()}${loops.join('')}{/macro}`), { data });
  template.macro_main();
  // Each item writes its index, value and running count. The index is the position in the whole
  // view: with b filtered out, the second loop writes 0a1 and then 2c2. The last two loops follow
  // the page index, so they leave out c but keep b, although b is filtered out.
  expect(template.out).toBe('0a11b22c3;0a12c2;0a11b2;0a11b2;');
});

test('an exception ends the macro in which it occurs, but not the macro that called it', () => {
  const content = [
    '{macro main()}<b>{call broken()/}</b>{/macro}',
    '{macro broken()}before ${missing.name} after{/macro}',
  ].join('\n');
  const template = create(defineTemplateClass(content));
  template.macro_main();
  // Text written before the exception stays in the output. The rest of broken is lost, while main
  // goes on and closes its tag.
  expect(template.out).toBe('<b>before </b>');
  expect(takeErrors()).toEqual(["Uncaught exception in macro 'broken', line 3"]);
});

test('a template compiled for debugging logs the expression that fails, and continues after it', () => {
  const content = [
    '{macro main()}',
    '<b>${missing.name|escape}</b>',
    '{foreach a in nothing}${a}{/foreach}',
    '{call absent()/}',
    'never{/macro}',
  ].join('\n');
  // The member nothing exists but is null, so the loop logs its own error, unlike the name
  // missing, which is not defined at all and makes the expression throw.
  const template = create(defineTemplateClass(content, true), { nothing: null });
  template.macro_main();
  // The failed expression and the loop write nothing and let the macro continue. The call of an
  // undefined macro does end it, so the word after that call is not written.
  expect(template.out).toBe('\n<b></b>\n');
  expect(takeErrors()).toEqual([
    'line 3: Uncaught runtime exception in expression \'this.$modifier("escape", [(missing.name)])\'',
    'line 4: Template error: cannot iterate over a null or undefined variable.',
    "line 5: Template error: macro 'absent' is not defined.",
    "Uncaught exception in macro 'main', line 5",
  ]);
});

test('after an exception in a template variable, the remaining variables are not initialised', () => {
  const classpath = defineTemplateClass('{var a = 1/}{var b = missing/}{var c = 3/}');
  // The child's variable d comes after those of the parent, so the failure at b leaves it unset as
  // well, and the log names the parent's classpath instead of the child's.
  const child = create(defineTemplateClass('{var d = 4/}', false, `, $extends: "${classpath}"`));
  expect(child.__$initTemplate()).toBe(false);
  expect(child).toMatchObject({ a: 1 });
  expect(['b' in child, 'c' in child, 'd' in child]).toEqual([false, false, false]);
  expect(takeErrors()).toEqual([`Uncaught exception when initializing global variables in template '${classpath}'.`]);
});

test('a template inherits the libraries and settings of its parent, and can add libraries or replace them', () => {
  Vanto.classDefinition({ $classpath: 'test.LibA', $extends: 'vanto.templates.Template' });
  Vanto.classDefinition({ $classpath: 'test.LibB', $extends: 'vanto.templates.Template' });
  const libraries = ', $macrolibs: {a: "test.LibA", b: "test.LibA"}, $width: {min: 5}';
  const parent = defineTemplateClass('', false, libraries);
  // Libraries are merged by key: a comes from the parent, b is replaced and c is added. The width
  // is taken over from the parent, and the height, which neither class sets, becomes an empty
  // object.
  const child = defineTemplateClass('', false, `, $extends: "${parent}", $macrolibs: {b: "test.LibB", c: "test.LibB"}`);
  expect(create(child)).toMatchObject({
    __$macrolibs: { a: 'test.LibA', b: 'test.LibB', c: 'test.LibB' },
    __$width: { min: 5 },
    __$height: {},
  });
  // Replacing b in the child must not change the map of the parent.
  expect(create(parent)).toMatchObject({ __$macrolibs: { a: 'test.LibA', b: 'test.LibA' } });

  // For style sheets the prefix setting is inherited too: false in the parent gives false in the
  // child, and a sheet without a parent of its own falls back to true.
  const sheet = defineTemplateClass('', false, ', $prefix: false', 'CSSClassGenerator');
  expect(create(sheet)).toMatchObject({ __$prefix: false, __$csslibs: {} });
  expect(create(defineTemplateClass('', false, `, $extends: "${sheet}"`, 'CSSClassGenerator'))).toMatchObject({
    __$prefix: false,
  });
  expect(create(defineTemplateClass('', false, '', 'CSSClassGenerator'))).toMatchObject({ __$prefix: true });
});

// Each row holds the content and the messages it must log, in order. The text in the first message
// includes the line breaks that the test puts around the content. A single bar introduces a
// modifier, so in b || c the compiler finds an empty modifier between the two bars. The createView
// row fails because b[1] has one index and b[1][2] has two.
test.each<[content: string, ...messages: string[]]>([
  ['word', "line 2: Template error: statement '#TEXT# - \nword\n' cannot be used out of a macro."],
  [
    '{foo/}{bar/}',
    "line 2: Template error: unknown statement 'foo'.",
    "line 2: Template error: unknown statement 'bar'.",
  ],
  ['{macro a()}{/macro}{macro a()}{/macro}', "line 2: Template error: macro 'a' is already defined line 2."],
  ['{call a()/}', "line 2: Template error: statement 'call' cannot be used out of a macro."],
  ['{macro a()}{macro b()}{/macro}{/macro}', "line 2: Template error: statement 'macro' cannot be used in a macro."],
  [
    '{macro a()}{call b/}{/macro}',
    String.raw`line 2: Template error: invalid parameter for statement 'call'; it should respect the regular expression /^(\$?[_\w]+\.)?([_\w]+)\s*\(([\s\S]*)\)\s*$/.`,
  ],
  [
    '{macro a()}{set b/}{/macro}',
    String.raw`line 2: Template error: invalid parameter for statement 'set'; it should respect the regular expression /^([_\w]+(?:\.[_\w]+)*)\s*([\+\-]?\=)([\s\S]*)$/.`,
  ],
  ['{macro a()}{if b/}{/macro}', "line 2: Template error: statement 'if' must be used as a container."],
  ['{macro a()}{set b = 1}{/set}{/macro}', "line 2: Template error: statement 'set' cannot be used as a container."],
  [
    '{macro a()}{if b}{else/}{elseif c/}{/if}{/macro}',
    "line 2: Template error: 'elseif' is used after 'else' in the same 'if' structure.",
  ],
  [
    '{macro a()}{if b}{else/}{else/}{/if}{/macro}',
    "line 2: Template error: an 'else' statement has already been used in this 'if' structure.",
  ],
  [
    '{macro a()}{if b}{memo}{else/}{/memo}{/if}{/macro}',
    "line 2: Template error: 'else' or 'elseif' is used outside an 'if' structure.",
  ],
  ['{macro a()}{foreach class in b}{/foreach}{/macro}', "line 2: Template error: incorrect variable name 'class'."],
  ['{macro a()}{set b.new.c = 1/}{/macro}', "line 2: Template error: incorrect variable name 'b.new.c'."],
  [
    '{macro a()}{foreach b of c}{/foreach}{/macro}',
    "line 2: Template error: invalid foreach syntax, expected one of 'in', 'inView', 'inFilteredView', 'inSortedView', 'inPagedView' but found: 'of'.",
  ],
  [
    '{macro a()}{foreach b in c}{id 1/}{separator}{/separator}{/foreach}{/macro}',
    'line 2: Template error: the separator statement can only be used as the first statement inside a {foreach ...} ... {/foreach} loop.',
  ],
  ['{macro a()}${b || c}{/macro}', "line 2: Template error: invalid modifier syntax ''."],
  ['{macro a()}${b | c}{/macro}', "line 2: Template error: invalid modifier syntax ' c'."],
  [
    '{macro a()}{@x:Y/}{@vanto/}{@vanto:Y/}{/macro}',
    "line 2: Template error: found widget library 'x', which is undeclared in the wlibs parameter of the 'Template' statement.",
    'line 2: Template error: invalid syntax for the widget statement; expected syntax: @lib:widget',
    "line 2: Template error: unknown widget '@vanto:Y'.",
  ],
  [
    '{macro a()}{createView b[1] on c/}{createView b[1][2] on c/}{/macro}',
    'line 2: Template error: two createView statements with the same view base name must have the same depth (previous definition line 2).',
  ],
  [
    '{macro a()}{bindRefreshTo b..c/}{/macro}',
    'Syntax for path ..c is not valid. Note that variables cannot be used in paths.',
  ],
  [
    '{Template {}}{/Template}',
    "Template error: the 'Template' statement is misused, it should only be used as the root statement in a template.",
  ],
])('reports the errors in a template with the content %s', (content, ...messages) => {
  // However many errors the content has, the callback receives one result, whose class definition
  // is null.
  expect(compile(`{Template {$classpath: "test.Faulty"}}\n${content}\n{/Template}`)).toEqual([{ classDef: null }]);
  expect(takeErrors()).toEqual(messages);
});

test.each([
  ['{Template {$classpath: "a.B"}}{/Template}\nx', 'TEMPLATE_STATEMENT_EXPECTED'],
  ['{Template {$classpath: "a.B"}/}', 'EXPECTED_CONTAINER'],
  ['{Template {$classpath: }}{/Template}', 'ERROR_IN_TEMPLATE_PARAMETER'],
  ['{Template {$css: []}}{/Template}', 'CHECK_ERROR_IN_TEMPLATE_PARAMETER'],
  ['{Template {$classpath: "a.B", $wlibs: {x: "test.Missing"}}}{/Template}', 'WIDGET_LIBRARY_NOT_LOADED'],
] as const)('compiling %s calls back once, without a class, and logs %s', async (text, message) => {
  // With validation off, the wrong parameters must still be reported. The option is shared, so it
  // is switched on again as soon as the call returns.
  vanto.core.JsonValidator._options.checkEnabled = false;
  const compiledTemplates = compile(text);
  vanto.core.JsonValidator._options.checkEnabled = true;
  // The callback may come after compile has returned, as with a library that has to be loaded
  // first, so the array is polled.
  await expect.poll(() => compiledTemplates).toEqual([{ classDef: null }]);
  // Reduces the message to its fixed beginning, because the log contains real values in place of
  // the placeholders. A text such as "line %1: bad %2" would leave ": bad ".
  const [start] = vanto.templates.TplClassGenerator[message].replace(/^line %\d/, '').split('%');
  expect(takeErrors().at(-1)).toContain(start);
});

test('after an exception during compilation, the callback is called and the log names the line', () => {
  // The statement table is shared by all compilations, so the original process function is kept
  // and put back before the expectations; a failing expectation then can't break later tests.
  const { memo } = vanto.templates.Statements.ALLSTATEMENTS;
  const { process } = memo;
  memo.process = () => {
    throw new Error('broken');
  };
  const compiledTemplates = compile('{Template {$classpath: "a.B"}}{macro main()}\n{memo}{/memo}{/macro}{/Template}');
  memo.process = process;
  expect(compiledTemplates).toEqual([{ classDef: null }]);
  expect(takeErrors()).toEqual(['line 2: Template error: the statement could not be compiled.']);
});

test('a template is compiled for debugging only if the parameter is exactly true', () => {
  const text = '{Template {$classpath: "a.B"}}{macro main()}${a}{/macro}{/Template}';
  expect([true, 1, 'true', undefined].map((debug) => compile(text, debug)[0].debug)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test('the class loader compiles the source of a template, and reports a faulty one', async () => {
  // Hands the source text to the download manager under the path that belongs to the classpath, so
  // the loader has the content for the class it is asked for.
  vanto.core.DownloadMgr.loadFileContent(
    'test/Source.tpl',
    '{Template {$classpath: "test.Source"}}{macro main()}a{/macro}{/Template}',
  );
  // The macro is left open, so the compiler meets the closing Template statement where it needs
  // the end of the macro.
  vanto.core.DownloadMgr.loadFileContent(
    'test/Broken.tpl',
    '{Template {$classpath: "test.Broken"}}{macro main()}{/Template}',
  );
  await new Promise<void>((resolve) => Vanto.load({ templates: ['test.Source'], oncomplete: () => resolve() }));
  expectErrors("found closing statement 'Template'", "class 'test.Broken' was not found");
  // Only onerror settles this promise, so the test would time out if the faulty template were
  // loaded successfully.
  await new Promise<void>((resolve) => Vanto.load({ templates: ['test.Broken'], onerror: () => resolve() }));
  const template = create('test.Source');
  template.macro_main();
  expect(template.out).toBe('a');
});
