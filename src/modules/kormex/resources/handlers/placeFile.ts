import { isPlaceFile } from '#kormex/js/shared/isPlaceFile';
import { removeAccents } from '#vanto/global/removeAccents';

/**
 * Returns the first letter of a text, in upper case and without its accent. Null if the text doesn't start with a
 * letter.
 */
function getFirstLetter(text: string): string | null {
  const firstCharacter = removeAccents(text).toUpperCase().charAt(0);
  return /[A-Z]/.test(firstCharacter) || firstCharacter.charCodeAt(0) >= 128 ? firstCharacter : null;
}

/**
 * Returns the content of the file with the places that begin with the same letter as the text. Null if the text doesn't
 * start with a letter. If the file isn't on the device yet, requests it and returns undefined.
 */
export function readOrRequestPlaceFile(
  text: string,
  folder: string,
  language: string | null,
): string | null | undefined {
  const firstChar = getFirstLetter(text);
  if (!firstChar) return null;
  const fileLabel = [folder, language, firstChar].filter(Boolean).join('_');
  const file = localStorage.getObject<string>(fileLabel, isPlaceFile);
  if (file) return file;
  kormex.appCtrl.getCtrl().getAutocompleteFile({ language, folder, fileLabel, firstChar });
  return undefined;
}
