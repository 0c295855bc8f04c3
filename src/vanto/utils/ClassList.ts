function parseClassNames(names: string | readonly string[]): string[] {
  return (typeof names === 'string' ? names.split(' ') : names).filter((name) => name !== '');
}

/** Reads and changes the class names of an element, without giving access to the element itself. */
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

    /** Adds class names, given as a list or as a string with spaces between the names. */
    add(names: string | readonly string[]): void {
      this._changeClassNames([], parseClassNames(names));
    },
    remove(names: string | readonly string[]): void {
      this._changeClassNames(parseClassNames(names), []);
    },
    toggle(name: string): void {
      if (this.contains(name)) this.remove(name);
      else this.add(name);
    },
    contains(name: string): boolean {
      return this.getClassName().split(' ').includes(name);
    },
    /**
     * Removes and adds class names. The element isn't changed if there is nothing to add or remove. Added names come
     * last.
     */
    _changeClassNames(removedNames: string[], addedNames: string[]): void {
      const currentNames = parseClassNames(this.getClassName());
      if (addedNames.length === 0 && !currentNames.some((name) => removedNames.includes(name))) return;
      const remainingNames = currentNames.filter((name) => !removedNames.includes(name) && !addedNames.includes(name));
      this.setClassName([...remainingNames, ...addedNames].join(' '));
    },
  },
});
