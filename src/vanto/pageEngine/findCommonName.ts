const prefix = 'common:';

/** The name of the common module that a placeholder refers to; null when it refers to a module of its page. */
export function findCommonName(reference: string): string | null {
  return reference.startsWith(prefix) ? reference.slice(prefix.length) : null;
}
