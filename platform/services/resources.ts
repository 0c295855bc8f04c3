import { textFolders } from '#resources/languages';
import { folder } from '../folder';

const defaultLanguage = 'en_GB';

export const resources = {
  /** The text of a packaged file, in the default language when the phone's is not among the packaged ones. */
  async get(name: string, locale = defaultLanguage, extension = 'json'): Promise<string> {
    const language = Object.hasOwn(textFolders, locale) ? locale : defaultLanguage;
    const answer = await fetch(new URL(`resources/${language}/${name}.${extension}`, folder));
    if (!answer.ok) throw new Error(`There is no resource file "${name}"`);
    return answer.text();
  },
};
