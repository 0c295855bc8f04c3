import { skinObject } from './skinObject';

/** The default skin: a page that uses the classic widgets loads this script right after the framework. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.VantoSkin',
  $singleton: true,
  $prototype: { skinName: 'vtdefskin', skinObject },
});
