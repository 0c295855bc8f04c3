const groupOfRules = /^@(media|supports|container|layer)\b/i;
const commentOrString = /\/\*.*?\*\/|(["'])(?:\\.|(?!\1)[^\\])*\1/gs;
const outerComma = /,(?![^(]*\))/;

/**
 * Adds a prefix to every selector of a style sheet, and counts the selectors. This includes the rules inside `@media`
 * and similar blocks, but not the steps of `@keyframes`, which aren't selectors.
 */
export function scopeSelectors(text: string, prefix: string): { text: string; selectors: number } {
  const literals: string[] = [];
  // Replace comments and strings by numbered placeholders, since they may contain braces and commas.
  const pieces = text.replace(commentOrString, (literal) => `"${literals.push(literal) - 1}"`).split('}');
  if (pieces.length < 2) return { text, selectors: 0 };
  /** For each block that is open at the current position, whether it contains style rules, as `@media` does. */
  const open: boolean[] = [];
  let selectors = 0;

  const scope = (head: string): string => {
    const trimmed = head.trim();
    const isAmongRules = open.at(-1) ?? true;
    open.push(isAmongRules && groupOfRules.test(trimmed));
    if (!trimmed || !isAmongRules || trimmed.startsWith('@')) return trimmed;
    const scoped = trimmed.split(outerComma).map((selector) => `${prefix} ${selector.trim()}`);
    selectors += scoped.length;
    return scoped.join(', ');
  };

  const scopedPieces = pieces.map((piece) => {
    const parts = piece.split('{');
    const lastPart = parts.pop();
    const heads = parts.map((head, index) => (index > 0 ? '\n' : '') + scope(head));
    open.pop();
    return [...heads, lastPart].join(' {');
  });
  const scoped = scopedPieces.join('}\n').replace(/"(\d+)"/g, (_all, index) => literals[index]);
  return { text: scoped, selectors };
}
