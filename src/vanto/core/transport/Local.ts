/** The transport of requests for files of the device. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.Local',
  $extends: 'vanto.core.transport.BaseXHR',
  $singleton: true,
});
