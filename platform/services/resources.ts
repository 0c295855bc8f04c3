import { folder } from '../folder';

const defaultLocale = 'en_GB';

export const resources = {
  /** The text of a packaged file, in the default language when there is none in the phone's. */
  async get(name: string, locale = defaultLocale, extension = 'json'): Promise<string> {
    const find = (language: string) => fetch(new URL(`resources/${language}/${name}.${extension}`, folder));
    let answer = await find(locale);
    if (!answer.ok) answer = await find(defaultLocale);
    if (!answer.ok) throw new Error(`There is no resource file "${name}"`);
    return answer.text();
  },
};
