/** What a CSS template receives from its context. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.ICSS',
  $extends: 'vanto.templates.IBaseTemplate',
  $interface: {
    prefix: 'Object',
  },
});
