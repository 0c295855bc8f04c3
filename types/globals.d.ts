/*
 * Makes the framework's object available as a typed global variable, without an import.
 */
import type { VantoGlobal } from './vanto';

declare global {
  var Vanto: VantoGlobal;
}
