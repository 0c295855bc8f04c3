/** Compiles templates (".tpl"). */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TplClassGenerator',
  $extends: 'vanto.templates.ClassGenerator',
  $singleton: true,
  $dependencies: ['vanto.templates.TplParser'],
  $prototype: {
    _parserName: 'TplParser',
    _additionalStatements: ['Template', 'id', 'on', 'createView', 'section', '@', 'repeater', 'bindRefreshTo'],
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
