import { readTexts } from '../build/texts';

/** A text of the site, in the two languages that it speaks. */
export type Wording = [english: string, french: string];

const rows = readTexts('en', 'globals').LANGUAGE_ISO as string[][];

/** What a request may name as its language: "GB", "FR". */
export const languageCodes = rows.map(([code]) => code);

export const translate = ([english, french]: Wording, language: string): string =>
  language === 'FR' ? french : english;
