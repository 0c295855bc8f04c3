/** The methods of the template inspector that the template in its popup can call. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.tools.contextual.IContextualMenu',
  $interface: { close: 'Function', open: 'Function', openTools: 'Function' },
});
