const htmlEntities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '/': '&#x2F;',
  "'": '&#x27;',
  '"': '&quot;',
};

function escapeHtmlCharacters(text: string, characters: RegExp): string {
  return text.replace(characters, (character) => htmlEntities[character]);
}

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.String',
  $singleton: true,
  $prototype: {
    /**
     * Replaces the placeholders %1, %2 and so on with the given parameters. A placeholder without a parameter stays
     * unchanged.
     */
    substitute(pattern: string, parameters: unknown): string {
      const values = Array.isArray(parameters) ? parameters : [parameters];
      return pattern.replace(/%(\d+)/g, (placeholder, position) => {
        const value = values[position - 1];
        return value === undefined ? placeholder : String(value);
      });
    },
    trim(text: string): string {
      return text.trim();
    },
    /** Whether the character at this position is escaped, that is, preceded by an odd number of backslashes. */
    isEscaped(text: string, position: number): boolean {
      let first = position;
      while (text[first - 1] === '\\') first--;
      return (position - first) % 2 === 1;
    },
    indexOfNotEscaped(text: string, searchText: string, start = 0): number {
      let from = start;
      for (let index = text.indexOf(searchText, from); index >= from; index = text.indexOf(searchText, from)) {
        if (!this.isEscaped(text, index)) return index;
        from = index + 1;
      }
      return -1;
    },
    escapeHTML(text: string): string {
      return escapeHtmlCharacters(text, /[&<>]/g);
    },
    escapeHTMLAttr(text: string): string {
      return escapeHtmlCharacters(text, /['"]/g);
    },
    /**
     * Escapes a string for HTML: for the content of an element if `options.text` is true, and for a quoted attribute if
     * `options.attr` is true. By default, escapes it for both. If `options` is false, returns the string unchanged.
     */
    escapeForHTML(text: string, options?: { text?: boolean; attr?: boolean } | boolean): string {
      if (options === false) return text;
      if (typeof options !== 'object' || options === null) return escapeHtmlCharacters(text, /[&<>/'"]/g);
      const escaped = options.text === true ? escapeHtmlCharacters(text, /[&<>/]/g) : text;
      return options.attr === true ? this.escapeHTMLAttr(escaped) : escaped;
    },
    /** Replaces common accented vowels with plain lower-case letters, such as "É" with "e". */
    stripAccents(text: string): string {
      return text.replace(/[àâäéèêëîïôöùûü]/gi, (letter) => letter.normalize('NFD')[0].toLowerCase());
    },
    nextWhiteSpace(text: string, start: number, end: number, pattern = /\s/): number {
      for (let position = start; position < end; position++) {
        if (text.charAt(position).search(pattern) !== -1) return position;
      }
      return -1;
    },
    /** Returns the text as a double-quoted string literal. */
    stringify(text: string): string {
      const escaped = text.replace(/[\\"]/g, '\\$&').replace(/\r?\n/g, '\\n').replace(/\r/g, '\\r');
      return `"${escaped}"`;
    },
    endsWith(text: string, suffix: string): boolean {
      return text.endsWith(suffix);
    },
    encodeForQuotedHTMLAttribute(text: string | null | undefined): string {
      return text ? text.replace(/"/g, '&quot;') : '';
    },
    capitalize(text: string): string {
      return text.charAt(0).toUpperCase() + text.slice(1);
    },
    pad(value: string | number, size: number, character: string, atStart?: boolean): string {
      const text = String(value);
      const padding = character.repeat(Math.max(size - text.length, 0));
      return atStart === true ? padding + text : text + padding;
    },
    /**
     * Strips a repeated character, such as a padding "0", from the end of the text, or from its start if `fromStart` is
     * true. Never makes the text shorter than `minimumSize`.
     */
    crop(text: string, minimumSize: number, character: string, fromStart?: boolean): string {
      let first = 0;
      let end = text.length;
      while (end - first > minimumSize && text[fromStart === true ? first : end - 1] === character) {
        if (fromStart === true) first++;
        else end--;
      }
      return text.slice(first, end);
    },
    /**
     * Splits a string into pieces of the given size or, if `size` is a list, of the listed sizes. Starts cutting at the
     * end of the string unless `fromStart` is true. Text that is left over becomes one more piece.
     */
    chunk(text: string, size: number | readonly number[], fromStart?: boolean): string[] | null {
      if (!vanto.utils.Type.isString(text)) return null;
      const pieces: string[] = [];
      let remainingText = String(text);
      const add = (length: number): void => {
        const cutIndex = fromStart === true ? length : Math.max(remainingText.length - length, 0);
        const [head, tail] = [remainingText.slice(0, cutIndex), remainingText.slice(cutIndex)];
        pieces.push(fromStart === true ? head : tail);
        remainingText = fromStart === true ? tail : head;
      };
      if (typeof size === 'number') {
        while (size >= 1 && remainingText !== '') add(size);
      } else {
        for (const length of size) if (remainingText !== '') add(length);
      }
      if (remainingText !== '' || pieces.length === 0) pieces.push(remainingText);
      return fromStart === true ? pieces : pieces.reverse();
    },
    camelToDashed(text: string): string {
      return text.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`).replace(/^-/, '');
    },
    dashedToCamel(text: string): string {
      return text.replace(/-([a-z])/gi, (_match, letter: string) => letter.toUpperCase());
    },
  },
});
