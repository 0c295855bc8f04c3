/** Reads the texts of errors by their codes. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.providers.ErrorsProvider',
  $extends: 'modules.kormex.resources.providers.GlobalListProvider',
  $prototype: {
    _parameter: 'ERR',
  },
});
