import { skinObject } from './skinObject';

/** The default skin. A page that uses the framework's classic widgets loads this script right after the framework. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.VantoSkin',
  $singleton: true,
  $prototype: { skinName: 'vtdefskin', skinObject },
});
