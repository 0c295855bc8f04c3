/** Provides the texts of error messages, by error code. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.providers.ErrorsProvider',
  $extends: 'modules.kormex.resources.providers.GlobalListProvider',
  $prototype: {
    _parameter: 'ERR',
  },
});
