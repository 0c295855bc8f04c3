export const isUndefined = (value: unknown): boolean => value === undefined || value === null;

export const isEmpty = (value: unknown): boolean =>
  isUndefined(value) || ((typeof value === 'string' || Array.isArray(value)) && value.length === 0);

export const isBlank = (value: unknown): boolean => isUndefined(value) || String(value).trim() === '';

/** Local and session storage keep any value as JSON text. */
export const storageOperations = {
  setObject(this: Storage, key: string, value: unknown): void {
    this.setItem(key, JSON.stringify(value));
  },
  getObject(this: Storage, key: string): unknown {
    return JSON.parse(this.getItem(key) ?? 'null');
  },
  removeObject(this: Storage, key: string): void {
    this.removeItem(key);
  },
};
