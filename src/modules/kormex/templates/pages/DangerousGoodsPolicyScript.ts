/*
 * Registers a page script whose whole prototype is the shared `dangerousLayer`.
 */
import { dangerousLayer } from './dangerousLayer';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.DangerousGoodsPolicyScript',
  $prototype: dangerousLayer,
});
