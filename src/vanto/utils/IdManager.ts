/** Provides short ids that consist of a prefix and a counter. Released ids are reused. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.IdManager',
  $fields: {} as {
    _prefix: string;
    _counter: number;
    _freeIds: Set<string>;
    /**
     * The iterator that finds the next free id. It is kept between calls, because a new one would first have to skip
     * all ids that were deleted from the set.
     */
    _freeIdIterator: Iterator<string>;
  },
  $constructor: function (prefix?: string) {
    this._prefix = prefix ?? '';
    this._counter = 0;
    this._freeIds = new Set();
    this._freeIdIterator = this._freeIds.values();
  },
  $destructor: function () {
    this._freeIds.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Returns a released id, or a new one if there is none. With a prefix, the id that was released first is reused.
     * Without a prefix, the smallest one is reused.
     */
    getId(): string {
      if (this._freeIds.size === 0) return `${this._prefix}${this._counter++}`;
      const id = this._prefix ? this._getFirstFreeId() : [...this._freeIds].sort((a, b) => Number(a) - Number(b))[0];
      this._freeIds.delete(id);
      return id;
    },
    _getFirstFreeId(): string {
      let next = this._freeIdIterator.next();
      if (next.done) {
        this._freeIdIterator = this._freeIds.values();
        next = this._freeIdIterator.next();
      }
      return next.value;
    },
    releaseId(id: string | null | undefined): void {
      if (id) this._freeIds.add(id);
    },
  },
});
