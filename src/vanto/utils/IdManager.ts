/** Hands out short ids made of a prefix and a counter, and takes them back for reuse. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.IdManager',
  $fields: {} as { _prefix: string; _counter: number; _freeIds: Set<string> },
  $constructor: function (prefix?: string) {
    this._prefix = prefix ?? '';
    this._counter = 0;
    this._freeIds = new Set();
  },
  $destructor: function () {
    this._freeIds.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The id that was released first; without a prefix the smallest one; else a new one. */
    getId(): string {
      if (this._freeIds.size === 0) return `${this._prefix}${this._counter++}`;
      const [first] = this._prefix ? this._freeIds : [...this._freeIds].sort((a, b) => Number(a) - Number(b));
      this._freeIds.delete(first);
      return first;
    },
    releaseId(id: string | null | undefined): void {
      if (id) this._freeIds.add(id);
    },
  },
});
