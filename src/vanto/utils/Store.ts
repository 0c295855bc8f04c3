import type { Callback } from '#types/definitions';

/** An ordered collection that owns its items. */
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
    /** Called before the first item is stored. */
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

    /** The first item that the matcher accepts, or null; with `all`, the list of all of them. */
    getMatch(matcher: Callback, all?: boolean): object | object[] | null {
      const items = this._items ?? [];
      const isMatch = (item: object): unknown => this.$callback(matcher, item);
      return all === true ? items.filter(isMatch) : (items.find(isMatch) ?? null);
    },

    /** As `getMatch`, and what it gives is no longer in the store. */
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
