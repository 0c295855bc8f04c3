import { memoize } from '../memoize';
import type { SerializerOptions } from './SerializerOptions';

type CompleteOptions = Required<Omit<SerializerOptions, 'baseIndent'>> & { baseIndent?: string };

const defaults: CompleteOptions = {
  indent: '',
  maxDepth: 100,
  escapeKeyNames: true,
  encodeParameters: false,
  reversible: false,
  serializedDatePattern: 'yyyy/MM/dd HH:mm:ss',
  keepMetadata: true,
};

const escapedInTexts = /["\\\r\n]/;
const escapedInKeys =
  /["\\\p{Cc}\u00ad\u0600-\u0604\u070f\u17b4\u17b5\u200c-\u200f\u2028-\u202f\u2060-\u206f\ufeff\ufff0-\uffff]/gu;
const unquotedKeyPattern = /^(?!\d)\w+$/;

/** Escapes control characters such as tabs, which JSON doesn't allow in strings. */
const escapeControlCharacters = (text: string): string =>
  text.replace(/\p{Cc}/gu, (character) => JSON.stringify(character).slice(1, -1));

const quoteKey = memoize((key: string): string => {
  const escaped = key.replace(escapedInKeys, (character) => {
    const short = JSON.stringify(character).slice(1, -1);
    return short === character ? `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}` : short;
  });
  return `"${escaped}"`;
});

/**
 * Whether a value consists only of plain records, lists and primitive values. `JSON.stringify` can then write it
 * without a replacer function.
 */
function isPlainData(value: unknown, depth: number): boolean {
  if (typeof value !== 'object') return typeof value !== 'function';
  if (value === null) return true;
  // Stop at this depth, because the value may contain itself. Returning false is safe: it only means that
  // `JSON.stringify` gets a replacer function.
  if (depth > 100) return false;
  if (Array.isArray(value)) {
    for (let index = 0; index < value.length; index++) if (!isPlainData(value[index], depth + 1)) return false;
    return true;
  }
  if (Object.getPrototypeOf(value) !== Object.prototype) return false;
  for (const key in value) if (!isPlainData((value as Record<string, unknown>)[key], depth + 1)) return false;
  return true;
}

function formatDate(date: Date, pattern: string): string | undefined {
  const dates = Vanto.getClassRef('vanto.utils.Date') as { format(date: Date, pattern: string): string } | undefined;
  return dates?.format(date, pattern);
}

const date = /new Date\((-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?|NaN)?\)/;
const allDates = new RegExp(date, 'g');
const allTextsAndDates = new RegExp(`"[^"\\\\\\n\\r]*(?:\\\\[^\\p{Cc}][^"\\\\\\n\\r]*)*"|${date.source}`, 'gu');

/**
 * Replaces each object that has the key `dateKey` with a date. The parser has put these objects in place of `new
 * Date(...)`.
 */
function restoreDates(value: unknown, dateKey: string): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const container = value as Record<string, unknown>;
  const time = container[dateKey];
  if (time !== undefined) return time === '' ? new Date() : new Date(Number(time));
  for (const key in container) {
    if (typeof container[key] === 'object') container[key] = restoreDates(container[key], dateKey);
  }
  return value;
}

/** The functions that parse JSON text, the fastest first. If one of them throws an error, the next one is tried. */
const parsers: ((text: string, dateKey: string) => unknown)[] = [
  (text) => JSON.parse(text),
  // Replaces each `new Date(...)` with an object that is valid JSON. Inside a string, the quotes of that object would
  // end the string, so `JSON.parse` throws an error and the next function is tried.
  (text, dateKey) => restoreDates(JSON.parse(text.replace(allDates, `{"${dateKey}":"$1"}`)), dateKey),
  (text, dateKey) => {
    const json = text.replace(allTextsAndDates, (token, time = '') => {
      if (token[0] !== '"') return `{"${dateKey}":"${time}"}`;
      return escapeControlCharacters(token);
    });
    return restoreDates(JSON.parse(json), dateKey);
  },
];

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.json.JsonSerializer',
  $dependencies: ['vanto.utils.Type'],
  $fields: {} as { _optimized: boolean },
  /** If `optimized` is true, the faster `JSON.stringify` is used where its output is the same. */
  $constructor: function (optimized?: boolean) {
    this._optimized = optimized === true;
  },
  $prototype: {
    /**
     * Returns the value as JSON text, or null if it can't be serialized. Also adds missing options to the `options`
     * object, with their default values.
     */
    serialize(value: unknown, options?: SerializerOptions | null): string | null {
      const completeOptions = this._normalizeOptions(options ?? {});
      const { indent, maxDepth, escapeKeyNames, encodeParameters, reversible, keepMetadata } = completeOptions;
      if (this._optimized && escapeKeyNames && !encodeParameters && !reversible && keepMetadata) {
        if (indent.length <= 10 && maxDepth >= 100) return this.__serializeNatively(value, completeOptions);
      }
      return this._serialize(value, completeOptions);
    },

    /** Parses JSON text. Dates may be written as `new Date(...)`, and strings may contain unescaped tabs. */
    parse(text: string): unknown {
      const json = String(text);
      let dateKey = 'date';
      while (json.includes(dateKey)) dateKey += '_';
      for (const parser of parsers) {
        try {
          return parser(json, dateKey);
        } catch {}
      }
      throw new Error('vanto.utils.json.JsonSerializer.parse');
    },

    __serializeNatively(value: unknown, options: CompleteOptions): string | null {
      let hasUnformattedDate = false;
      function substitute(this: Record<string, unknown>, key: string, convertedValue: unknown): unknown {
        // `JSON.stringify` has already converted dates to strings, so get the original value from the record that
        // contains it.
        const originalValue = this[key];
        if (typeof originalValue === 'function') return '[function]';
        if (vanto.utils.Type.isRegExp(originalValue)) return String(originalValue);
        if (!vanto.utils.Type.isDate(originalValue)) return convertedValue;
        const text = formatDate(originalValue, options.serializedDatePattern);
        hasUnformattedDate ||= text === undefined;
        return text;
      }
      try {
        const text = JSON.stringify(value, isPlainData(value, 0) ? undefined : substitute, options.indent);
        return hasUnformattedDate ? this._serialize(value, options) : (text ?? null);
      } catch {
        return null;
      }
    },

    _normalizeOptions(options: SerializerOptions): CompleteOptions {
      for (const name of Object.keys(defaults) as (keyof CompleteOptions)[]) {
        if (options[name] === undefined) Object.assign(options, { [name]: defaults[name] });
      }
      return options as CompleteOptions;
    },

    _serialize(value: unknown, options: CompleteOptions): string | null {
      if (typeof value === 'string') return this._serializeString(value, options);
      if (value === null) return this._serializeNull(value, options);
      if (typeof value === 'boolean') return this._serializeBoolean(value, options);
      if (typeof value === 'number') return this._serializeNumber(value, options);
      if (Array.isArray(value)) return this._serializeArray(value, options);
      const type = vanto.utils.Type;
      if (type.isObject(value)) return this._serializeObject(value, options);
      if (type.isFunction(value)) return this._serializeFunction(value, options);
      if (type.isDate(value)) return this._serializeDate(value, options);
      if (type.isRegExp(value)) return this._serializeRegExp(value, options);
      if (type.isNumber(value)) return this._serializeNumber(value, options);
      if (type.isString(value)) return this._serializeString(value, options);
      return `"[${typeof value}]"`;
    },

    _serializeNull(_value: null, _options: CompleteOptions): string | null {
      return 'null';
    },

    _serializeBoolean(value: boolean, _options: CompleteOptions): string | null {
      return value ? 'true' : 'false';
    },

    _serializeNumber(value: number, _options: CompleteOptions): string | null {
      return String(value);
    },

    _serializeString(value: string, options: CompleteOptions): string | null {
      const quoted = escapedInTexts.test(value) ? vanto.utils.String.stringify(value) : `"${value}"`;
      if (!options.encodeParameters) return quoted;
      // `encodeURIComponent` throws an error for an incomplete surrogate pair, so replace such characters.
      const textToEncode = escapeControlCharacters(quoted.slice(1, -1)).replace(/\p{Cs}/gu, '\ufffd');
      return `"${encodeURIComponent(textToEncode)}"`;
    },

    _serializeDate(value: Date, options: CompleteOptions): string | null {
      const text = options.reversible ? undefined : formatDate(value, options.serializedDatePattern);
      return text === undefined ? `new Date(${value.getTime()})` : `"${text}"`;
    },

    _serializeRegExp(value: RegExp, options: CompleteOptions): string | null {
      return options.reversible ? String(value) : this._serializeString(String(value), options);
    },

    _serializeFunction(_value: Function, _options: CompleteOptions): string | null {
      return '"[function]"';
    },

    _serializeArray(value: unknown[], options: CompleteOptions): string | null {
      if (options.maxDepth < 1) return options.reversible ? null : '[...]';
      if (value.length === 0) return '[]';
      const { outer, inner, nestedOptions } = this.__getNestedFormatting(options);
      let elements = '';
      for (let index = 0; index < value.length; index++) {
        const text = this._serialize(value[index], nestedOptions);
        if (text === null) return null;
        elements += index === 0 ? inner + text : `,${inner}${text}`;
      }
      return `[${elements}${outer}]`;
    },

    _serializeObject(value: Record<string, unknown>, options: CompleteOptions): string | null {
      if (options.maxDepth < 1) return options.reversible ? null : '{...}';
      const { outer, inner, nestedOptions } = this.__getNestedFormatting(options);
      const colon = options.indent ? ': ' : ':';
      let members = '';
      for (const key of Object.keys(value)) {
        if (!this.__preserveObjectKey(key, options)) continue;
        const text = this._serialize(value[key], nestedOptions);
        if (text === null) return null;
        const name = options.escapeKeyNames || !unquotedKeyPattern.test(key) ? quoteKey(key) : key;
        members += (members && ',') + inner + name + colon + text;
      }
      if (!members && options.indent) members = '\n';
      return `{${members}${outer}}`;
    },

    /**
     * Prepares for writing the elements of a list or record. `inner` is the line break with indentation before each
     * element, `outer` is the one before the closing bracket, and `nestedOptions` contains the options for the
     * elements.
     */
    __getNestedFormatting(options: CompleteOptions): { outer: string; inner: string; nestedOptions: CompleteOptions } {
      const baseIndent = (options.baseIndent ?? '') + options.indent;
      return {
        outer: options.indent && `\n${options.baseIndent ?? ''}`,
        inner: options.indent && `\n${baseIndent}`,
        nestedOptions: { ...options, baseIndent, maxDepth: options.maxDepth - 1 },
      };
    },

    __preserveObjectKey(key: string, options: CompleteOptions): boolean {
      return options.keepMetadata || !key.startsWith(Vanto.FRAMEWORK_PREFIX);
    },
  },
});
