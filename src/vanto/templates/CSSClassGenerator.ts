/** Compiles style sheets (".tpl.css"). */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSClassGenerator',
  $extends: 'vanto.templates.ClassGenerator',
  $singleton: true,
  $dependencies: ['vanto.templates.CSSParser'],
  $prototype: {
    _parserName: 'CSSParser',
    _additionalStatements: ['CSSTemplate'],
    _rootStatement: 'CSSTemplate',
    _classType: 'CSS',
    _baseClass: 'vanto.templates.CSSTemplate',
    _parameterBean: 'vanto.templates.CfgBeans.CSSTemplateCfg',
    _initialMembers: [
      { member: '__$csslibs', key: '$csslibs', fallback: '{}', merge: true },
      { member: '__$prefix', key: '$prefix', fallback: 'true' },
    ],
  },
});
