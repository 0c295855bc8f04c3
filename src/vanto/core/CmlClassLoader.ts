const evaluationError = "Error while evaluating the class generated from CSS macro library '%1'";

/** Loads a library of macros for style sheets (`.cml`). */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.CmlClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $statics: {
    TEMPLATE_EVAL_ERROR: evaluationError,
    TEMPLATE_DEBUG_EVAL_ERROR: evaluationError,
  },
  $prototype: {
    _generatorName: 'CmlClassGenerator',

    _loadClass(text: string, logicalPath: string): void {
      this._loadClassAndGenerate(text, logicalPath);
    },
  },
});
