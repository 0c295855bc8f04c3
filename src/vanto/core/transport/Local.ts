/** The transport for `file:` URLs, which refer to files on the device. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.Local',
  $extends: 'vanto.core.transport.BaseXHR',
  $singleton: true,
});
