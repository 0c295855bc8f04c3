const accented: Record<string, string> = {
  A: 'àâäãåá',
  C: 'ç',
  E: 'éèêë',
  I: 'îïìí',
  N: 'ñ',
  O: 'ôöõóòø',
  U: 'ùûüú',
  Y: 'ýÿ',
};

/** A character without its accent, as far as the files of places know it. */
function fold(character: string): string {
  const letter = Object.keys(accented).find((plain) => accented[plain].includes(character.toLowerCase()));
  return letter ?? character;
}

export const foldText = (text: string): string => [...text].map(fold).join('').toLowerCase();

/** The letter whose file holds the places that a text may mean; null for a text that means none. */
export function findFirstLetter(text: string): string | null {
  const first = text.charAt(0).toUpperCase();
  return /[A-Z]/.test(first) || first.charCodeAt(0) >= 128 ? fold(first) : null;
}
