import { isPlaceFile } from '#kormex/js/shared/isPlaceFile';
import { findFirstLetter } from './letters';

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
