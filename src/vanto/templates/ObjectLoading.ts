/** Raises `objectLoaded` when the reload of a module controller has finished. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.ObjectLoading',
  $extends: 'vanto.templates.PublicWrapper',
  $implements: ['vanto.templates.IObjectLoading'],
  $statics: { $publicInterfaceName: 'vanto.templates.IObjectLoading' },
  $prototype: {
    notifyObjectLoaded(object?: object | null): void {
      this.$raiseEvent({ name: 'objectLoaded', object });
    },
  },
});
