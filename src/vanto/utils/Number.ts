import type { CurrencyFormats } from './environment/CurrencyFormats';
import type { DecimalFormatSymbols } from './environment/DecimalFormatSymbols';
import type { Format } from './environment/Format';
import type { NumberPattern } from './NumberPattern';

type Symbols = Partial<DecimalFormatSymbols> | null;

const numberPatternSyntax = /^(¤)?([,#0]+)(?:\.([#0]+))?(¤)?$/;
const plainNumberSyntax = /^([-+]?\d+\.?\d*|\.\d+)$/;
/**
 * Formats a number without an exponent, which JavaScript's own conversion adds to very large and very small numbers.
 */
const plainNumberFormat = new Intl.NumberFormat('en', { useGrouping: false, maximumFractionDigits: 20 });

const resolve = (format: Format): string => (typeof format === 'function' ? format() : format);

/** Formats numbers and amounts according to patterns such as "#,##0.00", and parses numbers that the user has typed. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Number',
  $singleton: true,
  $dependencies: [
    'vanto.core.AppEnvironment',
    'vanto.utils.String',
    'vanto.utils.Type',
    'vanto.utils.environment.Number',
  ],
  $statics: {
    INVALID_FORMAT: 'The format used for %1 is invalid, please check bean %2',
    DECIMAL_BEAN: 'vanto.utils.environment.NumberCfgBeans.DecimalFormatSymbols',
    CURRENCY_BEAN: 'vanto.utils.environment.NumberCfgBeans.CurrencyFormatsCfg',
  },
  $fields: {} as {
    _symbols: DecimalFormatSymbols;
    _currencyFormats: CurrencyFormats;
    _patterns: Map<string, NumberPattern>;
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._patterns = new Map();
    // These defaults apply if the initial settings are invalid.
    this._symbols = { decimalSeparator: '.', groupingSeparator: ',', strictGrouping: true };
    this._currencyFormats = { currencyFormat: '', currencySymbol: '' };
    this._appEnvChanged({ changedProperties: null });
    vanto.core.AppEnvironment.$on({ environmentChanged: this._appEnvChanged, scope: this });
  },
  $destructor: function () {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Converts a string such as "-3.5" to a number. Returns null if the string isn't a plain decimal number. */
    toNumber(text: string): number | null {
      return plainNumberSyntax.test(text) ? Number(text) : null;
    },

    /**
     * Converts a number as the user has typed it, such as "1,234.5", to a plain form such as "1234.5". Returns null if
     * the number or the pattern is invalid.
     */
    interpretNumber(text: string, pattern?: Format | null, symbols?: Symbols): string | null {
      const parsedPattern = this._explode(pattern);
      if (!parsedPattern) return null;
      const { decimalSeparator, groupingSeparator, strictGrouping } = this._completeSymbols(symbols, true);
      const [, sign, digits] = /^([-+]?)(.*)$/s.exec(text) as unknown as string[];
      const groups = digits.split(groupingSeparator);
      if (groups.length > 1) {
        const hasMisplacedSeparator =
          !groups[0] || groups.slice(0, -1).some((group) => group.includes(decimalSeparator));
        if (
          hasMisplacedSeparator ||
          (strictGrouping && !this._areValidDigitGroups(groups, parsedPattern, decimalSeparator))
        )
          return null;
      }
      const ungrouped = groups.join('');
      if (decimalSeparator !== '.' && ungrouped.includes('.')) return null;
      const plain = sign + ungrouped.replace(decimalSeparator, '.');
      return plainNumberSyntax.test(plain) ? plain : null;
    },

    /**
     * Formats a number with the given pattern or, without a pattern, with the currency pattern from the settings. A
     * value that isn't a number is returned unchanged. If the pattern is invalid, returns an empty string.
     */
    formatNumber(value: number | string, pattern?: Format | null, symbols?: Symbols): string {
      return this._formatByPattern(value, pattern, symbols, '');
    },

    /**
     * Formats a number like `formatNumber`, but also writes the currency symbol from the settings where the pattern has
     * "¤".
     */
    formatCurrency(value: number | string, pattern?: Format | null, symbols?: Symbols): string {
      return this._formatByPattern(value, pattern, symbols, resolve(this._currencyFormats.currencySymbol));
    },

    isValidPattern(pattern?: Format | null): boolean {
      return numberPatternSyntax.test(this._getPatternText(pattern));
    },

    /** Returns the text of a pattern. Without a pattern, the currency pattern of the settings is used. */
    _getPatternText(pattern: Format | null | undefined): string {
      return (pattern && resolve(pattern)) || resolve(this._currencyFormats.currencyFormat);
    },

    _formatByPattern(
      value: number | string,
      pattern: Format | null | undefined,
      symbols: Symbols | undefined,
      currency: string,
    ): string {
      const number = vanto.utils.Type.isString(value) && value.trim() ? Number(value) : value;
      if (typeof number !== 'number' || !Number.isFinite(number)) return value as string;
      const parsedPattern = this._explode(pattern);
      if (!parsedPattern) return '';
      const { decimalSeparator, groupingSeparator } = this._completeSymbols(symbols);
      const absoluteValue = Math.abs(number);
      let [integer, fraction = ''] = plainNumberFormat.format(absoluteValue).split('.');
      if (fraction.length > parsedPattern.maxDecLen)
        [integer, fraction = ''] = absoluteValue.toFixed(parsedPattern.maxDecLen).split('.');

      integer = integer.padStart(parsedPattern.minIntLen, '0');
      if (parsedPattern.hasGrouping) {
        const patternGroups = parsedPattern.integer.split(',').slice(1).reverse();
        const groupSizes = parsedPattern.regularGroup || patternGroups.map((group) => group.length);
        integer = (vanto.utils.String.chunk(integer, groupSizes) as string[]).join(groupingSeparator);
      }
      fraction = vanto.utils.String.crop(fraction.padEnd(parsedPattern.minDecLen, '0'), parsedPattern.minDecLen, '0');
      const text = (number < 0 ? '-' : '') + integer + (fraction && decimalSeparator + fraction);
      if (parsedPattern.currencyBegin) return currency + text;
      return parsedPattern.currencyEnd ? text + currency : text;
    },

    /** Splits a pattern into its parts. Logs an error and returns null if it is invalid. */
    _explode(pattern: Format | null | undefined): NumberPattern | null {
      const text = this._getPatternText(pattern);
      const cachedPattern = this._patterns.get(text);
      if (cachedPattern) return cachedPattern;
      const match = numberPatternSyntax.exec(text);
      if (!match) {
        this.$logError(this.INVALID_FORMAT, ['formatCurrency', this.CURRENCY_BEAN]);
        return null;
      }
      const [, begin, integer, decimal = '', end] = match;
      const digits = integer.replaceAll(',', '');
      const [, ...groups] = integer.split(',');
      const lastGroup = groups.at(-1)?.length ?? 0;
      const exploded: NumberPattern = {
        currencyBegin: !!begin,
        currencyEnd: !!end,
        integer,
        decimal,
        minIntLen: digits.includes('0') ? digits.length - digits.indexOf('0') : 0,
        hasGrouping: groups.length > 0,
        regularGroup: groups.every((group) => group.length === lastGroup) ? lastGroup : 0,
        minDecLen: decimal.lastIndexOf('0') + 1,
        maxDecLen: Math.min(decimal.length, 20),
      };
      this._patterns.set(text, exploded);
      return exploded;
    },

    /** Whether the digit groups of a typed number match those of the pattern. */
    _areValidDigitGroups(
      groups: string[],
      { integer, regularGroup }: NumberPattern,
      decimalSeparator: string,
    ): boolean {
      const expectedSizes = integer.split(',').map((group) => group.length);
      if (expectedSizes.length === 1 || (!regularGroup && groups.length > expectedSizes.length)) return false;
      const [firstGroup, ...others] = groups;
      if (!/^\d+$/.test(firstGroup) || (regularGroup && firstGroup.length > regularGroup)) return false;
      const lastGroup = others.pop()?.split(decimalSeparator)[0];
      if (lastGroup?.length !== expectedSizes.at(-1)) return false;
      // Compare from the right, since a shorter number has fewer groups than the pattern.
      return others.reverse().every((group, index) => group.length === (regularGroup || expectedSizes.at(-2 - index)));
    },

    /**
     * Returns the given separators, and takes missing ones from the settings. If `shouldValidate` is true and the
     * result is invalid, returns the separators from the settings instead.
     */
    _completeSymbols(symbols: Symbols | undefined, shouldValidate?: boolean): DecimalFormatSymbols {
      if (!symbols) return this._symbols;
      const completedSymbols = {
        decimalSeparator: symbols.decimalSeparator || this._symbols.decimalSeparator,
        groupingSeparator: symbols.groupingSeparator || this._symbols.groupingSeparator,
        strictGrouping: symbols.strictGrouping ?? this._symbols.strictGrouping,
      };
      return !shouldValidate || this._areValidSymbols(completedSymbols) ? completedSymbols : this._symbols;
    },

    _areValidSymbols({ decimalSeparator, groupingSeparator }: DecimalFormatSymbols): boolean {
      const isSeparator = (text: string): boolean => /^\D$/s.test(text);
      let invalidSymbol = '';
      if (!isSeparator(groupingSeparator)) invalidSymbol = 'groupingSeparator';
      if (!isSeparator(decimalSeparator) || decimalSeparator === groupingSeparator) invalidSymbol = 'decimalSeparator';
      if (invalidSymbol) this.$logError(this.INVALID_FORMAT, [invalidSymbol, this.DECIMAL_BEAN]);
      return !invalidSymbol;
    },

    /** Applies changed number settings. If a new setting is invalid, the previous one stays in use. */
    _appEnvChanged({ changedProperties }: { changedProperties: string[] | null }): void {
      const settings = ['decimalFormatSymbols', 'currencyFormats'];
      if (changedProperties && !settings.some((setting) => changedProperties.includes(setting))) return;
      const environment = vanto.utils.environment.Number;
      const symbols = environment.getDecimalFormatSymbols();
      if (this._areValidSymbols(symbols)) this._symbols = { ...symbols };
      const formats = environment.getCurrencyFormats();
      if (vanto.utils.Type.isString(formats.currencyFormat) || vanto.utils.Type.isFunction(formats.currencyFormat)) {
        this._currencyFormats = { ...formats };
      } else {
        this.$logError(this.INVALID_FORMAT, ['currencyFormat', this.CURRENCY_BEAN]);
      }
    },
  },
});
