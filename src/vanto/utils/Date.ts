import { arithmetic } from './date/arithmetic';
import { formatting } from './date/formatting';
import { parsing } from './date/parsing';

/**
 * Formats dates according to patterns such as "yyyy-MM-dd", parses dates that the user has typed, and calculates with
 * dates.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Date',
  $singleton: true,
  $dependencies: ['vanto.utils.Type', 'vanto.utils.environment.Date'],
  $resources: { dateRes: 'vanto.resources.DateRes', res: 'vanto.utils.UtilsRes' },
  $statics: {
    SUNDAY: 0,
    MONDAY: 1,
    SATURDAY: 6,
    MS_IN_A_DAY: 86400000,

    PATTERN_ERROR_MESSAGE: '##PATTERN_ERROR##',
    NOT_SUPPORTED_MESSAGE: '##NOT_SUPPORTED##',
    FORMATTER_STATEMENT_NOT_FOUND: 'Following pattern %1 is not defined for this formatter: %2',
    FORMATTER_UNFINISHED_LITTERAL: 'Unfinished litteral in this formatter: %1',
    INVALID_FORMAT_TYPE: 'Application config format can only be a string or a function',
    INVALID_INPUT_PATTERN_TYPE:
      'Defined pattern : %1 inputPattern can only be a string, a function or an array of strings and/or functions',
    INVALID_INPUT_PATTERN_DUPLICATE:
      'Invalid pattern in inputPattern property definition: %1 year, month or day is duplicated',
    INVALID_FIRST_DAY_OF_WEEK: 'Invalid first day of week. Received: %1 while allowed values are: 0, 1, 6.',
  },
  $fields: {} as {
    dateRes: vanto.resources.DateRes;
    res: vanto.utils.UtilsRes;
    _formatCache: Map<string, (date: Date) => string>;
    /**
     * The latest two-digit year that belongs to this century. Higher ones belong to the previous century. If only a
     * month and a year are typed, the limit is ten years later.
     */
    _cutYear: number;
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._formatCache = new Map();
    this._cutYear = (new Date().getFullYear() + 10) % 100;
  },
  $destructor: function () {
    this._formatCache.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The month codes, which are the same in every language. */
    _interpret_monthTexts: ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEP', 'OCT', 'NOV', 'DEC'],
    ...formatting,
    ...parsing,
    ...arithmetic,
  },
});
