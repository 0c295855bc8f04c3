/**
 * Connects text templates to the inherited class loader: loaded text goes straight to the generate
 * step, with `TxtClassGenerator` as the name of the generator.
 */
const evaluationError = "Error while evaluating the class generated from text template '%1'";

/** Loads a text template (`.tpl.txt`). */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.TxtClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $statics: {
    TEMPLATE_EVAL_ERROR: evaluationError,
    TEMPLATE_DEBUG_EVAL_ERROR: evaluationError,
  },
  $prototype: {
    _generatorName: 'TxtClassGenerator',

    _loadClass(text: string, logicalPath: string): void {
      this._loadClassAndGenerate(text, logicalPath);
    },
  },
});
