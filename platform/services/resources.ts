import { findPhoneTexts } from '#plugins/phoneTexts';
import { textFolders } from '#resources/languages';
import { folder } from '../folder';
import { locale } from './locale';

const defaultLanguage = 'en_GB';

/** What the start asks for, one after the other. */
const startFiles = ['resources', 'errors', 'globals'];

/** Files on their way that nobody has asked for yet, by their paths. */
const ahead = new Map<string, Promise<string>>();

async function read(path: string): Promise<string> {
  const answer = await fetch(new URL(path, folder));
  if (!answer.ok) throw new Error(`There is no resource file "${path}"`);
  return answer.text();
}

/** Fetches the texts of the start while the page's scripts are still on their way. */
export function readAhead(): void {
  for (const name of startFiles) {
    const path = `resources/${findPhoneTexts(locale.get())}/${name}.json`;
    const text = read(path);
    ahead.set(path, text);
    // Whoever asks for it hears of the failure
    text.catch(() => {});
  }
}

export const resources = {
  /** The text of a packaged file, in the default language when the phone's is not among the packaged ones. */
  get(name: string, language = defaultLanguage, extension = 'json'): Promise<string> {
    const path = `resources/${Object.hasOwn(textFolders, language) ? language : defaultLanguage}/${name}.${extension}`;
    const text = ahead.get(path) ?? read(path);
    ahead.delete(path);
    return text;
  },
};
