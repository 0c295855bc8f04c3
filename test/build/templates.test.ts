/*
 * Compiles small templates, written to a shared temporary folder, and inspects the class
 * definitions, error reports and warnings that result. The path of a file below that folder has to
 * match the class path in its text, so the helpers for writing files and for wrapping content are
 * used together. One test looks at the real package instead, and the last one lists expressions
 * without compiling them. Each test uses its own file names, because the folder is removed only
 * after the last test.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { separator } from '#build/bundles';
import { findUnescapedExpressions } from '#build/escapes';
import { listSources } from '#build/registry';
import { compileTemplates } from '#build/templates';
import { listPackageFiles } from '#build/www';

const folder = mkdtempSync(join(tmpdir(), 'templates-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Creates the folders in `name` as needed and overwrites an existing file, which the test of a
 * changed template relies on.
 */
function write(name: string, text: string): string {
  const file = join(folder, name);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
  return file;
}

const template = (name: string, content: string, parameter = ''): string =>
  `{Template {\n  $classpath: "test.${name}"${parameter}\n}}\n${content}\n{/Template}\n`;

test('each kind of template source is compiled to a class with the matching parent class', async () => {
  const files = [
    write('test/Page.tpl', template('Page', '{macro main()}{@html:Template {classpath: "test.Card"}/}{/macro}')),
    write('test/Icons.tml', '{Library {$classpath: "test.Icons"}}{macro dot(size)}${size}{/macro}{/Library}'),
    write(
      'test/Sheet.tpl.css',
      '{CSSTemplate {$classpath: "test.Sheet"}}{macro main()}.a {top: 0}{/macro}{/CSSTemplate}',
    ),
    write(
      'test/Rules.cml',
      '{CSSLibrary {$classpath: "test.Rules", $extends: "test.Base"}}{macro a()}b{/macro}{/CSSLibrary}',
    ),
  ];
  const definitions: Record<string, unknown>[] = [];
  for (const text of await compileTemplates(files, { folder })) {
    expect(text.startsWith('Vanto.classDefinition({')).toBe(true);
    // Executes the compiled text with an object whose `classDefinition` collects the record. The
    // records arrive in the order of `files`, on which the comparison by position depends.
    new Function('Vanto', text)({ classDefinition: (record: Record<string, unknown>) => definitions.push(record) });
  }
  const libraries = [
    'vanto.widgets.VantoLib',
    'vanto.embed.EmbedLib',
    'vanto.html.HtmlLibrary',
    'modules.kormex.widgets.KoRMMobileWidgetsLib',
  ];
  expect(definitions).toMatchObject([
    { $extends: 'vanto.templates.Template', $dependencies: [...libraries, 'vanto.html.Template'] },
    { $extends: 'vanto.templates.Template', $dependencies: libraries, $templates: [] },
    { $extends: 'vanto.templates.CSSTemplate' },
    { $extends: 'test.Base', $extendsType: 'CML' },
  ]);
  expect(definitions[2]).not.toHaveProperty('$dependencies');
});

test('the package contains all templates in compiled form, so that a phone needs no compiler', async () => {
  const parts: string[] = [];
  for (const [path, make] of await listPackageFiles({ minify: true })) {
    // In a bundle, a separator line and a logical path precede each file. After the split, a part
    // begins with the path itself, followed by another separator and the code.
    if (path.endsWith('.js')) parts.push(...String(await make()).split(`${separator}\n//LOGICAL-PATH:`));
  }
  const isCompiled = (path: string): boolean =>
    parts.some((part) => part.startsWith(`${path}\n${separator}\nVanto.classDefinition(`));
  // Scripts are left out, since their logical paths belong to classes that aren't templates.
  const templates = listSources().flatMap(({ kind, logicalPath }) => (kind === '.ts' ? [] : [logicalPath]));
  expect(templates.filter((path) => !isCompiled(path))).toEqual([]);
});

test('the errors of all templates are reported together, with file and line', async () => {
  const faults: [name: string, text: string, line: number, message: string][] = [
    ['Close.tpl', template('Close', '{macro main()}\n{if a}\n{/of}\n{/macro}'), 6, "closing statement 'of'"],
    ['Inner.tpl', template('Inner', '{macro main()}\n{if a}\n{/macro}'), 6, "'if' (line 5) should be closed first"],
    ['Key.tpl', template('Key', '{macro main()}{/macro}', ', $ccs: []'), 1, "'$ccs'"],
    ['Name.tpl', template('Other', '{macro main()}{/macro}'), 1, 'test.Name'],
    ['Value.tpl', template('Value', '{macro main()}\n${a b}\n{/macro}'), 5, 'Unexpected identifier'],
    ['Variable.tpl', template('Variable', '{macro main()}\n{/macro}\n{var a = (/}'), 6, 'Unexpected token'],
    ['View.tpl', template('View', '{macro main()}\na{/macro}\n{createView v on a b/}'), 6, 'Unexpected identifier'],
    [
      'Colour.tpl.css',
      '{CSSTemplate {$classpath: "test.Colour"}}\n{var red = #f00/}\n{macro main()}\n.a {top: 0}{/macro}{/CSSTemplate}',
      2,
      '#f00',
    ],
    ['Widget.tpl', template('Widget', '{macro main()}\n\n{@html:Nothing/}{/macro}'), 6, '@html:Nothing'],
    [
      'Rule.tpl.css',
      '{CSSTemplate {$classpath: "test.Rule"}}\n{macro main()}\n.a {top: 0}}{/macro}{/CSSTemplate}',
      3,
      "'{'",
    ],
  ];
  const files = faults.map(([name, text]) => write(`test/${name}`, text));
  // If the compilation succeeded by mistake, `report` would be the compiled texts, in which the
  // search below finds no matching entry.
  const report = await compileTemplates(files, { folder }).catch((error: Error) => error.message);
  for (const [name, , line, message] of faults) {
    const lines = String(report).split('\n');
    // Position and message must be in the same line of the report, or else the message of one
    // template could vouch for another. The file name is passed along to show which entry failed.
    expect(
      lines.find((entry) => entry.includes(`/${name}:${line}: `) && entry.includes(message)),
      name,
    ).toBeTruthy();
  }
});

test('a warning contains file and line, and the template is still compiled', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const file = write('test/Typo.tpl', template('Typo', '{macro main()}\n<a {on tpa "open"/}></a>{/macro}'));
  const [text] = await compileTemplates([file], { folder });
  expect(text).toContain('"tpa"');
  expect(warn.mock.calls).toEqual([[expect.stringMatching(/Typo\.tpl:5: warning: .*'tpa' is an invalid event type/)]]);
  warn.mockRestore();
});

test('a changed template is compiled again quickly', async () => {
  const file = write('test/Changing.tpl', template('Changing', '{macro main()}first{/macro}'));
  // Compiles once beforehand, so that the measurement leaves out the cost of the first start.
  await compileTemplates([file], { folder });
  write('test/Changing.tpl', template('Changing', '{macro main()}second{/macro}'));
  const start = process.cpuUsage();
  const [text] = await compileTemplates([file], { folder });
  expect(text).toContain('"second"');
  // `cpuUsage` returns microseconds, so the limit is 500 milliseconds of computing time. Unlike
  // elapsed time, this doesn't grow while the process waits for a busy machine.
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(500);
});

test('unescaped expressions are listed, except for harmless ones', async () => {
  // The first two lines after `${name}` mix exempt expressions with one that isn't: an escaped
  // value, `trip_ct`, a choice between constants and an id made from a constant are passed over,
  // but `title|capitalize` is listed.
  const content = [
    '{macro main()}',
    '${name}',
    '${name|escapeforhtml} ${trip_ct} ${isOpen ? "open" : "shut"} ${$getId("list")}',
    '{if name}<b title="${title|capitalize}">{/if}',
    '${isOpen ? name : ""}',
    '${name + trip_ct}${$getId("a") + f(name)}',
    '${name|escapeforhtml|highlight:search}${name|escapeforhtml|default:code}${name|escapeforhtml:false}${$getId(name)}',
    '${trips.length}${name|default:isOpen ? "a" : "b"}<a href="?a=${a|escapeforhtml}" title="${a|escapeforhtml}">',
    '<b class=${a|escapeforhtml} onclick="go(${b|escapeforhtml}, ${c|escapeforhtml})" id="${d|escapeforhtml}">',
    '<a href="${link|escapeforhtml}"><a href="${getSafeAddress(link)|escapeforhtml}">',
    '{/macro}',
  ].join('\n');
  const file = write('test/Raw.tpl', template('Raw', content));
  // Escaping counts if `highlight` follows, but not if `default` follows or its argument is
  // `false`. It also isn't enough in an attribute without quotes, in an event handler, or for a
  // value that forms a whole address, unless that comes from `getSafeAddress`. After `?a=`, an
  // escaped value is accepted.
  expect(await findUnescapedExpressions([file])).toEqual([
    { file, line: 5, expression: 'name' },
    { file, line: 7, expression: 'title|capitalize' },
    { file, line: 8, expression: 'isOpen ? name : ""' },
    { file, line: 9, expression: 'name + trip_ct' },
    { file, line: 9, expression: '$getId("a") + f(name)' },
    { file, line: 10, expression: 'name|escapeforhtml|default:code' },
    { file, line: 10, expression: 'name|escapeforhtml:false' },
    { file, line: 10, expression: '$getId(name)' },
    { file, line: 11, expression: 'trips.length' },
    { file, line: 11, expression: 'name|default:isOpen ? "a" : "b"' },
    ...['a', 'b', 'c'].map((name) => ({ file, line: 12, expression: `${name}|escapeforhtml` })),
    { file, line: 13, expression: 'link|escapeforhtml' },
  ]);
});
