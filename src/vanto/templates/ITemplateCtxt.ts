/** What tools and hosts may reach of a template context. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.ITemplateCtxt',
  $interface: {
    tplClasspath: 'Object',
    moduleCtrl: 'Object',
    moduleCtrlPrivate: 'Object',
    moduleRes: 'Object',
    flowCtrl: 'Object',
    flowCtrlPrivate: 'Object',
    data: 'Object',
    $reload: 'Function',
  },
});
