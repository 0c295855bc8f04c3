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
  const openBlocksContainRules: boolean[] = [];
  let selectors = 0;

  const scopeRuleHead = (head: string): string => {
    const trimmedHead = head.trim();
    const isAmongRules = openBlocksContainRules.at(-1) ?? true;
    openBlocksContainRules.push(isAmongRules && groupOfRules.test(trimmedHead));
    if (!trimmedHead || !isAmongRules || trimmedHead.startsWith('@')) return trimmedHead;
    const scopedSelectors = trimmedHead.split(outerComma).map((selector) => `${prefix} ${selector.trim()}`);
    selectors += scopedSelectors.length;
    return scopedSelectors.join(', ');
  };

  const scopedPieces = pieces.map((piece) => {
    const parts = piece.split('{');
    const lastPart = parts.pop();
    const heads = parts.map((head, index) => (index > 0 ? '\n' : '') + scopeRuleHead(head));
    openBlocksContainRules.pop();
    return [...heads, lastPart].join(' {');
  });
  const scoped = scopedPieces.join('}\n').replace(/"(\d+)"/g, (_all, index) => literals[index]);
  return { text: scoped, selectors };
}
