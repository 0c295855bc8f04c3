/** The interface through which every compiled template writes its output. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.IBaseTemplate',
  $interface: {
    __$write: 'Function',
  },
});
