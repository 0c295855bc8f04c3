/*
 * Reads the texts as the build supplies them for a language and checks the fallback between
 * languages as well as typographic rules that are easily broken when a text is edited.
 */
import { expect, test } from 'vitest';
import { readTexts, type Texts } from '#build/texts';

test('a language uses its own texts, and those of its base language where it has none', () => {
  const read = (language: string) =>
    readTexts(language, 'resources') as { [section: string]: { [key: string]: Texts } };
  expect(read('fr').home.label.Search).toBe('Recherche');
  expect(read('fr').pnr.pattern).toEqual(read('en_GB').pnr.pattern);
  expect(read('sa')).toEqual(read('ar'));
});

test('in French texts, the space before a punctuation mark is non-breaking, so that no line begins with the mark', () => {
  const { login } = readTexts('fr', 'resources') as { login: { label: Record<string, string> } };
  expect(login.label.OutlookSignUpText).toContain('«\u00a0Mobile\u00a0»');
  // Finds an ordinary space after an opening quotation mark or before one of the listed marks. A
  // non-breaking space doesn't match.
  expect(JSON.stringify([readTexts('fr', 'resources'), readTexts('fr', 'errors')])).not.toMatch(/« | [:;?!»]/);
});

test('Arabic texts with placeholders set their own text direction, in case the page has another', () => {
  const texts = JSON.stringify([readTexts('ar', 'resources'), readTexts('ar', 'errors')]);
  // Works on the JSON form to reach strings at any depth. Strings without Arabic letters are
  // dropped, as they need no direction.
  const withGaps = texts.match(/"[^"]*\{\d\}[^"]*"/g)?.filter((text) => /\p{Script=Arabic}/u.test(text));
  // Without this check, a pattern that matches nothing would let the next one pass.
  expect(withGaps).not.toHaveLength(0);
  // The two characters open and close an isolated right-to-left section, which has to enclose the
  // whole text.
  expect(withGaps?.filter((text) => !/^"\u2067.*\u2069"$/.test(text))).toEqual([]);
});

test('the lists name languages and currencies in the language of the reader', () => {
  const { LANGUAGE_ISO, LANG_CURRENCY_DESCRIPTION } = readTexts('fr', 'globals');
  expect(LANGUAGE_ISO).toContainEqual(['BR', 'Portugais (Brésil)', 'Y', 'pt_br', 'UTF-8']);
  expect(LANG_CURRENCY_DESCRIPTION).toContainEqual(['GBP', 'Livre sterling']);
});
