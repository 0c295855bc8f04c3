import { passwordMarker } from '#kormex/records/activationFields';
import type { Preference } from '#types/phone';

const key = 'phone.preferences';

/**
 * Returns the stored preferences, or an empty record if they can't be read. The next call of `set` then replaces them.
 */
function readPreferences(): Record<string, string> {
  try {
    return { ...JSON.parse(localStorage.getItem(key) ?? '{}') };
  } catch {
    return {};
  }
}

/** Reads and stores preferences. Each parameter is the JSON text of one preference. */
export const preferences = {
  get(...names: string[]): string[] {
    const stored = readPreferences();
    return names.map((text) => stored[(JSON.parse(text) as Preference).name] ?? '');
  },

  set(...texts: string[]): void {
    const stored = readPreferences();
    for (const { name, value = '' } of texts.map((text): Preference => JSON.parse(text))) {
      stored[name] = name === 'password' && value ? passwordMarker : value;
    }
    localStorage.setItem(key, JSON.stringify(stored));
  },
};
