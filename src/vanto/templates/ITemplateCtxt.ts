/**
 * The public members of a template's context, the object that displays the template. Development tools and host
 * applications may use them.
 */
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
