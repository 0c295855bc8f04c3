export default Vanto.interfaceDefinition({
  $classpath: 'modules.outlook.IOutlookModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'post.data': { properties: { data: 'A message for the host' } },
    'prefill.search': { properties: { data: 'What is known of the trip' } },
  },
});
