import { expect, test } from 'vitest';
import { getTextFolderForLocale } from '#plugins/phoneTexts';
import { textFolders } from '#resources/languages';

const folders = {
  ...{ es_AR: 'es', fr_BE: 'fr', de_CH: 'de', ar_EG: 'ar', ja_JP: 'ja', en_US: 'us', en_SE: 'gb' },
  ...{ sv_FI: 'se', da_DK: 'dk', zh_CN: 'cn', zh_tw: 'tw', zh_HK: 'tw', pt_PT: 'br', nb_NO: 'no' },
  // There are no texts for these languages, so English is used. The codes of Breton (br) and Northern Sami (se) are
  // also folder names, but these folders contain the texts of other languages.
  ...{ hu_HU: 'gb', br_FR: 'gb', se_NO: 'gb' },
};

test.each(Object.entries(folders))('a phone with the locale %s uses the texts in the folder "%s"', (name, folder) => {
  const [language, country] = name.split('_');
  expect(getTextFolderForLocale({ language, country })).toBe(folder);
  expect(textFolders).toHaveProperty(folder);
});
