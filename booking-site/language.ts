import { siteLanguages } from '../src/resources/languages';
import { german } from './german';

/** A name that the site sends in place of a text. The application replaces it with a text of its own. */
type TextPlaceholder = `???${string}???`;

/** A text of the site in English and French. The German translation is stored in `german`, under the English text. */
export type Wording = [english: keyof typeof german | TextPlaceholder, french: string];

/** The language codes that a request may contain, such as "GB" and "FR". */
export const languageCodes = Object.keys(siteLanguages);

export function translate([english, french]: Wording, language: string): string {
  if (language === 'DE' && english in german) return german[english as keyof typeof german];
  return language === 'FR' ? french : english;
}
