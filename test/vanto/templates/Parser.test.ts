/*
 * Checks the trees that `TplParser` and `CSSParser` build, and the errors they log for malformed
 * text. The helpers parse a text and reduce the resulting statements to short nested tuples, which
 * the tests compare with literals. A text that cannot be parsed gives undefined, and the reason is
 * then read from the error log.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { Statement } from '#vanto/templates/Statement';

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.TplParser', 'vanto.templates.CSSParser');
});

/**
 * The fourth item is present just for statements that have content, so `{a/}` and `{a}{/a}` can be
 * told apart.
 */
type Node = [name: string, parameter: string, line: number, content?: Node[]];

/**
 * Works down the tree: the content of a statement is shortened by the same function.
 */
function shorten({ name, paramBlock, lineNumber, content }: Statement): Node {
  return content ? [name, paramBlock, lineNumber, content.map(shorten)] : [name, paramBlock, lineNumber];
}

function parse(text: string): Node[] | undefined {
  return vanto.templates.TplParser.parseTemplate(text)?.content?.map(shorten);
}

function parseStyle(text: string): Node[] | undefined {
  // The CSS parser needs to know which names are statements, since braces also delimit CSS rules.
  // Braces that follow neither `$` nor one of these names stay text.
  const statements = { if: {}, macro: {} };
  return vanto.templates.CSSParser.parseTemplate(text, undefined, statements)?.content?.map(shorten);
}

test('a template is parsed into a tree of statements, expressions and texts', () => {
  const text = '{if a == {b: 1}.b}\r\n  yes\r\n{else/}\r\n\tno ${a + "}"}\\}\r\n{/if}\r\n\r\n';
  expect(parse(text.replace('"}"', '"\\}"'))).toEqual([
    [
      'if',
      'a == {b: 1}.b',
      1,
      [
        ['#TEXT#', '\nyes\n', 2],
        ['else', '', 3],
        ['#TEXT#', '\nno ', 4],
        ['#EXPRESSION#', 'a + "}"', 4],
        ['#TEXT#', '}\n', 4],
      ],
    ],
  ]);
});

test.each<[what: string, text: string, tree: Node[]]>([
  ['a parameter on separate lines', '{call\n\n a(1)\n/}', [['call', 'a(1)', 3]]],
  ['a statement name followed directly by a brace', '{section{id: 1}/}', [['section', '{id: 1}', 1]]],
  [
    'escapes',
    '\\${a/} \\{b\\} \\\\ \\n',
    [
      ['#TEXT#', '$', 1],
      ['a', '', 1],
      ['#TEXT#', ' {b} \\ \\n', 1],
    ],
  ],
  [
    'CDATA',
    '{CDATA} {a} // \n{/CDATA}\n{CDATA}\\{{/CDATA}',
    [
      ['#CDATA#', ' {a} // \n', 1],
      ['#CDATA#', '\\{', 3],
    ],
  ],
  [
    'a multi-line comment',
    'a /* {b}\n*/\n{c/}',
    [
      ['#TEXT#', 'a\n\n', 1],
      ['c', '', 3],
    ],
  ],
  [
    'single-line comments',
    '// {a}\nb // {c}\n{d "//"/}',
    [
      ['#TEXT#', '\nb\n', 2],
      ['d', '"//"', 3],
    ],
  ],
  ['two slashes in a URL', '<a href="http://b">', [['#TEXT#', '<a href="http://b">', 1]]],
])('the parser supports %s', (_what, text, tree) => {
  expect(parse(text)).toEqual(tree);
});

// The line is that of the offending statement, not of the end of the text. The name in a closing
// statement is compared exactly, so the space in `{/a }` prevents a match.
test.each([
  [
    '{a}\n{b}{/a}',
    "line 2: Template parsing error: found closing statement 'a', but 'b' (line 2) should be closed first.",
  ],
  [
    '{a}\n{/a }',
    "line 2: Template parsing error: could not find corresponding open statement for closing statement 'a '.",
  ],
  ['{/a}', "line 1: Template parsing error: could not find corresponding open statement for closing statement 'a'."],
  ['{a}\n{b}', "line 2: Template parsing error: statement 'b' was open but never closed."],
  ['\n{a {b}', "line 2: Template parsing error: could not find corresponding '}'."],
  ['{a-b/}', "line 1: Template parsing error: invalid statement name: 'a-b'"],
])('the parser logs an error for %j', (text, message) => {
  expect(parse(text)).toBeUndefined();
  expect(takeErrors()).toEqual([message]);
});

test('the parser logs an error for a CDATA section that is not closed', () => {
  expect(parse('{a/}\n  b{/CDATA}{CDATA}')).toBeUndefined();
  expect(takeErrors()[0]).toBe("line %2: Template parsing error: statement 'CDATA' was open but never closed.");
});

test('in a style sheet, the braces of CSS rules are parsed as text, and those of statements are not', () => {
  const text = '.a {color: ${color}; {if b}top: 0{/if}}\n@media print { .b {} }\n{CDATA}{/CDATA}';
  // `if` is a known name and becomes a statement. `CDATA` is not in the list given to the parser,
  // so it remains part of the text, like the braces of the rules.
  expect(parseStyle(text)).toEqual([
    ['#TEXT#', '.a {color: ', 1],
    ['#EXPRESSION#', 'color', 1],
    ['#TEXT#', '; ', 1],
    ['if', 'b', 1, [['#TEXT#', 'top: 0', 1]]],
    ['#TEXT#', '}\n@media print { .b {} }\n{CDATA}{/CDATA}', 1],
  ]);
  expect(parseStyle('.a {}\n}')).toBeUndefined();
  expect(parseStyle('.a {}\n.b {\n.c {}')).toBeUndefined();
  expect(takeErrors()).toEqual([
    "line 2: Template parsing error: could not find corresponding '{'.",
    "line 2: Template parsing error: could not find corresponding '}'.",
  ]);
});
