/*
 * Turns template text into a tree of statements by scanning for unescaped braces. The steps share
 * state and depend on their order: `_prepareSource` fills `_text`, `_recordLineStarts` indexes its
 * line feeds, and `_buildStatementTree` then reads both. Expressions, plain text and CDATA
 * sections become nodes with names such as `#TEXT#`, next to the named statements. The first error
 * found while building the tree is logged with its line number and ends the parse with null.
 */
import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';

/** Removes comments and indentation, but no line breaks, so that every statement keeps its line number. */
function removeCommentsAndIndentation(text: string): string {
  return text
    .replace(/\/\*[\s\S]*?\*\//g, (comment) => comment.replace(/[^\n]+/g, ''))
    .replace(/^\/\/.*$/gm, '')
    .replace(/([\s;}>{,(])\/\/(?:[^"\n]*"[^"\n]*")*[^"\n]*$/gm, '$1')
    .replace(/^[ \t]+|[ \t]+$/gm, '');
}

/**
 * Must run after the braces have been located, because an unescaped `\{` would look like the start
 * of a statement.
 */
function resolveEscapes(text: string): string {
  return text.replace(/\\([/{}$\\*])/g, '$1');
}

/** The base class of the parsers, which turn a template source into a tree of statements. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Parser',
  $dependencies: ['vanto.utils.String'],
  $statics: {
    MISSING_CLOSINGBRACES: "line %1: Template parsing error: could not find corresponding '}'.",
    EXPECTING_OTHER_CLOSING_STATEMENT:
      "line %4: Template parsing error: found closing statement '%2', but '%1' (line %3) should be closed first.",
    INVALID_STATEMENT_NAME: "line %2: Template parsing error: invalid statement name: '%1'",
    STATEMENT_CLOSED_NOT_OPEN:
      "line %2: Template parsing error: could not find corresponding open statement for closing statement '%1'.",
    MISSING_CLOSING_STATEMENT: "line %2: Template parsing error: statement '%1' was open but never closed.",
  },
  $fields: {} as {
    context: SourceContext | undefined;
    /**
     * The positions stored in the statements refer to this prepared text, not to the original
     * source.
     */
    _text: string;
    /** The positions where the lines of `_text` begin: 0, followed by the position of each line feed. */
    _lineStarts: number[];
    /**
     * The last result of `positionToLineNumber`. The next search starts at this line, since positions usually ascend.
     */
    _lastLine: number;
  },
  $prototype: {
    parseTemplate(_text: string, _context?: SourceContext, _statements?: object): Statement | null | undefined {
      return undefined;
    },

    positionToLineNumber(position: number): number {
      let line = this._lineStarts[this._lastLine - 1] <= position ? this._lastLine : 1;
      while (this._lineStarts[line] <= position) line++;
      this._lastLine = line;
      return line;
    },

    /**
     * Stores the source text in `_text`, ready for parsing. Normalises line endings, and removes comments and
     * indentation except in CDATA sections.
     */
    _prepareSource(text: string): void {
      // Commented-out CDATA tags have to go before the split, which would otherwise take them for
      // real section borders.
      const normalisedText = text.replace(/\r\n?/g, '\n').replace(/\/\/.*\{\/?CDATA\}.*$/gm, '');
      const [firstPiece, ...otherPieces] = normalisedText.split('{CDATA}');
      const sections = otherPieces.map((piece) => piece.split('{/CDATA}'));
      // Each piece after a `{CDATA}` must contain exactly one `{/CDATA}`, which gives two parts.
      // Otherwise the error is logged and the text is kept with its comments and indentation.
      if (sections.some((section) => section.length !== 2)) {
        this.$logError(this.MISSING_CLOSING_STATEMENT, ['CDATA'], this.context);
        this._text = normalisedText;
        return;
      }
      const preparedSections = sections.map(
        ([verbatimText, followingText]) =>
          `{CDATA}${verbatimText}{/CDATA}${removeCommentsAndIndentation(followingText)}`,
      );
      // The pieces are trimmed separately, so spaces and tabs directly before `{CDATA}` or after
      // `{/CDATA}` are lost as well.
      this._text = removeCommentsAndIndentation(firstPiece) + preparedSections.join('');
    },

    _recordLineStarts(): void {
      this._lineStarts = [0];
      for (let lineFeed = this._text.indexOf('\n'); lineFeed >= 0; lineFeed = this._text.indexOf('\n', lineFeed + 1)) {
        this._lineStarts.push(lineFeed);
      }
      this._lastLine = 1;
    },

    // The line number is appended last, so it fills the highest placeholder of the message.
    // Returning null lets the caller log and abort in one statement.
    _logParsingError(message: string, parameters: (string | number)[], position: number): null {
      this.$logError(message, [...parameters, this.positionToLineNumber(position)], this.context);
      return null;
    },

    /** Returns the position of the next unescaped brace, or -1 if there is none. */
    _findNextBrace(brace: '{' | '}', start: number): number {
      return vanto.utils.String.indexOfNotEscaped(this._text, brace, start);
    },

    /** Returns the position of the brace that closes the block opened just before `start`, or -1 if there is none. */
    _findClosingBrace(start: number): number {
      let nextOpeningBrace = this._findNextBrace('{', start);
      let nextClosingBrace = this._findNextBrace('}', start);
      // For `{a {b} c}` and start 1, the brace at 3 raises the depth to 1, the one at 5 lowers it
      // to 0, and the one at 8 is the result.
      for (let depth = 0; nextClosingBrace >= 0; ) {
        if (nextOpeningBrace >= 0 && nextOpeningBrace < nextClosingBrace) {
          depth++;
          nextOpeningBrace = this._findNextBrace('{', nextOpeningBrace + 1);
        } else if (depth-- === 0) {
          break;
        } else {
          nextClosingBrace = this._findNextBrace('}', nextClosingBrace + 1);
        }
      }
      return nextClosingBrace;
    },

    _buildStatementTree(): Statement | null {
      const text = this._text;
      const strings = vanto.utils.String;
      // `current` is the innermost open statement, which receives new nodes, and the text before
      // `position` has already been consumed.
      const root: Statement = { name: '#ROOT#', lineNumber: 0, parent: null, content: [], paramBlock: '' };
      let current = root;
      let position = 0;

      const addStatement = (name: string, start: number, end: number, paramBlock: string): Statement => {
        const lineNumber = this.positionToLineNumber(start);
        const range = { firstCharParamIndex: start, lastCharParamIndex: end };
        const statement: Statement = { name, lineNumber, parent: current, paramBlock, ...range };
        current.content?.push(statement);
        return statement;
      };
      const addText = (end: number): void => {
        const unescapedText = resolveEscapes(text.slice(position, end));
        // Text that consists only of line feeds is dropped, but a single space, as in `${a} ${b}`,
        // is kept.
        if (/[^\n]/.test(unescapedText)) addStatement('#TEXT#', position, end, unescapedText);
      };
      const parseParameter = (start: number, end: number): string =>
        resolveEscapes(text.slice(start, end).replace(/^\n+|\n+$/g, ''));

      for (
        let openingBrace = this._findNextBrace('{', 0);
        openingBrace >= 0;
        openingBrace = this._findNextBrace('{', position)
      ) {
        const isExpression =
          openingBrace > position && text[openingBrace - 1] === '$' && !strings.isEscaped(text, openingBrace - 1);
        addText(isExpression ? openingBrace - 1 : openingBrace);
        const start = openingBrace + 1;
        const closingBrace = this._findClosingBrace(start);
        if (closingBrace < 0) return this._logParsingError(this.MISSING_CLOSINGBRACES, [], start);
        position = closingBrace + 1;

        if (isExpression) {
          addStatement('#EXPRESSION#', start, closingBrace, parseParameter(start, closingBrace));
          continue;
        }

        if (text[start] === '/') {
          const name = text.slice(start + 1, closingBrace);
          // The root is checked separately, so that a closing tag that happens to use its name
          // can't close it.
          if (name !== current.name || current === root) {
            let ancestor = current;
            // Looks for an outer statement of that name, to tell a wrongly nested closing tag from
            // one that was never opened.
            while (ancestor.parent && ancestor.name !== name) ancestor = ancestor.parent;
            return ancestor === root
              ? this._logParsingError(this.STATEMENT_CLOSED_NOT_OPEN, [name], start + 1)
              : this._logParsingError(
                  this.EXPECTING_OTHER_CLOSING_STATEMENT,
                  [current.name, name, current.lineNumber],
                  start + 1,
                );
          }
          current.lastCharContentIndex = openingBrace;
          current = current.parent as Statement;
          continue;
        }

        // An unescaped slash before the brace, as in `{name/}`, marks a statement without content,
        // which needs no closing tag.
        const isContainer = text[closingBrace - 1] !== '/' || strings.isEscaped(text, closingBrace - 1);
        const end = isContainer ? closingBrace : closingBrace - 1;
        const separatorIndex = strings.nextWhiteSpace(text, start, end, /[\s{]/);
        const nameEnd = separatorIndex < 0 ? end : separatorIndex;
        const name = text.slice(start, nameEnd);
        if (name === 'CDATA') {
          // The content is taken over verbatim, so braces and escapes in it have no effect.
          const cdataEnd = text.indexOf('{/CDATA}', position);
          if (cdataEnd < 0) return this._logParsingError(this.MISSING_CLOSING_STATEMENT, [name], start);
          addStatement('#CDATA#', closingBrace, closingBrace, text.slice(position, cdataEnd));
          position = cdataEnd + '{/CDATA}'.length;
          continue;
        }
        if (!/^[\w@:]+$/.test(name)) return this._logParsingError(this.INVALID_STATEMENT_NAME, [name], start);
        // White space after the name is skipped, but a `{` belongs to the parameters:
        // `{var{a:1}/}` gives `var` and `{a:1}`. In `{br/}`, the start is 4 and `end` is 3, hence
        // the `Math.max` below.
        const parameterStart =
          separatorIndex < 0 ? closingBrace : text[separatorIndex] === '{' ? separatorIndex : separatorIndex + 1;
        const statement = addStatement(
          name,
          parameterStart,
          Math.max(parameterStart, end),
          parseParameter(parameterStart, end),
        );
        if (isContainer) {
          statement.content = [];
          statement.firstCharContentIndex = position;
          current = statement;
        }
      }
      addText(text.length);
      if (current !== root) {
        return this._logParsingError(
          this.MISSING_CLOSING_STATEMENT,
          [current.name],
          current.firstCharContentIndex as number,
        );
      }
      // After a successful parse the source is released, so both preparing steps must run again
      // before the next one.
      this._text = '';
      this._lineStarts = [];
      return root;
    },
  },
});
