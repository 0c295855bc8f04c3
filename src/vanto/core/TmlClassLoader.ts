/**
 * Sends the loaded text of a macro library through the inherited `_loadClassAndGenerate`, with
 * `_generatorName` naming the generator, and uses one message for both kinds of evaluation error.
 */
const evaluationError = "Error while evaluating the class generated from template macro library '%1'";

/** Loads a library of macros for templates (`.tml`). */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.TmlClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $statics: {
    TEMPLATE_EVAL_ERROR: evaluationError,
    TEMPLATE_DEBUG_EVAL_ERROR: evaluationError,
  },
  $prototype: {
    _generatorName: 'TmlClassGenerator',

    _loadClass(text: string, logicalPath: string): void {
      this._loadClassAndGenerate(text, logicalPath);
    },
  },
});
