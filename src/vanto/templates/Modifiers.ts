import type { Logging } from '#types/definitions';

/** The template that writes the value. */
type Caller = Logging & { $classpath: string };

interface Modifier {
  /** Class paths that a template with this modifier needs. */
  dependencies?: readonly string[];
  // biome-ignore lint/suspicious/noExplicitAny: a template passes what it likes
  change(this: Caller, value: any, ...args: any[]): unknown;
}

const strong = (text: string): string => `<strong>${text}</strong>`;
const literally = (text: string): string => text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');
const isMissing = (value: unknown): boolean => value === null || value === undefined;

/** The default value, passed through another modifier when one is named. */
function replacement(value: unknown, modifier?: string): unknown {
  return modifier ? vanto.templates.Modifiers.callModifier(modifier, [value]) : value;
}

function formatDate(this: Caller, value: unknown, pattern: string): string | undefined {
  if (vanto.utils.Type.isDate(value)) return vanto.utils.Date.format(value, pattern);
  this.$logError(vanto.templates.Modifiers.DATEFORMAT_MODIFIER_ENTRY, [value]);
}

const strings = ['vanto.utils.String'];
const dates = ['vanto.utils.Date', 'vanto.utils.Type'];
const words = ['vanto.utils.String', 'vanto.utils.Type'];

const table = {
  eat: { change: () => '' },

  escape: { dependencies: strings, change: (value) => vanto.utils.String.escapeHTML(String(value)) },

  escapeforhtml: {
    dependencies: strings,
    change: (value, options) => (isMissing(value) ? value : vanto.utils.String.escapeForHTML(String(value), options)),
  },

  capitalize: { change: (value) => String(value).toUpperCase() },

  default: {
    change: (value, other, modifier) => (isMissing(value) ? replacement(other, modifier) : value),
  },

  empty: {
    change: (value, other, modifier) => (value && /\S/.test(String(value)) ? value : replacement(other, modifier)),
  },

  pad: {
    change(value, length: number, before?: boolean, padding?: string) {
      const text = String(value);
      const copies = (padding || '&nbsp;').repeat(Math.max(length - text.length, 0));
      return before === true ? copies + text : text + copies;
    },
  },

  dateformat: { dependencies: dates, change: formatDate },
  timeformat: { dependencies: dates, change: formatDate },

  /** Marks the search text where the text, or a word of it, begins with it. */
  highlightfromnewword: {
    dependencies: words,
    change(text, search?: string | null) {
      if (!vanto.utils.Type.isString(text) || !search?.length) return text;
      const sought = search.toLowerCase();
      const match = new RegExp(`(^|\\s)${literally(sought)}`).exec(text.toLowerCase());
      if (!match) return text;
      const start = match.index + match[1].length;
      const found = text.substring(start, start + sought.length);
      if (vanto.utils.String.stripAccents(found).toLowerCase() !== sought) return text;
      return text.slice(0, start) + strong(found) + text.slice(start + sought.length);
    },
  },

  /** Marks the beginning of the text when it is the search text, accents aside. */
  starthighlight: {
    dependencies: words,
    change(text, search?: string | null) {
      if (!vanto.utils.Type.isString(text) || !search?.length) return text;
      const found = text.substring(0, search.length);
      const matches = vanto.utils.String.stripAccents(found).toLowerCase() === search.toLowerCase();
      return matches ? strong(found) + text.slice(search.length) : text;
    },
  },

  /** Marks in each word the longest search word that begins there. */
  highlight: {
    dependencies: words,
    change(text, search) {
      if (!vanto.utils.Type.isString(text) || !vanto.utils.Type.isString(search)) return text;
      const patterns = search
        .split(' ')
        .filter((word) => word !== '')
        .sort((first, second) => second.length - first.length)
        .map((word) => (word.includes('(') ? `\\(${literally(word.replace('(', ''))}` : `\\b${literally(word)}`));
      const mark = (word: string): string => {
        for (const pattern of patterns) {
          const found = new RegExp(pattern, 'i').exec(word)?.[0];
          if (found) return word.replace(new RegExp(pattern, 'gi'), () => strong(found));
        }
        return word;
      };
      return text.split(' ').map(mark).join(' ');
    },
  },
} satisfies Record<string, Modifier>;

export type ModifierName = keyof typeof table;

const modifiers: Record<string, Modifier> = table;

/** What an expression's value can pass through before it is written: escaping, defaults, dates, search words. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Modifiers',
  $singleton: true,
  $statics: {
    UNKNOWN_MODIFIER: 'Unknown modifier %1.',
    DATEFORMAT_MODIFIER_ENTRY: 'Entry %1 is not a date.',
  },
  $prototype: {
    /** Adds what the modifier needs to the class that is being compiled. */
    initModifier(name: string, writer: { addDependencies(classpaths: readonly string[]): void }): void {
      const modifier = Object.hasOwn(modifiers, name) ? modifiers[name] : null;
      if (modifier?.dependencies) writer.addDependencies(modifier.dependencies);
    },

    /** Applies a modifier to the first of the values; the others are its arguments. Templates call it as their own. */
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
