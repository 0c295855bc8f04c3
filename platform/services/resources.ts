import { getTextFolderForLocale } from '#plugins/phoneTexts';
import { textFolders } from '#resources/languages';
import { folder } from '../folder';
import { locale } from './locale';

const defaultLanguage = 'en_GB';

/** The text files that the application requests at the start, one after the other. */
const startFiles = ['resources', 'errors', 'globals'];

/**
 * The files that `preloadStartTexts` has started to download, by path. `resources.get` removes a file when it is
 * requested.
 */
const preloadedTexts = new Map<string, Promise<string>>();

async function fetchResourceText(path: string): Promise<string> {
  const response = await fetch(new URL(path, folder));
  if (!response.ok) throw new Error(`There is no resource file "${path}"`);
  return response.text();
}

/** Starts to download the texts for the start while the scripts of the page are still loading. */
export function preloadStartTexts(): void {
  for (const name of startFiles) {
    const path = `resources/${getTextFolderForLocale(locale.get())}/${name}.json`;
    const text = fetchResourceText(path);
    preloadedTexts.set(path, text);
    // The code that requests this text later handles the failure. This handler only prevents an error about an
    // unhandled rejection.
    text.catch(() => {});
  }
}

export const resources = {
  /**
   * Returns the content of a text file. If the package doesn't contain the requested language, returns the file in the
   * default language.
   */
  get(name: string, language = defaultLanguage, extension = 'json'): Promise<string> {
    const path = `resources/${Object.hasOwn(textFolders, language) ? language : defaultLanguage}/${name}.${extension}`;
    const text = preloadedTexts.get(path) ?? fetchResourceText(path);
    preloadedTexts.delete(path);
    return text;
  },
};
