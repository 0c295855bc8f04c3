import { readJson } from '#kormex/js/shared/shapes';

/** What a full storage has refused; it is read from here for as long as the application runs. */
const refused = new Map<Storage, Map<string, string>>();

/** Local and session storage keep any value as JSON text. None of these fails on what a storage holds, or lacks. */
export const storageOperations = {
  setText(this: Storage, key: string, text: string): boolean {
    try {
      this.setItem(key, text);
      refused.get(this)?.delete(key);
      return true;
    } catch (error) {
      // The next start is better off with no value than with the one before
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
