// This file is compiled but never run. The compiler must report an error for each marked line, and for no other line.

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
  // @ts-expect-error There is no file for the second class path.
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Jason'],
  $constructor: function () {
    this.$FileLoader.constructor.call(this, 'address');
    // @ts-expect-error The parent's constructor expects a string.
    this.$FileLoader.constructor.call(this, 3);
  },
  $prototype: {
    work(): void {
      const loaded: string = this.getURL();
      // @ts-expect-error The method is spelt differently: `getURL`.
      this.getUrl();
      // @ts-expect-error The argument has to be a string.
      this.addLogicalPath(loaded.length);
      // @ts-expect-error The argument has to be a string in a call of the parent's method, too.
      this.$FileLoader.addLogicalPath.call(this, loaded.length);
      // @ts-expect-error The singleton has no such method.
      vanto.utils.Json.setValues({}, 'key', 1);
    },
  },
});
