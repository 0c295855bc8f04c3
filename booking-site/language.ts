import { siteLanguages } from '../src/resources/languages';
import { german } from './german';

/** The application has the text: the site only sends its name. */
type TextName = `???${string}???`;

/** A text of the site. Its German version is found by the English one: what `german` lacks, `npm run check` reports. */
export type Wording = [english: keyof typeof german | TextName, french: string];

/** What a request may name as its language: "GB", "FR". */
export const languageCodes = Object.keys(siteLanguages);

export function translate([english, french]: Wording, language: string): string {
  if (language === 'DE' && english in german) return german[english as keyof typeof german];
  return language === 'FR' ? french : english;
}
