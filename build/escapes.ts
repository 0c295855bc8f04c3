import type { Statement } from '../src/vanto/templates/Statement';
import { parseTemplates } from './templates';

export interface UnescapedExpression {
  file: string;
  line: number;
  expression: string;
}

/** Expressions that are safe without `escapeforhtml`, whatever the data contains. */
const safeExpressions: { expression: RegExp; reason: string }[] = [
  { expression: /^\w+_ct$/, reason: "a loop's count" },
  {
    expression: /^-?[\d.]+$|^[^"'?|]*\?\s*(["'])[^"']*\1\s*:\s*(["'])[^"']*\2$/,
    reason: 'a choice between fixed texts',
  },
  { expression: /^\$getId\((["'])[\w-]*\1\)$/, reason: 'the DOM id for a fixed id in the template' },
  { expression: /^escapeExceptFormatting\(\w+\)$/, reason: 'escapes everything except simple formatting' },
  {
    expression: /^data\.extraContent\|default:""$/,
    reason: 'markup of the segment details page, which escapes its texts',
  },
];

/**
 * Matches expressions whose value is escaped. `escapeforhtml` must not have options, because they switch off a part of
 * the escaping. Only modifiers that highlight search words may follow it.
 */
const escapedExpression = /\|escapeforhtml(\|(highlight|starthighlight|highlightfromnewword)\b[^|]*)*$/i;

/**
 * Matches markup after which escaping doesn't help: an expression that follows would be an attribute value without
 * quotes, or code of an event handler.
 */
const unsafeContext = /\s[\w-]+=$|\son\w+=("[^"]*|'[^']*)$/;

/**
 * Matches the start of an attribute that contains a URL. Escaping doesn't make a URL harmless, so links must use the
 * macro `href` of the library `Common`, which calls `getSafeAddress`.
 */
const addressStart = /\s(href|action)=["']\s*$/i;
const checkedAddress = /^getSafeAddress\(/;

const joinMarkup = (statements: Statement[]): string =>
  statements.map(({ name, paramBlock }) => (name === '#TEXT#' ? paramBlock : '…')).join('');

function findUnescapedInStatement(file: string, statement: Statement, before: Statement[] = []): UnescapedExpression[] {
  const inner = (statement.content ?? []).flatMap((child, index, all) =>
    findUnescapedInStatement(file, child, all.slice(0, index)),
  );
  const expression = statement.paramBlock.trim();
  if (statement.name !== '#EXPRESSION#') return inner;
  const markup = joinMarkup(before);
  const isUncheckedAddress = addressStart.test(markup) && !checkedAddress.test(expression);
  if (escapedExpression.test(expression) && !unsafeContext.test(markup) && !isUncheckedAddress) return inner;
  if (safeExpressions.some((allowed) => allowed.expression.test(expression))) return inner;
  return [{ file, line: statement.lineNumber, expression }];
}

/** Finds expressions in templates and macro libraries that write a value without the necessary escaping. */
export async function findUnescapedExpressions(files: string[]): Promise<UnescapedExpression[]> {
  const sources = files.filter((file) => /\.(tpl|tml)$/.test(file));
  const trees = await parseTemplates(sources);
  return trees.flatMap((tree, index) => (tree ? findUnescapedInStatement(sources[index], tree) : []));
}
