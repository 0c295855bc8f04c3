/** Tells every store of this page what one of them has changed. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.EventBus',
  $singleton: true,
  $events: {
    change: 'A store has changed a value.',
  },
  $prototype: {
    /** True while a store writes: what the browser tells of that write is already known. */
    stop: false,

    notifyChange(location: string, key: string | null, newValue: unknown, oldValue: unknown, namespace?: string): void {
      const url = Vanto.$window.location.href;
      this.$raiseEvent({ name: 'change', location, namespace, key, newValue, oldValue, url });
    },
  },
});
