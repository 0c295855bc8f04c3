import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';

/** Parser of style sheets, whose rules keep their plain braces. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSParser',
  $extends: 'vanto.templates.Parser',
  $singleton: true,
  $statics: {
    MISSING_OPENINGBRACES: "line %1: Template parsing error: could not find corresponding '{'.",
  },
  $prototype: {
    /** `statements` has a key for every statement name; other braces belong to style rules. */
    parseTemplate(text: string, context?: SourceContext, statements: object = {}): Statement | null {
      this.context = context;
      this._prepare(text);
      this._countLines();
      return this._escapeRules(statements) ? this._buildTree() : null;
    },

    /** Puts a backslash before every brace outside statements and expressions; false when braces don't match. */
    _escapeRules(statements: object): boolean {
      const text = this._text;
      const pieces: string[] = [];
      let copied = 0;
      let depth = 0;
      let outermost = 0;
      let statementDepth = 0;
      for (const { 0: brace, index } of text.matchAll(/[{}]/g)) {
        if (vanto.utils.String.isEscaped(text, index)) continue;
        if (brace === '{' && depth++ === 0) outermost = index;
        if (depth === 0) {
          this._fail(this.MISSING_OPENINGBRACES, [], index);
          return false;
        }
        if (statementDepth === 0) {
          const name = /^\{[\s/]*(\w+)/.exec(text.slice(index, this._next('}', index)))?.[1];
          if (brace === '{' && (text[index - 1] === '$' || (name && Object.hasOwn(statements, name)))) {
            statementDepth = depth;
          } else {
            pieces.push(text.slice(copied, index), '\\');
            copied = index;
          }
        }
        if (brace === '}') {
          if (statementDepth === depth) statementDepth = 0;
          depth--;
        }
      }
      if (depth > 0) {
        this._fail(this.MISSING_CLOSINGBRACES, [], outermost);
        return false;
      }
      this._text = pieces.join('') + text.slice(copied);
      this._countLines();
      return true;
    },
  },
});
