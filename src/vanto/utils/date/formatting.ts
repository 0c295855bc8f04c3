import type { Format } from '../environment/Format';
import { defineDateMembers } from './members';
import { toUtcDate } from './toUtcDate';

type DateFormatter = (date: Date) => string;
/** Formats one field of a date, such as the year. `length` is the number of letters in the pattern: 4 for "yyyy". */
type FieldFormatter = (date: Date, length: number) => string;

const padNumber = (value: number, length: number): string => String(value).padStart(length, '0');
/** Formats hours, minutes or seconds. They have a leading zero only if the pattern has two letters, as in "HH". */
const formatTimeField = (value: number, length: number): string => padNumber(value, length === 2 ? 2 : 1);

/** The functions that format the fields of a date, by pattern letter. */
const formatPatterns: Record<string, FieldFormatter | undefined> = {
  d: (date, length) => padNumber(date.getDate(), length),
  M: (date, length) => {
    const { month, monthShort } = vanto.utils.Date.dateRes;
    const index = date.getMonth();
    if (length < 3) return padNumber(index + 1, length);
    if (length > 3) return month[index];
    return monthShort ? monthShort[index] : month[index].slice(0, 3);
  },
  I: (date) => vanto.utils.Date._interpret_monthTexts[date.getMonth()],
  y: (date, length) => {
    const year = date.getFullYear();
    return length < 3 ? String(year).slice(2) : padNumber(year, length);
  },
  G: () => vanto.utils.Date.NOT_SUPPORTED_MESSAGE,
  E: (date, length) => {
    const { day, dayShort } = vanto.utils.Date.dateRes;
    const index = date.getDay();
    if (length > 3) return day[index];
    return dayShort ? dayShort[index] : day[index].slice(0, length);
  },
  h: (date, length) => formatTimeField(date.getHours() % 12 || 12, length),
  H: (date, length) => formatTimeField(date.getHours(), length),
  a: (date) => {
    const { am, pm } = vanto.utils.Date.res.timeFormatLabels;
    return date.getHours() < 12 ? am : pm;
  },
  m: (date, length) => formatTimeField(date.getMinutes(), length),
  s: (date, length) => formatTimeField(date.getSeconds(), length),
};

export const formatting = defineDateMembers({
  formatPatterns,

  /**
   * Formats a date with a pattern, in local time or, if `utc` is true, in UTC. Returns an empty string if the date is
   * missing or invalid.
   */
  format(date: Date | null | undefined, pattern: Format, utc?: boolean): string {
    const text = typeof pattern === 'function' ? pattern() : pattern;
    if (!vanto.utils.Type.isString(text)) {
      this.$logError(this.INVALID_FORMAT_TYPE);
      return '';
    }
    if (!vanto.utils.Type.isDate(date) || Number.isNaN(date.getTime())) return '';
    return this._getFormatFunction(text)(utc ? toUtcDate(date) : date);
  },

  _getFormatFunction(pattern: string): DateFormatter {
    let formatter = this._formatCache.get(pattern);
    if (!formatter) {
      formatter = this._compileFormat(pattern);
      this._formatCache.set(pattern, formatter);
    }
    return formatter;
  },

  _compileFormat(pattern: string): DateFormatter {
    const partFormatters: DateFormatter[] = [];
    let literal = '';
    let fieldLetters = '';
    let isUpperCase = false;
    let isQuoted = false;
    /** Whether the latest quote was itself added to the text. */
    let isQuoteWritten = false;
    let previousCharacter = '';

    const addLiteral = (): void => {
      const text = literal;
      if (text) partFormatters.push(() => text);
      literal = '';
    };
    const addField = (): void => {
      const [letter, length] = [fieldLetters[0], fieldLetters.length];
      fieldLetters = '';
      if (!letter) return;
      if (letter === 'U') {
        isUpperCase = true;
        return;
      }
      const formatField = this.formatPatterns[letter];
      if (formatField) {
        partFormatters.push((date) => formatField(date, length));
      } else {
        this.$logError(this.FORMATTER_STATEMENT_NOT_FOUND, [letter, pattern]);
        partFormatters.push(() => this.PATTERN_ERROR_MESSAGE);
      }
    };

    for (const character of pattern) {
      if (character !== previousCharacter) addField();
      if (character === "'") {
        isQuoteWritten = previousCharacter === "'" && !(isQuoted && isQuoteWritten);
        if (isQuoteWritten) literal += "'";
        isQuoted = !isQuoted;
      } else if (isQuoted || /\W/.test(character)) {
        literal += character;
      } else {
        addLiteral();
        fieldLetters += character;
      }
      previousCharacter = character;
    }
    if (isQuoted) this.$logError(this.FORMATTER_UNFINISHED_LITTERAL, [pattern]);
    addField();
    addLiteral();
    return (date) => {
      const text = partFormatters.map((part) => part(date)).join('');
      return isUpperCase ? text.toUpperCase() : text;
    };
  },
});
