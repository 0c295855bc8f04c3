type Segment = string | number;
type Holder = Record<Segment, unknown>;

/** Removes the quotes from a key that was written in square brackets. Returns null if the text isn't quoted. */
function readKey(text: string): string | null {
  const { String: strings } = vanto.utils;
  const quote = text.charAt(0);
  const quoted = (quote === '"' || quote === "'") && strings.indexOfNotEscaped(text, quote, 1) === text.length - 1;
  return quoted && text.length > 1 ? text.slice(1, -1).replaceAll(`\\${quote}`, quote) : null;
}

/**
 * Whether a path can continue from a value. An index requires a list, and a name requires an object with that property.
 */
function hasEntry(value: unknown, segment: Segment): value is Holder {
  if (typeof segment === 'number') return Array.isArray(value);
  return vanto.utils.Type.isObject(value) && Object.hasOwn(value, segment);
}

/** Reads and changes nested data by paths, such as `items[0].price` or `items["first"].price`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Path',
  $singleton: true,
  $dependencies: ['vanto.utils.String', 'vanto.utils.Type'],
  $statics: {
    WRONG_PATH_SYNTAX: 'Syntax for path %1 is not valid. Note that variables cannot be used in paths.',
    RESOLVE_FAIL: 'Resolve for path %1 failed, root element does not contain this path',
  },
  $prototype: {
    /**
     * Splits a path into its keys and indexes. If a part is invalid, throws an object with an error message and the
     * rest of the path.
     */
    parse(path: string): Segment[] {
      const segments: Segment[] = [];
      let rest = `.${path}`;
      while (rest !== '') {
        const [, name, bracketed = ''] = /^(?:\.([A-Za-z_$]\w*)|\[([^\]]*)\])/.exec(rest) ?? [];
        const segment = name ?? (/^\d+$/.test(bracketed) ? Number(bracketed) : readKey(bracketed));
        if (segment === null) throw { error: this.WRONG_PATH_SYNTAX, args: [rest] };
        segments.push(segment);
        rest = rest.slice(name === undefined ? bracketed.length + 2 : name.length + 1);
      }
      return segments;
    },

    /**
     * Returns the value at a path. Throws an object with an error message if the path leads through a missing value.
     */
    resolve(path: string | readonly Segment[], root: unknown): unknown {
      const segments = typeof path === 'string' ? this.parse(path) : path;
      const failure = (object: unknown): object => ({ error: this.RESOLVE_FAIL, args: [segments], object });
      if (!Array.isArray(segments)) throw failure(root);
      let value = root;
      for (const segment of segments) {
        if (!value) throw failure(value);
        value = (value as Holder)[segment];
      }
      return value;
    },

    /** Stores a value at a path, and creates missing objects and lists along the path. Listeners aren't notified. */
    setValue(root: unknown, path: string | readonly Segment[], value: unknown): void {
      const segments = this._read(root, path);
      if (!segments) return;
      let holder = root as Holder;
      segments.slice(0, -1).forEach((segment, position) => {
        const wantsList = typeof segments[position + 1] === 'number';
        const entry = Object.hasOwn(holder, segment) ? holder[segment] : null;
        if (wantsList ? !Array.isArray(entry) : !vanto.utils.Type.isObject(entry))
          holder[segment] = wantsList ? [] : {};
        holder = holder[segment] as Holder;
      });
      holder[segments[segments.length - 1]] = value;
    },

    /**
     * Returns the value at the end of a path, the object or list that contains it, and its key there. Returns null if
     * the path doesn't exist in the data, and undefined if the root or the path is invalid.
     */
    describe(
      root: unknown,
      path: string | readonly Segment[],
    ): { container: unknown; property: Segment; value: unknown } | null | undefined {
      const segments = this._read(root, path);
      if (!segments) return undefined;
      let container: unknown = null;
      let value = root;
      for (const segment of segments) {
        if (!hasEntry(value, segment)) return null;
        container = value;
        value = value[segment];
      }
      return { container, property: segments[segments.length - 1], value };
    },

    /** Returns the segments of a path, or null if the root isn't a record or the path doesn't begin with a name. */
    _read(root: unknown, path: string | readonly Segment[]): readonly Segment[] | null {
      if (!vanto.utils.Type.isObject(root) || !path) return null;
      const segments = typeof path === 'string' ? this.parse(path) : path;
      return Array.isArray(segments) && typeof segments[0] === 'string' ? segments : null;
    },

    pathArrayToString(segments: readonly Segment[]): string {
      const [first, ...rest] = segments;
      return first + rest.map((segment) => `["${String(segment).replaceAll('"', '\\"')}"]`).join('');
    },
  },
});
