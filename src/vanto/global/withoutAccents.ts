/** Latin letters that Unicode doesn't take apart. */
const whole: Record<string, string> = { Đ: 'D', đ: 'd', Ð: 'D', ð: 'd', ı: 'i', Ł: 'L', ł: 'l', Ø: 'O', ø: 'o' };

/** The text with plain Latin letters in the places of accented ones; a capital stays one. */
export const withoutAccents = (text: string): string =>
  text.replace(/[À-ɏḀ-ỿ]/g, (letter) => whole[letter] ?? letter.normalize('NFD')[0]);
