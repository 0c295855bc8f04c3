type Segment = string | number;
type DataHolder = Record<Segment, unknown>;

/** Removes the quotes from a key that was written in square brackets. Returns null if the text isn't quoted. */
function unquoteKey(text: string): string | null {
  const { String: strings } = vanto.utils;
  const quote = text.charAt(0);
  const isQuoted = (quote === '"' || quote === "'") && strings.indexOfNotEscaped(text, quote, 1) === text.length - 1;
  return isQuoted && text.length > 1 ? text.slice(1, -1).replaceAll(`\\${quote}`, quote) : null;
}

/**
 * Whether a path can continue from a value. An index requires a list, and a name requires an object with that property.
 */
function canFollowSegment(value: unknown, segment: Segment): value is DataHolder {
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
      let remainingPath = `.${path}`;
      while (remainingPath !== '') {
        const [, name, bracketed = ''] = /^(?:\.([A-Za-z_$]\w*)|\[([^\]]*)\])/.exec(remainingPath) ?? [];
        const segment = name ?? (/^\d+$/.test(bracketed) ? Number(bracketed) : unquoteKey(bracketed));
        if (segment === null) throw { error: this.WRONG_PATH_SYNTAX, args: [remainingPath] };
        segments.push(segment);
        remainingPath = remainingPath.slice(name === undefined ? bracketed.length + 2 : name.length + 1);
      }
      return segments;
    },

    /**
     * Returns the value at a path. Throws an object with an error message if the path leads through a missing value.
     */
    resolve(path: string | readonly Segment[], root: unknown): unknown {
      const segments = typeof path === 'string' ? this.parse(path) : path;
      const createResolveError = (object: unknown): object => ({ error: this.RESOLVE_FAIL, args: [segments], object });
      if (!Array.isArray(segments)) throw createResolveError(root);
      let value = root;
      for (const segment of segments) {
        if (!value) throw createResolveError(value);
        value = (value as DataHolder)[segment];
      }
      return value;
    },

    /** Stores a value at a path, and creates missing objects and lists along the path. Listeners aren't notified. */
    setValue(root: unknown, path: string | readonly Segment[], value: unknown): void {
      const segments = this._getSegments(root, path);
      if (!segments) return;
      let holder = root as DataHolder;
      segments.slice(0, -1).forEach((segment, position) => {
        const needsList = typeof segments[position + 1] === 'number';
        const entry = Object.hasOwn(holder, segment) ? holder[segment] : null;
        if (needsList ? !Array.isArray(entry) : !vanto.utils.Type.isObject(entry))
          holder[segment] = needsList ? [] : {};
        holder = holder[segment] as DataHolder;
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
      const segments = this._getSegments(root, path);
      if (!segments) return undefined;
      let container: unknown = null;
      let value = root;
      for (const segment of segments) {
        if (!canFollowSegment(value, segment)) return null;
        container = value;
        value = value[segment];
      }
      return { container, property: segments[segments.length - 1], value };
    },

    /** Returns the segments of a path, or null if the root isn't a record or the path doesn't begin with a name. */
    _getSegments(root: unknown, path: string | readonly Segment[]): readonly Segment[] | null {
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
