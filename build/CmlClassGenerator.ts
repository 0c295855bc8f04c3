/**
 * Compiles CSS macro libraries (".cml"). Only the build needs this class, because the application loads compiled
 * libraries.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CmlClassGenerator',
  $extends: 'vanto.templates.ClassGenerator',
  $singleton: true,
  $dependencies: ['vanto.templates.CSSParser'],
  $prototype: {
    _parserName: 'CSSParser',
    _additionalStatements: ['CSSLibrary'],
    _rootStatement: 'CSSLibrary',
    _classType: 'CML',
    _baseClass: 'vanto.templates.CSSTemplate',
    _parameterBean: 'vanto.templates.CfgBeans.CSSLibraryCfg',
    _initialMembers: [
      { member: '__$csslibs', key: '$csslibs', fallback: '{}', merge: true },
      { member: '__$prefix', key: '$prefix', fallback: 'true' },
    ],
  },
});
