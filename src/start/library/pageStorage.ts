/** Creates a storage whose content is lost when the page is closed. */
function createMemoryStorage(): Storage {
  const values = new Map<string, string>();
  const operations: Partial<Storage> = {
    getItem: (key) => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, String(value)),
    removeItem: (key) => void values.delete(key),
    clear: () => values.clear(),
  };
  return Object.assign(Object.create(Storage.prototype), operations);
}

/**
 * Replaces local and session storage if the browser denies access to them. A browser may do so if the user blocks site
 * data, or if a page of another site embeds the application.
 */
export function replaceDeniedStorage(): void {
  for (const name of ['localStorage', 'sessionStorage'] as const) {
    try {
      window[name];
    } catch {
      Object.defineProperty(window, name, { value: createMemoryStorage() });
    }
  }
}
