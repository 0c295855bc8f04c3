import { expect, test } from 'vitest';
import { readTexts, type Texts, textFiles } from '#build/texts';

const listKeys = (texts: Texts, path = ''): string[] =>
  Object.entries(texts).flatMap(([key, value]) =>
    typeof value === 'object' && !Array.isArray(value) ? listKeys(value, `${path}${key}.`) : [`${path}${key}`],
  );

test('a language has its own texts, and those of another one for what it lacks', () => {
  const read = (language: string) =>
    readTexts(language, 'resources') as { [section: string]: { [key: string]: Texts } };
  expect(read('fr').home.label.Search).toBe('Recherche');
  expect(read('fr').pnr.pattern).toEqual(read('en_GB').pnr.pattern);
  expect(read('sa')).toEqual(read('en'));
});

test.each(textFiles)('French has no text in the file "%s" that nobody asks for', (name) => {
  expect(listKeys(readTexts('fr', name))).toEqual(listKeys(readTexts('en', name)));
});
