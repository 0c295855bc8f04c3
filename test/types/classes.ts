// Checked by the compiler, never run: each marked line must be an error, every other line none.

export const parent = Vanto.classDefinition({
  $classpath: 'test.types.Parent',
  $statics: { GREETING: 'Hello' },
  $fields: {} as { address: string },
  $constructor: function (address: string, size: number) {
    this.address = address.repeat(size);
  },
  $prototype: {
    greet(name: string): number {
      return `${this.GREETING} ${name} ${this.address}`.length;
    },
  },
});

export const child = Vanto.classDefinition({
  $classpath: 'test.types.Child',
  $extends: 'vanto.core.FileLoader',
  // @ts-expect-error a class path that no file has
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Jason'],
  $constructor: function () {
    this.$FileLoader.constructor.call(this, 'address');
    // @ts-expect-error the parent's constructor takes a text
    this.$FileLoader.constructor.call(this, 3);
  },
  $prototype: {
    work(): void {
      const loaded: string = this.getURL();
      // @ts-expect-error a wrong member name
      this.getUrl();
      // @ts-expect-error a wrong argument
      this.addLogicalPath(loaded.length);
      // @ts-expect-error a wrong argument of a parent call
      this.$FileLoader.addLogicalPath.call(this, loaded.length);
      // @ts-expect-error a singleton's member that does not exist
      vanto.utils.Json.setValues({}, 'key', 1);
    },
  },
});
