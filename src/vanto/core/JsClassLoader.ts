/** Loads a class whose file is class source. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $prototype: {
    _loadClass(text: string, logicalPath: string): void {
      this._evaluate(text, logicalPath);
    },
  },
});
