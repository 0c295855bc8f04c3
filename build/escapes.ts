import type { Statement } from '../src/vanto/templates/Statement';
import { parseTemplates } from './templates';

export interface UnescapedExpression {
  file: string;
  line: number;
  expression: string;
}

/** Expressions that can't carry text from outside, whatever the data holds. */
const harmless: { expression: RegExp; why: string }[] = [
  { expression: /^[\w.]+\.length$|^\w+_ct$/, why: 'a count' },
  { expression: /^-?[\d.]+$|^[^"'?]*\?\s*(["'])[^"']*\1\s*:\s*(["'])[^"']*\2$/, why: 'a choice between fixed texts' },
  { expression: /^\$getId\((["'])[\w-]*\1\)$/, why: 'the DOM id of an id of the template' },
  { expression: /^counter\.markup$/, why: 'a count of the side menu, or its own waiting image' },
];

/** Escaping comes last, or before marks of search words only; an option would take some of it away. */
const escaped = /\|escapeforhtml(\|(highlight|starthighlight|highlightfromnewword)\b[^|]*)*$/i;

function collect(file: string, statement: Statement): UnescapedExpression[] {
  const inner = (statement.content ?? []).flatMap((child) => collect(file, child));
  const expression = statement.paramBlock.trim();
  if (statement.name !== '#EXPRESSION#' || escaped.test(expression)) return inner;
  if (harmless.some((allowed) => allowed.expression.test(expression))) return inner;
  return [{ file, line: statement.lineNumber, expression }];
}

/** The expressions of templates and macro libraries that write a value as it is. */
export async function findUnescapedExpressions(files: string[]): Promise<UnescapedExpression[]> {
  const sources = files.filter((file) => /\.(tpl|tml)$/.test(file));
  const trees = await parseTemplates(sources);
  return trees.flatMap((tree, index) => (tree ? collect(sources[index], tree) : []));
}
