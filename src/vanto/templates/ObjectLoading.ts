/** Tells those who lost a module controller to a reload when the new one is there. */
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
