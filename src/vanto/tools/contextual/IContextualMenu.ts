/** What the inspector's own template may ask of it. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.tools.contextual.IContextualMenu',
  $interface: { close: 'Function', open: 'Function', openTools: 'Function' },
});
