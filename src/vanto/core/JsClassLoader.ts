/** Loads a class whose file contains a class definition in JavaScript. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $prototype: {
    _loadClass(text: string, logicalPath: string): void {
      this._runClassDefinition(text, logicalPath);
    },
  },
});
