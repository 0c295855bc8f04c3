/** A storage that lasts as long as the page. */
function createStorage(): Storage {
  const values = new Map<string, string>();
  const operations: Partial<Storage> = {
    getItem: (key) => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, String(value)),
    removeItem: (key) => void values.delete(key),
    clear: () => values.clear(),
  };
  return Object.assign(Object.create(Storage.prototype), operations);
}

/** A browser may block site data, or deny its storage to a page within one of another site. */
export function replaceDeniedStorage(): void {
  for (const name of ['localStorage', 'sessionStorage'] as const) {
    try {
      window[name];
    } catch {
      Object.defineProperty(window, name, { value: createStorage() });
    }
  }
}
