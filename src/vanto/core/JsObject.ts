export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsObject',
  $prototype: {
    $dispose(): void {
      this.$destructor();
    },
  },
});
