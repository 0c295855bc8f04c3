import { addDays } from './addDays';
import type { DateParsingOptions } from './DateParsingOptions';
import type { InputPattern } from './InputPattern';
import { defineDateMembers } from './members';

/** The parts of a typed date. The month is either a number or an English code such as "JAN". */
type DatePieces = [day: string, month: string, year?: string];

const monthText = /[a-z]{3}/i;
const isNumber = (piece: string): boolean => /^\d+$/.test(piece);

const patternToken = 'yyyy|yy|dd|d|MMM|MM|M|I';
const patternSeparator = '(?:\\s+|[^dMyI])';
const patternShape = new RegExp(
  `^(${patternToken})${patternSeparator}(${patternToken})(?:${patternSeparator}(${patternToken}))?$`,
);

/** Splits a typed date into its two or three parts. Returns null if there are fewer or more. */
function splitDate(text: string): string[] | null {
  const pieces = isNumber(text)
    ? [text.slice(0, 2), text.slice(2, 4), text.slice(4)]
    : text.replace(monthText, ' $& ').split(/\W+/);
  const nonEmptyPieces = pieces.filter(Boolean);
  return nonEmptyPieces.length === 2 || nonEmptyPieces.length === 3 ? nonEmptyPieces : null;
}

export const parsing = defineDateMembers({
  /** Parses a date that the user has typed. Returns null if the text isn't a valid date. */
  interpret(text: string, options?: DateParsingOptions | Date | null): Date | null {
    const settings: DateParsingOptions = vanto.utils.Type.isDate(options)
      ? { referenceDate: options }
      : (options ?? {});
    const typed = vanto.utils.Type.isString(text) ? text.trim() : '';
    const pattern = settings.inputPattern ?? settings.outputPattern;
    const matched = pattern && this._interpretByPattern(typed, pattern);
    if (matched) return matched;
    if (!typed) return null;

    if (!/^[\d\W]*([a-z]{3}[\d\W]*)?$/i.test(typed)) return null;
    if (/^\d{1,2}$/.test(typed)) return this.interpretWithDate(typed);
    if (/^[+-]\d{1,3}$/.test(typed)) return this.interpretWithRefDate(typed, settings.referenceDate);
    if (/^\d{1,2}[a-z]{3}\d{0,4}\/[+-]\d{1,3}$/i.test(typed)) return this.interpretFullDateRef(typed);
    if (typed.length < 3) return null;
    if (typed.length === 3 && !/^\d\W\d$/.test(typed)) return this.interpretMonth(typed);

    const full = typed.length === 3 ? `0${typed}` : typed;
    if (settings.isMonthYear) return this.interpretMonthAndYear(full, settings.yearBeforeMonth);
    const { dateBeforeMonth } = vanto.utils.environment.Date.getDateFormats();
    return this.interpretDateAndMonth(full, settings.isDateBeforeMonth ?? dateBeforeMonth);
  },

  /** Parses a day of the current month, such as "15". Returns null if the month doesn't have that day. */
  interpretWithDate(text: string): Date | null {
    const day = Number(text);
    const date = new Date();
    date.setDate(day);
    return date.getDate() === day ? date : null;
  },

  /**
   * Adds a typed number of days, such as "+3", to the reference date or, if there is none, to today. Returns null for
   * more than 365 days.
   */
  interpretWithRefDate(text: string, referenceDate?: Date | null): Date | null {
    const offset = Number(text);
    return Math.abs(offset) <= 365 ? addDays(referenceDate ?? new Date(), offset) : null;
  },

  /** Parses a date with an offset. "10JAN/+3" means three days after 10 January. */
  interpretFullDateRef(text: string): Date | null {
    const [dateText, offset] = text.split('/');
    const date = this.interpretDateAndMonth(dateText, true);
    return date && this.interpretWithRefDate(offset, date);
  },

  /** Parses a month such as "JAN". Returns the first day of that month or, for the current month, today. */
  interpretMonth(text: string): Date | null {
    const month = this._interpret_monthTexts.indexOf(text.toUpperCase());
    const date = new Date();
    if (month < 0) return null;
    if (month !== date.getMonth()) date.setMonth(month, 1);
    return date;
  },

  interpretDateAndMonth(text: string, dateBeforeMonth?: boolean): Date | null {
    const pieces = splitDate(text);
    if (!pieces) return null;
    const [first, second, third] = pieces;
    if (monthText.test(second)) return this._buildDate([first, second, third], this._cutYear);
    if (third === undefined) {
      if (dateBeforeMonth && monthText.test(first)) return this._buildDate(['1', first, second], this._cutYear);
      if (!dateBeforeMonth && second.length > 2) {
        return this._buildDate([second.slice(0, 2), first, second.slice(2)], this._cutYear);
      }
    }
    return this._buildDate(dateBeforeMonth ? [first, second, third] : [second, first, third], this._cutYear);
  },

  interpretMonthAndYear(text: string, yearBeforeMonth?: boolean): Date | null {
    const pieces = splitDate(text);
    if (!pieces) return null;
    const [first, second, third] = pieces;
    const cutYear = this._cutYear + 10;
    if (third === undefined) {
      const yearFirst = yearBeforeMonth && !monthText.test(first);
      return this._buildDate(yearFirst ? ['1', second, first] : ['1', first, second], cutYear);
    }
    if (monthText.test(second)) return this._buildDate([first, second, third], cutYear);
    if (!yearBeforeMonth) return this._buildDate(['1', first, second + third], cutYear);
    if (monthText.test(third)) return this._buildDate([first, third, second], cutYear);
    return this._buildDate(['1', third, first + second], cutYear);
  },

  /**
   * Parses a time that the user has typed. Returns today's date at that time, or null if the text isn't a valid time.
   */
  interpretTime(text: string): Date | null {
    if (!vanto.utils.Type.isString(text) || !/^\d/.test(text)) return null;
    const marker = /am|pm|a\.m\.|p\.m\.|a|p|\sp\sm/i.exec(text)?.[0] ?? '';
    let remainingText = text.replace(marker, '').replace(/[^\dhm\\;,.\-:/]/gi, '');

    const [hourText] = /^(24|[01]\d|2[0-3]|\d)/.exec(remainingText) ?? [''];
    if (!hourText || (hourText.length === 1 && /^\d\d../.test(remainingText))) return null;
    let hours = Number(hourText) % 24;
    if (/p/i.test(marker) && hours < 12) hours += 12;
    if (/a/i.test(marker) && hours === 12) hours = 0;

    const skipField = (used: number): void => {
      remainingText = remainingText.slice(used).replace(/[hm\\;,.\-:/]/, '');
    };
    const readMinutesOrSeconds = (): number => {
      const [numberText] = /^([0-5]\d|\d)/.exec(remainingText) ?? [''];
      if (numberText) skipField(numberText.length);
      return Number(numberText);
    };
    skipField(hourText.length);
    const minutes = readMinutesOrSeconds();
    const date = new Date();
    date.setHours(hours, minutes, readMinutesOrSeconds());
    return date;
  },

  /**
   * Parses the text with the first pattern that fits. Returns null if no pattern fits, or if a pattern is invalid
   * because it contains the same field twice.
   */
  _interpretByPattern(text: string, patterns: InputPattern | readonly InputPattern[]): Date | null {
    const type = vanto.utils.Type;
    for (const pattern of type.isArray(patterns) ? (patterns as InputPattern[]) : [patterns as InputPattern]) {
      if (type.isFunction(pattern)) {
        const date = (pattern as (text: string) => unknown)(text);
        if (type.isDate(date)) return date;
      } else if (!type.isString(pattern)) {
        this.$logError(this.INVALID_INPUT_PATTERN_TYPE, [pattern]);
      } else if ([/yyyy|yy/g, /MMM|MM|I/g, /dd/g].some((field) => (pattern.match(field) ?? []).length > 1)) {
        this.$logError(this.INVALID_INPUT_PATTERN_DUPLICATE, [pattern]);
        return null;
      } else {
        const date = this._interpretByTokens(text, patternShape.exec(pattern)?.slice(1).filter(Boolean) ?? []);
        if (date) return date;
      }
    }
    return null;
  },

  /**
   * Parses the text with the tokens of a pattern, such as "dd" and "MM". Each typed number must be as long as its
   * token: "05" fits "dd", but "5" doesn't.
   */
  _interpretByTokens(text: string, tokens: string[]): Date | null {
    const fieldLetters = tokens.map((token) => token[0].replace('I', 'M'));
    if (!fieldLetters.includes('M') || new Set(fieldLetters).size < fieldLetters.length) return null;
    const fieldPatterns = tokens.map((token) => (/MMM|I/.test(token) ? '([a-zA-Z]{3})' : `(\\d{${token.length}})`));
    const fieldValues = new RegExp(`^${fieldPatterns.join(patternSeparator)}$`).exec(text)?.slice(1);
    if (!fieldValues) return null;
    const getFieldValue = (letter: string, defaultValue = ''): string =>
      fieldValues[fieldLetters.indexOf(letter)] ?? defaultValue;
    const thisYear = String(new Date().getFullYear());
    return this._buildDate([getFieldValue('d', '1'), getFieldValue('M'), getFieldValue('y', thisYear)], this._cutYear);
  },

  /**
   * Creates the date at midnight, or returns null if the day doesn't exist. If the year is missing, uses this year or,
   * for a day that has passed, next year.
   */
  _buildDate([day, month, year]: DatePieces, cutYear: number): Date | null {
    const monthIndex = isNumber(month) ? Number(month) - 1 : this._interpret_monthTexts.indexOf(month.toUpperCase());
    const today = new Date();
    let fullYear = today.getFullYear();
    if (year !== undefined) {
      fullYear = Number(year);
      if (fullYear < 100) fullYear += fullYear > cutYear ? 1900 : 2000;
    } else if (this.compare(new Date(fullYear, monthIndex, Number(day)), today) < 0) {
      fullYear += 1;
    }
    const date = new Date(fullYear, monthIndex, Number(day));
    const isExistingDate =
      date.getDate() === Number(day) && date.getMonth() === monthIndex && date.getFullYear() === fullYear;
    return isExistingDate ? date : null;
  },
});
