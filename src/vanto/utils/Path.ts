type Segment = string | number;
type Holder = Record<Segment, unknown>;

/** The quoted key in the text between two square brackets; null when it is none. */
function readKey(text: string): string | null {
  const { String: strings } = vanto.utils;
  const quote = text.charAt(0);
  const quoted = (quote === '"' || quote === "'") && strings.indexOfNotEscaped(text, quote, 1) === text.length - 1;
  return quoted && text.length > 1 ? text.slice(1, -1).replaceAll(`\\${quote}`, quote) : null;
}

/** The entry that fits the segment: an element of a list, or an own member of a record. */
function hasEntry(value: unknown, segment: Segment): value is Holder {
  if (typeof segment === 'number') return Array.isArray(value);
  return vanto.utils.Type.isObject(value) && Object.hasOwn(value, segment);
}

/** Paths into data: names joined by dots, and indexes or quoted keys in square brackets. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Path',
  $singleton: true,
  $dependencies: ['vanto.utils.String', 'vanto.utils.Type'],
  $statics: {
    WRONG_PATH_SYNTAX: 'Syntax for path %1 is not valid. Note that variables cannot be used in paths.',
    RESOLVE_FAIL: 'Resolve for path %1 failed, root element does not contain this path',
  },
  $prototype: {
    /** The keys and indexes of a path; throws a record that holds the unreadable rest. */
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

    /** The value at the path; throws a record when a value on the way is missing. */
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

    /** Stores the value, with the records and lists that are missing on the way; tells no listener. */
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

    /** Where the path ends: the holder, its key or index and the value there; null when it leads nowhere. */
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

    /** The segments of a path that can be followed from this root. */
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
