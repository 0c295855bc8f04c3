import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';

/** Parses the templates of style sheets, in which a brace can belong to a template statement or to a CSS rule. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSParser',
  $extends: 'vanto.templates.Parser',
  $singleton: true,
  $statics: {
    MISSING_OPENINGBRACES: "line %1: Template parsing error: could not find corresponding '{'.",
  },
  $prototype: {
    /**
     * Parses the template of a style sheet. Braces belong to CSS rules unless they enclose a `${...}` expression or a
     * statement whose name is a key of `statements`.
     */
    parseTemplate(text: string, context?: SourceContext, statements: object = {}): Statement | null {
      this.context = context;
      this._prepareSource(text);
      this._recordLineStarts();
      return this._escapeRuleBraces(statements) ? this._buildStatementTree() : null;
    },

    /**
     * Escapes the braces of CSS rules with a backslash, so that they aren't parsed as template statements. Returns
     * false if a brace has no counterpart.
     */
    _escapeRuleBraces(statements: object): boolean {
      const text = this._text;
      const pieces: string[] = [];
      let copyStart = 0;
      let depth = 0;
      let outermostBrace = 0;
      let statementDepth = 0;
      for (const { 0: brace, index } of text.matchAll(/[{}]/g)) {
        if (vanto.utils.String.isEscaped(text, index)) continue;
        if (brace === '{' && depth++ === 0) outermostBrace = index;
        if (depth === 0) {
          this._logParsingError(this.MISSING_OPENINGBRACES, [], index);
          return false;
        }
        if (statementDepth === 0) {
          const name = /^\{[\s/]*(\w+)/.exec(text.slice(index, this._findNextBrace('}', index)))?.[1];
          if (brace === '{' && (text[index - 1] === '$' || (name && Object.hasOwn(statements, name)))) {
            statementDepth = depth;
          } else {
            pieces.push(text.slice(copyStart, index), '\\');
            copyStart = index;
          }
        }
        if (brace === '}') {
          if (statementDepth === depth) statementDepth = 0;
          depth--;
        }
      }
      if (depth > 0) {
        this._logParsingError(this.MISSING_CLOSINGBRACES, [], outermostBrace);
        return false;
      }
      this._text = pieces.join('') + text.slice(copyStart);
      this._recordLineStarts();
      return true;
    },
  },
});
