const evaluationError = "Error while evaluating the class generated from CSS template '%1'";

/** Loads a style sheet template (`.tpl.css`). */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.CSSClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $statics: {
    TEMPLATE_EVAL_ERROR: evaluationError,
    TEMPLATE_DEBUG_EVAL_ERROR: evaluationError,
  },
  $prototype: {
    _generatorName: 'CSSClassGenerator',

    _loadClass(text: string, logicalPath: string): void {
      this._loadClassAndGenerate(text, logicalPath, ['vanto.templates.CSSMgr']);
    },
  },
});
