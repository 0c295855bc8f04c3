import type { StorageConfiguration } from './StorageConfiguration';

/** A store that outlives the application. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.LocalStorage',
  $extends: 'vanto.storage.HTML5Storage',
  $constructor: function (configuration?: StorageConfiguration) {
    this.$HTML5Storage.constructor.call(this, configuration, 'localStorage');
  },
});
