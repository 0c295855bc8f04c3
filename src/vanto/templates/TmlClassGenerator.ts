/** Compiles macro libraries (".tml"). */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TmlClassGenerator',
  $extends: 'vanto.templates.ClassGenerator',
  $singleton: true,
  $dependencies: ['vanto.templates.TplParser'],
  $prototype: {
    _parserName: 'TplParser',
    _additionalStatements: ['Library', 'id', 'on', 'createView', 'section', '@', 'repeater', 'bindRefreshTo'],
    _rootStatement: 'Library',
    _classType: 'TML',
    _baseClass: 'vanto.templates.Template',
    _parameterBean: 'vanto.templates.CfgBeans.LibraryCfg',
    _initialMembers: [{ member: '__$macrolibs', key: '$macrolibs', fallback: '{}', merge: true }],
  },
});
