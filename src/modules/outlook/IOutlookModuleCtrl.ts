/**
 * Declares the events that `OutlookModuleCtrl` raises, first `post.data` and then
 * `prefill.search`, once the settings have arrived.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'modules.outlook.IOutlookModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'post.data': { properties: { data: 'The message to the host application' } },
    'prefill.search': { properties: { data: 'The initial values of the search form' } },
  },
});
