import { readJson } from '#kormex/js/shared/shapes';

/** Values that a full storage has refused. They can be read until the application is closed. */
const refused = new Map<Storage, Map<string, string>>();

/**
 * Additional methods of local and session storage. Objects are stored as JSON text. The methods don't throw an error if
 * a value is missing or unreadable, or if the storage is full.
 */
export const storageOperations = {
  setText(this: Storage, key: string, text: string): boolean {
    try {
      this.setItem(key, text);
      refused.get(this)?.delete(key);
      return true;
    } catch (error) {
      // Remove the old value: after a restart, a missing value is better than an outdated one.
      this.removeItem(key);
      refused.set(this, (refused.get(this) ?? new Map()).set(key, text));
      kormex.appCtrl?.logWarning('A value could not be stored', error);
      return false;
    }
  },
  getText(this: Storage, key: string): string | null {
    return this.getItem(key) ?? refused.get(this)?.get(key) ?? null;
  },
  setObject(this: Storage, key: string, value: unknown): boolean {
    return this.setText(key, JSON.stringify(value));
  },
  getObject(this: Storage, key: string, fits?: (value: unknown) => boolean): unknown {
    return readJson(this.getText(key), fits);
  },
  removeObject(this: Storage, key: string): void {
    this.removeItem(key);
    refused.get(this)?.delete(key);
  },
};
