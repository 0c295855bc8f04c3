const prefix = 'common:';

/**
 * Returns the module name from a reference such as "common:menu", or null if the reference doesn't start with
 * "common:". This prefix marks modules that all pages can use.
 */
export function getCommonModuleName(reference: string): string | null {
  return reference.startsWith(prefix) ? reference.slice(prefix.length) : null;
}
