import type { StorageConfiguration } from './StorageConfiguration';

/** Stores values that are still available after the application is restarted. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.LocalStorage',
  $extends: 'vanto.storage.HTML5Storage',
  $constructor: function (configuration?: StorageConfiguration) {
    this.$HTML5Storage.constructor.call(this, configuration, 'localStorage');
  },
});
