import { type AnyNode, parse } from 'acorn';
import { transform } from 'esbuild';
import { minifySync } from 'rolldown/utils';
import { getPropertyName, listNodes, replaceRanges } from './syntax';

type Edit = Parameters<typeof replaceRanges>[1][number];

/** The newest JavaScript version whose syntax the package may use. */
export const target = 'es2021';

function applyEdits(text: string, findEdits: (node: AnyNode) => Edit[]): string {
  return replaceRanges(text, listNodes(parse(text, { ecmaVersion: 'latest' })).flatMap(findEdits));
}

const isStringLiteral = (node: AnyNode): boolean => node.type === 'Literal' && typeof node.value === 'string';

/** Lists the strings in an object literal, including those in nested objects. */
function listStringLiterals(node: AnyNode): AnyNode[] {
  if (node.type === 'ObjectExpression') return node.properties.flatMap(listStringLiterals);
  if (node.type === 'Property') return listStringLiterals(node.value);
  return isStringLiteral(node) ? [node] : [];
}

/**
 * Removes the descriptions of record types and events. They are for readers of the source code, and no code uses them.
 */
function removeDescriptions(text: string): string {
  if (!/\$description|\$events/.test(text)) return text;
  return applyEdits(text, (node) => {
    if (node.type !== 'Property') return [];
    const name = getPropertyName(node);
    if (name === '$events') return listStringLiterals(node).map(({ start, end }) => [start, end, '""']);
    if (name !== '$description' || !isStringLiteral(node.value)) return [];
    return [[node.start, node.end + Number(text[node.end] === ','), '']];
  });
}

function print(text: string, options: Parameters<typeof minifySync>[2]): string {
  const { code, errors } = minifySync('class.js', text, options);
  if (errors.length > 0) throw new Error(errors.map(({ message }) => message).join('\n'));
  return `${code}\n`;
}

/**
 * Minifies a script. The minifier uses the same short names in every script, so that many scripts compress well
 * together.
 */
export const minifyScript = (text: string): string =>
  print(removeDescriptions(text), { compress: { target }, codegen: { legalComments: 'inline' } });

/**
 * Removes the line number from a call that writes a fixed text. The number is only used in a warning about a missing
 * value, and a fixed text is never missing.
 */
function findLineNumberEdits(node: AnyNode): Edit[] {
  if (node.type !== 'CallExpression' || node.callee.type !== 'MemberExpression') return [];
  const [value, line] = node.arguments;
  const isWriteCall = node.callee.property.type === 'Identifier' && node.callee.property.name === '__$write';
  return isWriteCall && line && isStringLiteral(value) ? [[value.end, line.end, '']] : [];
}

/**
 * Minifies a compiled template but keeps its names and statements. At run time, macros look up names both among their
 * local variables and among the members of the template.
 */
export const minifyTemplate = (text: string): string =>
  print(applyEdits(text, findLineNumberEdits), { compress: false, mangle: false });

export async function minifySheet(text: string): Promise<string> {
  return (await transform(text, { loader: 'css', minifyWhitespace: true })).code;
}

/** Removes the indentation of a page, and comments of a single line in its scripts. */
export const minifyPage = (text: string): string => text.replace(/^\s+(\/\/.*\s+)?/gm, '');
