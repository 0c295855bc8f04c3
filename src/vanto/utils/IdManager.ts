/** Hands out short ids made of a prefix and a counter, and takes them back for reuse. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.IdManager',
  $fields: {} as {
    _prefix: string;
    _counter: number;
    _freeIds: Set<string>;
    /** Where the next free id stands; a search from the start would pass all those taken before. */
    _nextFree: Iterator<string>;
  },
  $constructor: function (prefix?: string) {
    this._prefix = prefix ?? '';
    this._counter = 0;
    this._freeIds = new Set();
    this._nextFree = this._freeIds.values();
  },
  $destructor: function () {
    this._freeIds.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The id that was released first; without a prefix the smallest one; else a new one. */
    getId(): string {
      if (this._freeIds.size === 0) return `${this._prefix}${this._counter++}`;
      const id = this._prefix ? this._findFirst() : [...this._freeIds].sort((a, b) => Number(a) - Number(b))[0];
      this._freeIds.delete(id);
      return id;
    },
    _findFirst(): string {
      let next = this._nextFree.next();
      if (next.done) {
        this._nextFree = this._freeIds.values();
        next = this._nextFree.next();
      }
      return next.value;
    },
    releaseId(id: string | null | undefined): void {
      if (id) this._freeIds.add(id);
    },
  },
});
