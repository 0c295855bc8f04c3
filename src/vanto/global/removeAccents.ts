/** Replacements for Latin letters that Unicode normalisation can't split into a base letter and an accent. */
const letterReplacements: Record<string, string> = {
  Đ: 'D',
  đ: 'd',
  Ð: 'D',
  ð: 'd',
  ı: 'i',
  Ł: 'L',
  ł: 'l',
  Ø: 'O',
  ø: 'o',
};

/** Replaces accented Latin letters with plain ones, such as "é" with "e" and "Ø" with "O". */
export const removeAccents = (text: string): string =>
  text.replace(/[À-ɏḀ-ỿ]/g, (letter) => letterReplacements[letter] ?? letter.normalize('NFD')[0]);
