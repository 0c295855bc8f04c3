/**
 * The interface between a template and its context, the object that displays the template. Macros and scripts use these
 * members as if they were the template's own.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.ITemplate',
  $extends: 'vanto.templates.IBaseTemplate',
  $events: {
    SectionRefreshed: 'A section has been refreshed, or the whole template if sectionID is null.',
  },
  $interface: {
    data: 'Object',
    moduleCtrl: 'Object',
    flowCtrl: 'Object',
    moduleRes: 'Object',
    $refresh: 'Function',
    $getChild: 'Function',
    $getElementById: 'Function',
    $focus: 'Function',
    $getFocusedWidget: 'Function',
    $setFocusedWidget: 'Function',
    $hdim: 'Function',
    $vdim: 'Function',
    $getId: 'Function',
    getContainerScroll: 'Function',
    setContainerScroll: 'Function',
    __$writeId: 'Function',
    __$processWidgetMarkup: 'Function',
    __$beginContainerWidget: 'Function',
    __$endContainerWidget: 'Function',
    __$statementOnEvent: 'Function',
    __$statementRepeater: 'Function',
    __$createView: 'Function',
    __$beginSection: 'Function',
    __$endSection: 'Function',
    __$bindAutoRefresh: 'Function',
  },
});
