import type { Callback } from '#types/definitions';

/** An ordered collection of objects. Disposing of the store also disposes of the objects in it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Store',
  $fields: {} as { _items: object[] | null },
  $constructor: function () {
    this._items = null;
  },
  $destructor: function () {
    const items = this._items ?? [];
    this._items = null;
    for (const item of items as { $dispose?(): void }[]) item.$dispose?.();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Called before the first item is stored. Subclasses can override this method. */
    initialize(): void {},

    add(item: object): void {
      if (!this._items) {
        this._items = [];
        this.initialize();
      }
      this._items.push(item);
    },

    remove(item: object): boolean {
      return !!this._items && vanto.utils.Array.remove(this._items, item);
    },

    getSize(): number {
      return this._items?.length ?? 0;
    },

    /**
     * Returns the first item that the matcher accepts, or null. If `all` is true, returns a list of all accepted items.
     */
    getMatch(matcher: Callback, all?: boolean): object | object[] | null {
      const items = this._items ?? [];
      const isMatch = (item: object): unknown => this.$callback(matcher, item);
      return all === true ? items.filter(isMatch) : (items.find(isMatch) ?? null);
    },

    /** Like `getMatch`, but also removes the returned items from the store. */
    removeMatch(matcher: Callback, all?: boolean): object | object[] | null {
      const found = this.getMatch(matcher, all);
      if (found) for (const item of all === true ? (found as object[]) : [found]) this.remove(item);
      return found;
    },

    foreach(fn: Callback, filter?: Callback | null): void {
      for (const item of [...(this._items ?? [])]) {
        if (!filter || this.$callback(filter, item)) this.$callback(fn, item);
      }
    },
  },
});
