import { type AnyNode, parse, parseExpressionAt } from 'acorn';
import { listChildren, listNodes, readKey, replaceRanges } from '../syntax';
import type { Origin } from './lines';

/** A piece of script in a template's statement. */
export interface Expression {
  node: AnyNode;
  /** The text that the node's positions count in. */
  source: string;
  origin: Origin;
}

/** A text that is written in a template, as the name of a macro or a method is. */
export interface FixedText {
  value: string;
  origin: Origin;
}

/** A parameter, variable or loop name. */
export interface Local {
  /** Its name in the twin. */
  name: string;
  /** The texts that it can hold, where that can be read from the source. */
  texts?: FixedText[];
  /** It is set more than once, or read after its block. */
  isChanging?: boolean;
}

/** What the names in an expression mean. */
export interface Names {
  /** The twin's name for the template or library itself. */
  self: string;
  locals: Map<string, Local>;
}

/**
 * What templates use of the page. Any other name is a member, so that a missing "status" or "location" is not taken for
 * the window's; the rest of the page is reached through `window`.
 */
const globals = new Set(
  `undefined NaN Infinity Array Boolean Date JSON Math Number Object RegExp String encodeURIComponent isNaN parseFloat
  parseInt window document jQuery Vanto vanto modules kormex JSONData operatingSystem mapUrl isBlank isEmpty
  isUndefined`.split(/\s+/),
);

const options = { ecmaVersion: 'latest', locations: true } as const;

/** Macros are written out many times, and style sheets read the same few values. */
const trees = new Map<string, AnyNode>();

export function readExpression(text: string, origin: Origin): Expression {
  const source = `(${text})`;
  const node = trees.get(source) ?? parseExpressionAt(source, 0, options);
  trees.set(source, node);
  return { node, source, origin };
}

/** A whole statement of the script language, such as a loop. */
export const readScript = (source: string, origin: Origin): Expression => ({
  node: parse(source, options).body[0],
  source,
  origin,
});

export function takePart(whole: Expression, node: AnyNode): Expression {
  const lines = (node.loc?.start.line ?? 1) - (whole.node.loc?.start.line ?? 1);
  return { node, source: whole.source, origin: { ...whole.origin, line: whole.origin.line + lines } };
}

/** The members of a record that is written out; none for any other expression. */
export function readMembers(record: Expression | undefined): Record<string, Expression | undefined> {
  if (record?.node.type !== 'ObjectExpression') return {};
  const members = record.node.properties.filter((member) => member.type === 'Property');
  return Object.fromEntries(members.map((member) => [readKey(member), takePart(record, member.value)]));
}

/** The items of a list that is written out; of another list, as many as are wanted. */
export function readItems(list: Expression, wanted = 0): Expression[] {
  const { node, source, origin } = list;
  if (node.type === 'ArrayExpression') return node.elements.flatMap((item) => (item ? takePart(list, item) : []));
  const text = source.slice(node.start, node.end);
  return Array.from({ length: wanted }, (_, index) => readExpression(`(${text})[${index}]`, origin));
}

/** The texts that an expression can give, if it can give nothing else. */
export function findTexts(expression: Expression, names: Names): FixedText[] | undefined {
  const { node, origin } = expression;
  if (node.type === 'Literal' && typeof node.value === 'string') return [{ value: node.value, origin }];
  if (node.type === 'Identifier') return names.locals.get(node.name)?.texts;
  if (node.type !== 'ConditionalExpression') return undefined;
  const [first, second] = [node.consequent, node.alternate].map((part) => findTexts(takePart(expression, part), names));
  return first && second && [...first, ...second];
}

/** The variables that a piece of script declares, and the parameters of its functions. */
export function listDeclared(node: AnyNode): string[] {
  const patterns = listNodes(node).flatMap((part) => {
    if (part.type === 'VariableDeclarator') return part.id;
    return 'params' in part ? part.params : [];
  });
  return patterns
    .flatMap((pattern) => listNodes(pattern))
    .flatMap((part) => (part.type === 'Identifier' ? part.name : []));
}

const translateName = (name: string, { self, locals }: Names): string =>
  locals.get(name)?.name ?? (globals.has(name) ? name : `${self}.${name}`);

/** The parts of a node without the names of members, which mean the same everywhere. */
function listOperands(node: AnyNode): AnyNode[] {
  if (node.type === 'MemberExpression' && !node.computed) return [node.object];
  return node.type === 'Property' && !node.computed ? [node.value] : listChildren(node);
}

/** Inside a function the type checker knows nothing of a variable that changes, unless it is handed in. */
function listCaptured(node: AnyNode, { locals }: Names): string {
  const used = listNodes(node).map((part) => (part.type === 'Identifier' ? locals.get(part.name) : undefined));
  return [...new Set(used.flatMap((local) => (local?.isChanging ? local.name : [])))].join(', ');
}

/** The expression as the twin has it, on as many lines: a macro sees the members of its template by their bare names. */
export function translate({ node: top, source }: Expression, names: Names): string {
  const write = (node: AnyNode, own: string[]): string => {
    if (node.type === 'ThisExpression') return names.self;
    if (node.type === 'Identifier') return own.includes(node.name) ? node.name : translateName(node.name, names);
    if (node.type === 'Property' && node.shorthand) return `${readKey(node)}: ${write(node.value, own)}`;
    const isFunction = 'params' in node;
    const inner = isFunction ? [...own, ...listDeclared(node)] : own;
    const text = replaceRanges(
      source.slice(node.start, node.end),
      listOperands(node).map((part) => [part.start - node.start, part.end - node.start, write(part, inner)]),
    );
    const captured = isFunction && listCaptured(node, names);
    return captured ? `((${captured}) => ${text})(${captured})` : text;
  };
  return write(top, []);
}
