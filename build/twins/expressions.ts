import { type AnyNode, parse, parseExpressionAt } from 'acorn';
import { getPropertyName, listChildren, listNodes, replaceRanges } from '../syntax';
import type { Origin } from './lines';

/** A piece of JavaScript in a statement of a template. */
export interface Expression {
  node: AnyNode;
  /** The text that the positions of `node` refer to. */
  source: string;
  origin: Origin;
}

/** A string literal in a template, such as the name of a macro or a method. */
export interface FixedText {
  value: string;
  origin: Origin;
}

/** A parameter, variable or loop variable of a macro. */
export interface Local {
  /** The name of the variable in the generated TypeScript code. */
  name: string;
  /** The strings that the variable can contain. Undefined if the source doesn't show them. */
  texts?: FixedText[];
  /** True if the variable is assigned more than once, or is read outside the block that declares it. */
  isChanging?: boolean;
}

/** The names that an expression in a template can use, and what they are called in the generated TypeScript code. */
export interface NameScope {
  /** The variable that stands for the template or macro library in the generated code. */
  self: string;
  locals: Map<string, Local>;
}

/**
 * The global variables that templates can use. Any other name must be a local variable or a member of the template, so
 * that a missing member such as `status` isn't mistaken for the browser's variable of that name. Other global variables
 * are available through `window`.
 */
const globals = new Set(
  `undefined NaN Infinity Array Boolean Date JSON Math Number Object RegExp String encodeURIComponent isNaN parseFloat
  parseInt window document jQuery Vanto vanto modules kormex JSONData operatingSystem mapUrl isBlank isEmpty
  isUndefined`.split(/\s+/),
);

const options = { ecmaVersion: 'latest', locations: true } as const;

/**
 * Caches parsed expressions by their source. Many of them occur repeatedly, for example because a macro is checked
 * again for each call.
 */
const parsedExpressions = new Map<string, AnyNode>();

export function readExpression(text: string, origin: Origin): Expression {
  const source = `(${text})`;
  const node = parsedExpressions.get(source) ?? parseExpressionAt(source, 0, options);
  parsedExpressions.set(source, node);
  return { node, source, origin };
}

/** Parses a JavaScript statement, such as a loop. */
export const readStatement = (source: string, origin: Origin): Expression => ({
  node: parse(source, options).body[0],
  source,
  origin,
});

export function getSubexpression(expression: Expression, node: AnyNode): Expression {
  const lineOffset = (node.loc?.start.line ?? 1) - (expression.node.loc?.start.line ?? 1);
  return {
    node,
    source: expression.source,
    origin: { ...expression.origin, line: expression.origin.line + lineOffset },
  };
}

/** Returns the properties of an object literal by name, or an empty record for any other expression. */
export function readMembers(record: Expression | undefined): Record<string, Expression | undefined> {
  if (record?.node.type !== 'ObjectExpression') return {};
  const members = record.node.properties.filter((member) => member.type === 'Property');
  return Object.fromEntries(members.map((member) => [getPropertyName(member), getSubexpression(record, member.value)]));
}

/** Returns the items of an array literal. For any other list, creates expressions for its first `itemCount` items. */
export function readItems(list: Expression, itemCount = 0): Expression[] {
  const { node, source, origin } = list;
  if (node.type === 'ArrayExpression')
    return node.elements.flatMap((item) => (item ? getSubexpression(list, item) : []));
  const text = source.slice(node.start, node.end);
  return Array.from({ length: itemCount }, (_, index) => readExpression(`(${text})[${index}]`, origin));
}

/** Returns the strings that an expression can result in, or undefined if the source doesn't show them all. */
export function findPossibleTexts(expression: Expression, names: NameScope): FixedText[] | undefined {
  const { node, origin } = expression;
  if (node.type === 'Literal' && typeof node.value === 'string') return [{ value: node.value, origin }];
  if (node.type === 'Identifier') return names.locals.get(node.name)?.texts;
  if (node.type !== 'ConditionalExpression') return undefined;
  const [first, second] = [node.consequent, node.alternate].map((part) =>
    findPossibleTexts(getSubexpression(expression, part), names),
  );
  return first && second && [...first, ...second];
}

/** Lists the variables that a piece of JavaScript declares, and the parameters of its functions. */
export function listDeclaredNames(node: AnyNode): string[] {
  const patterns = listNodes(node).flatMap((part) => {
    if (part.type === 'VariableDeclarator') return part.id;
    return 'params' in part ? part.params : [];
  });
  return patterns
    .flatMap((pattern) => listNodes(pattern))
    .flatMap((part) => (part.type === 'Identifier' ? part.name : []));
}

const translateName = (name: string, { self, locals }: NameScope): string =>
  locals.get(name)?.name ?? (globals.has(name) ? name : `${self}.${name}`);

/**
 * Returns the parts of a node whose names may have to be translated. Names of members are left out because they stay
 * the same.
 */
function listTranslatableParts(node: AnyNode): AnyNode[] {
  if (node.type === 'MemberExpression' && !node.computed) return [node.object];
  return node.type === 'Property' && !node.computed ? [node.value] : listChildren(node);
}

/**
 * Lists the changing variables that a function uses. They must be passed to the function, because inside it the type
 * checker would otherwise lose track of their current types.
 */
function listCapturedVariables(node: AnyNode, { locals }: NameScope): string {
  const used = listNodes(node).map((part) => (part.type === 'Identifier' ? locals.get(part.name) : undefined));
  return [...new Set(used.flatMap((local) => (local?.isChanging ? local.name : [])))].join(', ');
}

/**
 * Translates an expression of a template to TypeScript for the type check, with the same number of lines. Macros use
 * the members of their template without a prefix, which is added here.
 */
export function translateExpression({ node: top, source }: Expression, names: NameScope): string {
  const translateNode = (node: AnyNode, localNames: string[]): string => {
    if (node.type === 'ThisExpression') return names.self;
    if (node.type === 'Identifier') return localNames.includes(node.name) ? node.name : translateName(node.name, names);
    if (node.type === 'Property' && node.shorthand)
      return `${getPropertyName(node)}: ${translateNode(node.value, localNames)}`;
    const isFunction = 'params' in node;
    const inner = isFunction ? [...localNames, ...listDeclaredNames(node)] : localNames;
    const text = replaceRanges(
      source.slice(node.start, node.end),
      listTranslatableParts(node).map((part) => [
        part.start - node.start,
        part.end - node.start,
        translateNode(part, inner),
      ]),
    );
    const capturedVariables = isFunction && listCapturedVariables(node, names);
    return capturedVariables ? `((${capturedVariables}) => ${text})(${capturedVariables})` : text;
  };
  return translateNode(top, []);
}
