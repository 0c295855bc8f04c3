/** The transport for requests to the page's own host. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.XHR',
  $extends: 'vanto.core.transport.BaseXHR',
  $singleton: true,
});
