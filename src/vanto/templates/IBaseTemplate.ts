/** What every template receives from its context. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.IBaseTemplate',
  $interface: {
    __$write: 'Function',
  },
});
