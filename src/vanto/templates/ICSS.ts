/** The interface between the template of a style sheet and the context object that runs it. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.ICSS',
  $extends: 'vanto.templates.IBaseTemplate',
  $interface: {
    prefix: 'Object',
  },
});
