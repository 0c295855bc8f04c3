/*
 * Offers the shared `dangerousLayer` under a class path of its own.
 */
import { dangerousLayer } from './dangerousLayer';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.DangerousGoodsScript',
  $prototype: dangerousLayer,
});
