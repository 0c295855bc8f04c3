export default Vanto.resourcesDefinition({
  $classpath: 'vanto.utils.UtilsRes',
  $resources: { timeFormatLabels: { am: 'AM', pm: 'PM' } },
});
