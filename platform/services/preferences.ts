import type { Preference } from '#types/phone';

const key = 'phone.preferences';

/** What can't be read counts as nothing, and the next preference takes its place. */
function read(): Record<string, string> {
  try {
    return { ...JSON.parse(localStorage.getItem(key) ?? '{}') };
  } catch {
    return {};
  }
}

/** Says that there is a password; the password itself is never stored. */
const passwordMarker = '**********';

/** Each preference travels as a JSON text of its own. */
export const preferences = {
  get(...names: string[]): string[] {
    const stored = read();
    return names.map((text) => stored[(JSON.parse(text) as Preference).name] ?? '');
  },

  set(...texts: string[]): void {
    const stored = read();
    for (const { name, value = '' } of texts.map((text): Preference => JSON.parse(text))) {
      stored[name] = name === 'password' && value ? passwordMarker : value;
    }
    localStorage.setItem(key, JSON.stringify(stored));
  },
};
