/** Notifies all storage objects of the page when one of them has changed a value. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.EventBus',
  $singleton: true,
  $events: {
    change: 'A store has changed a value.',
  },
  $prototype: {
    /**
     * True while this page changes a stored value. The browser's own events are then ignored, because `notifyChange`
     * reports the change.
     */
    stop: false,

    notifyChange(location: string, key: string | null, newValue: unknown, oldValue: unknown, namespace?: string): void {
      const url = Vanto.$window.location.href;
      this.$raiseEvent({ name: 'change', location, namespace, key, newValue, oldValue, url });
    },
  },
});
