import { siteLanguages } from '../build/globalLists';

/** A text of the site, in the two languages that it speaks. */
export type Wording = [english: string, french: string];

/** What a request may name as its language: "GB", "FR". */
export const languageCodes = Object.keys(siteLanguages);

export const translate = ([english, french]: Wording, language: string): string =>
  language === 'FR' ? french : english;
