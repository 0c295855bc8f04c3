function toNames(names: string | readonly string[]): string[] {
  return (typeof names === 'string' ? names.split(' ') : names).filter((name) => name !== '');
}

/** The class names of one element, which its users cannot reach through this object. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.ClassList',
  $constructor: function (element: Element) {
    this.getClassName = () => element.getAttribute('class') ?? '';
    this.setClassName = (text) => element.setAttribute('class', text);
  },
  $destructor: function () {
    this.getClassName = () => '';
    this.setClassName = () => {};
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    getClassName: (): string => '',
    setClassName: (_text: string): void => {},

    /** Names are a list, or a text with single blanks between them. */
    add(names: string | readonly string[]): void {
      this._change([], toNames(names));
    },
    remove(names: string | readonly string[]): void {
      this._change(toNames(names), []);
    },
    toggle(name: string): void {
      if (this.contains(name)) this.remove(name);
      else this.add(name);
    },
    contains(name: string): boolean {
      return this.getClassName().split(' ').includes(name);
    },
    /** Writes only when a name goes or comes; the added ones stand last. */
    _change(removed: string[], added: string[]): void {
      const present = toNames(this.getClassName());
      if (added.length === 0 && !present.some((name) => removed.includes(name))) return;
      const kept = present.filter((name) => !removed.includes(name) && !added.includes(name));
      this.setClassName([...kept, ...added].join(' '));
    },
  },
});
