import { isPlaceFile } from '#kormex/js/shared/isPlaceFile';
import { withoutAccents } from '#vanto/global/withoutAccents';

/** The letter whose file holds the places that a text may mean; null for a text that means none. */
function findFirstLetter(text: string): string | null {
  const first = withoutAccents(text).toUpperCase().charAt(0);
  return /[A-Z]/.test(first) || first.charCodeAt(0) >= 128 ? first : null;
}

/**
 * The file of places that begin like a text, as the device keeps it: null for a text that can mean no place, undefined
 * while the file is on its way.
 */
export function readPlaceFile(text: string, folder: string, language: string | null): string | null | undefined {
  const firstChar = findFirstLetter(text);
  if (!firstChar) return null;
  const fileLabel = [folder, language, firstChar].filter(Boolean).join('_');
  const file = localStorage.getObject<string>(fileLabel, isPlaceFile);
  if (file) return file;
  kormex.appCtrl.getCtrl().getAutocompleteFile({ language, folder, fileLabel, firstChar });
  return undefined;
}
