import type { Logging } from '#types/definitions';

/** The template that applies the modifier. */
type Caller = Logging & { $classpath: string };

interface Modifier {
  /** The class paths of the classes that this modifier needs. */
  dependencies?: readonly string[];
  // biome-ignore lint/suspicious/noExplicitAny: a template can pass values of any type
  change(this: Caller, value: any, ...args: any[]): unknown;
}

const strong = (text: string): string => `<strong>${text}</strong>`;
const escapeRegExp = (text: string): string => text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');
const isMissing = (value: unknown): boolean => value === null || value === undefined;

/** Returns a default value, after applying the given modifier to it, if any. */
function applyOptionalModifier(value: unknown, modifier?: string): unknown {
  return modifier ? vanto.templates.Modifiers.callModifier(modifier, [value]) : value;
}

function applyDatePattern(this: Caller, value: unknown, pattern: string): string | undefined {
  if (vanto.utils.Type.isDate(value)) return vanto.utils.Date.format(value, pattern);
  this.$logError(vanto.templates.Modifiers.DATEFORMAT_MODIFIER_ENTRY, [String(value)]);
}

const stringDependencies = ['vanto.utils.String'];
const dates = ['vanto.utils.Date', 'vanto.utils.Type'];
const highlightDependencies = ['vanto.utils.String', 'vanto.utils.Type'];

const table = {
  eat: { change: () => '' },

  escape: { dependencies: stringDependencies, change: (value) => vanto.utils.String.escapeHTML(String(value)) },

  escapeforhtml: {
    dependencies: stringDependencies,
    change: (value, options) => (isMissing(value) ? value : vanto.utils.String.escapeForHTML(String(value), options)),
  },

  capitalize: { change: (value) => String(value).toUpperCase() },

  default: {
    change: (value, other, modifier) => (isMissing(value) ? applyOptionalModifier(other, modifier) : value),
  },

  empty: {
    change: (value, other, modifier) =>
      value && /\S/.test(String(value)) ? value : applyOptionalModifier(other, modifier),
  },

  pad: {
    change(value, length: number, before?: boolean, padding?: string) {
      const text = String(value);
      const paddingText = (padding || '&nbsp;').repeat(Math.max(length - text.length, 0));
      return before === true ? paddingText + text : text + paddingText;
    },
  },

  dateformat: { dependencies: dates, change: applyDatePattern },
  timeformat: { dependencies: dates, change: applyDatePattern },

  /**
   * Highlights the search text where it first occurs at the beginning of a word. A search text that contains an
   * accented French vowel, such as "é", isn't highlighted.
   */
  highlightfromnewword: {
    dependencies: highlightDependencies,
    change(text, search?: string | null) {
      if (!vanto.utils.Type.isString(text) || !search?.length) return text;
      const lowerCaseSearch = search.toLowerCase();
      const match = new RegExp(`(^|\\s)${escapeRegExp(lowerCaseSearch)}`).exec(text.toLowerCase());
      if (!match) return text;
      const start = match.index + match[1].length;
      const found = text.substring(start, start + lowerCaseSearch.length);
      if (vanto.utils.String.stripAccents(found).toLowerCase() !== lowerCaseSearch) return text;
      return text.slice(0, start) + strong(found) + text.slice(start + lowerCaseSearch.length);
    },
  },

  /**
   * Highlights the beginning of the text if it matches the search text. Ignores upper and lower case, and an "e" in the
   * search text also matches "é" in the text.
   */
  starthighlight: {
    dependencies: highlightDependencies,
    change(text, search?: string | null) {
      if (!vanto.utils.Type.isString(text) || !search?.length) return text;
      const found = text.substring(0, search.length);
      const matches = vanto.utils.String.stripAccents(found).toLowerCase() === search.toLowerCase();
      return matches ? strong(found) + text.slice(search.length) : text;
    },
  },

  /**
   * Highlights the search words at the beginning of words in the text. If several of them match the same word, the
   * longest is highlighted. A search word that contains "(" can match anywhere.
   */
  highlight: {
    dependencies: highlightDependencies,
    change(text, search) {
      if (!vanto.utils.Type.isString(text) || !vanto.utils.Type.isString(search)) return text;
      const patterns = search
        .split(' ')
        .filter((word) => word !== '')
        .sort((first, second) => second.length - first.length)
        .map((word) => (word.includes('(') ? `\\(${escapeRegExp(word.replace('(', ''))}` : `\\b${escapeRegExp(word)}`));
      const highlightWord = (word: string): string => {
        for (const pattern of patterns) {
          const found = new RegExp(pattern, 'i').exec(word)?.[0];
          if (found) return word.replace(new RegExp(pattern, 'gi'), () => strong(found));
        }
        return word;
      };
      return text.split(' ').map(highlightWord).join(' ');
    },
  },
} satisfies Record<string, Modifier>;

export type ModifierName = keyof typeof table;

const modifiers: Record<string, Modifier> = table;

/** The modifiers that a template can apply to a value before writing it, such as `escape` in `${name|escape}`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Modifiers',
  $singleton: true,
  $statics: {
    UNKNOWN_MODIFIER: 'Unknown modifier %1.',
    DATEFORMAT_MODIFIER_ENTRY: 'Entry %1 is not a date.',
  },
  $prototype: {
    /**
     * Called when a template that uses the modifier is compiled. Adds the classes that the modifier needs to the
     * template's dependencies.
     */
    initModifier(name: string, writer: { addDependencies(classpaths: readonly string[]): void }): void {
      const modifier = Object.hasOwn(modifiers, name) ? modifiers[name] : null;
      if (modifier?.dependencies) writer.addDependencies(modifier.dependencies);
    },

    /**
     * Applies a modifier to the first value. The other values are the modifier's arguments. Templates call this
     * function as `this.$modifier`.
     */
    callModifier(this: Caller, name: string, values: readonly unknown[]): unknown {
      const key = String(name).toLowerCase();
      if (Object.hasOwn(modifiers, key)) {
        const [value, ...args] = values;
        return modifiers[key].change.call(this, value, ...args);
      }
      this.$logError(vanto.templates.Modifiers.UNKNOWN_MODIFIER, [name]);
    },
  },
});
