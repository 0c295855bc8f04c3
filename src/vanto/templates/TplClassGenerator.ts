/** Compiles templates (".tpl"). */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TplClassGenerator',
  $extends: 'vanto.templates.ClassGenerator',
  $singleton: true,
  $dependencies: ['vanto.templates.TplParser'],
  $constructor: function () {
    this.$ClassGenerator.constructor.call(this);
    this._parser = vanto.templates.TplParser;
    this._loadStatements(['Template', 'id', 'on', 'createView', 'section', '@', 'repeater', 'bindRefreshTo']);
  },
  $prototype: {
    _rootStatement: 'Template',
    _classType: 'TPL',
    _baseClass: 'vanto.templates.Template',
    _parameterBean: 'vanto.templates.CfgBeans.TemplateCfg',
    _initialMembers: [
      { member: '__$macrolibs', key: '$macrolibs', fallback: '{}', merge: true },
      { member: '__$width', key: '$width', fallback: '{}' },
      { member: '__$height', key: '$height', fallback: '{}' },
    ],
  },
});
