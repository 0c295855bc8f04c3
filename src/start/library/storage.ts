import { parseJson } from '#kormex/js/shared/shapes';

/** Values that a full storage has refused. They can be read until the application is closed. */
const unsavedValues = new Map<Storage, Map<string, string>>();

/**
 * Additional methods of local and session storage. Objects are stored as JSON text. The methods don't throw an error if
 * a value is missing or unreadable, or if the storage is full.
 */
export const storageOperations = {
  setText(this: Storage, key: string, text: string): boolean {
    try {
      this.setItem(key, text);
      unsavedValues.get(this)?.delete(key);
      return true;
    } catch (error) {
      // Remove the old value: after a restart, a missing value is better than an outdated one.
      this.removeItem(key);
      unsavedValues.set(this, (unsavedValues.get(this) ?? new Map()).set(key, text));
      kormex.appCtrl?.logWarning('A value could not be stored', error);
      return false;
    }
  },
  getText(this: Storage, key: string): string | null {
    return this.getItem(key) ?? unsavedValues.get(this)?.get(key) ?? null;
  },
  setObject(this: Storage, key: string, value: unknown): boolean {
    return this.setText(key, JSON.stringify(value));
  },
  getObject(this: Storage, key: string, isValid?: (value: unknown) => boolean): unknown {
    return parseJson(this.getText(key), isValid);
  },
  removeObject(this: Storage, key: string): void {
    this.removeItem(key);
    unsavedValues.get(this)?.delete(key);
  },
};
