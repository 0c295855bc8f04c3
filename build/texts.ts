import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { transformSync } from 'esbuild';
import { siteLanguages, textFolders } from '../src/resources/languages';
import { type Fault, findTextLocation } from './faults';
import { createGlobalLists } from './globalLists';
import { getRelativePath, root, source, writeGeneratedFile } from './registry';

/** The content of a resource file: texts in nested sections, or lists. */
export interface Texts {
  [key: string]: Texts | string | unknown[];
}

export const textFiles = ['resources', 'errors', 'globals'] as const;

const isSection = (value: Texts[string] | undefined): value is Texts =>
  typeof value === 'object' && !Array.isArray(value);

function mergeTexts(base: Texts, own: Texts): Texts {
  const entries = Object.entries(own).map(([key, value]) => {
    const baseValue = base[key];
    return [key, isSection(baseValue) && isSection(value) ? mergeTexts(baseValue, value) : value];
  });
  return { ...base, ...Object.fromEntries(entries) };
}

export const textFolder = join(source, 'resources');

/** Reads a JSON file. Returns an empty record if it doesn't exist. If it is invalid, the error names the file and line. */
function readJson(file: string): Texts {
  if (!existsSync(file)) return {};
  const content = readFileSync(file, 'utf8');
  try {
    return JSON.parse(content);
  } catch (error) {
    // `JSON.parse` doesn't always report where the mistake is, but esbuild does.
    transformSync(content, { loader: 'json', sourcefile: getRelativePath(root, file) });
    throw error;
  }
}

/** Lists the files with the texts of the screens. There is one file for each section. */
function listSectionFiles(language: string): [section: string, file: string][] {
  const folder = join(textFolder, language, 'sections');
  const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.json')) : [];
  return files.sort().map((file) => [basename(file, '.json'), join(folder, file)]);
}

export const readSections = (language: string): Texts =>
  Object.fromEntries(listSectionFiles(language).map(([section, file]) => [section, readJson(file)]));

/**
 * Creates the error records that the application reads. Each has its code and its text, and the fields that say where
 * the error comes from are empty.
 */
const createErrorRecords = (texts: Texts): Texts =>
  Object.fromEntries(
    Object.entries(texts).map(([code, localizedMessage]) => [
      code,
      { code, fieldRef: '', fieldRefs: [], localizedMessage, subMessages: [], type: 'E' },
    ]),
  );

/** Replaces the spaces before these French punctuation marks, and inside quotation marks, with non-breaking spaces. */
const addNonBreakingSpaces = (_key: string, text: unknown): unknown =>
  typeof text === 'string' ? text.replace(/ (?=[:;?!»])|(?<=«) /g, '\u00a0') : text;

/** Reads the texts that are written for a language itself, without those of its base language. */
function readOwnTexts(language: string, name: 'resources' | 'errors'): Texts {
  const texts = name === 'resources' ? readSections(language) : readJson(join(textFolder, language, 'errors.json'));
  return language === 'fr' ? JSON.parse(JSON.stringify(texts), addNonBreakingSpaces) : texts;
}

/**
 * Reads all texts of a language. Missing texts come from the base language, for example from `en` for `us`. The default
 * base language is English.
 */
function readTextsWithFallback(language: string, name: 'resources' | 'errors'): Texts {
  const ownTexts = readOwnTexts(language, name);
  const base = textFolders[language] || 'en';
  return language === 'en' ? ownTexts : mergeTexts(readTextsWithFallback(base, name), ownTexts);
}

/** Returns the content of a text file in the package. */
export function readTexts(language: string, name: (typeof textFiles)[number]): Texts {
  if (name === 'resources') return readTextsWithFallback(language, name);
  if (name === 'errors') return createErrorRecords(readTextsWithFallback(language, name));
  const { access } = readTextsWithFallback(language, 'resources') as { access: { label: { LanguageTag: string } } };
  return createGlobalLists(access.label.LanguageTag);
}

/**
 * Returns the resource class with the English texts of the screens. The application loads it if the phone doesn't
 * provide any texts.
 */
export function generateResourceClass(): string {
  const record = { $classpath: 'modules.KoRM ME.Res', $resources: readTexts('en', 'resources') };
  return `Vanto.resourcesDefinition(${JSON.stringify(record)})`;
}

/** Writes the TypeScript type of the screens' texts. Each section has the type of its English file. */
export function writeTextTypes(): void {
  const rows = listSectionFiles('en').map(
    ([section]) => `  '${section}': typeof import('../../src/resources/en/sections/${section}.json');`,
  );
  writeGeneratedFile('texts.ts', ['export type EnglishSections = {', ...rows, '}', ''].join('\n'));
}

interface Text {
  /** The keys that lead to the text, such as "label.Search". */
  path: string;
  /** The last part of `path`. */
  key: string;
  text: string;
}

function listTexts(texts: Texts, pathPrefix = ''): Text[] {
  return Object.entries(texts).flatMap(([key, value]) => {
    const path = pathPrefix + key;
    return isSection(value) ? listTexts(value, `${path}.`) : { path, key, text: String(value) };
  });
}

/**
 * Whether each language needs its own version of a text. Formats, codes and empty texts can be left out: the English
 * ones are then used.
 */
const needsTranslation = ({ path, key, text }: Text): boolean =>
  text.trim() !== '' && key !== 'code' && !/^(pattern|config)\./.test(path);

const listPlaceholders = (text: string): string => (text.match(/\{\d+\}/g) ?? []).sort().join(' ');

/**
 * Compares the texts of a file with the English ones. Finds unknown keys and different placeholders, and also missing
 * texts if `mustBeComplete` is true.
 */
function findTranslationFaults(file: string, english: Texts, mustBeComplete: boolean): Fault[] {
  const englishTexts = new Map(listTexts(english).map((text) => [text.path, text]));
  const ownTexts = listTexts(readJson(file));
  const faults = ownTexts.flatMap(({ path, key, text }) => {
    const location = findTextLocation(file, `"${key}":`);
    const model = englishTexts.get(path);
    if (!model) return { ...location, text: `The English texts have no "${path}"` };
    const placeholders = listPlaceholders(model.text);
    if (listPlaceholders(text) === placeholders) return [];
    return { ...location, text: `"${path}" must have the same placeholders as in English: ${placeholders || 'none'}` };
  });
  if (!mustBeComplete) return faults;
  const ownPaths = new Set(ownTexts.map(({ path }) => path));
  const missing = [...englishTexts.values()].filter((text) => needsTranslation(text) && !ownPaths.has(text.path));
  return [...faults, ...missing.map(({ path }) => ({ file, line: 1, text: `The text "${path}" is missing` }))];
}

/** Finds folders that are missing from the list of languages, and languages without a folder or without date texts. */
function findLanguageFaults(): Fault[] {
  const list = join(textFolder, 'languages.ts');
  const entries = readdirSync(textFolder, { withFileTypes: true });
  const folders = entries.filter((entry) => entry.isDirectory()).map(({ name }) => name);
  const dates = readdirSync(join(source, 'vanto/resources'));
  const unlistedFolders = folders.filter((name) => !Object.hasOwn(textFolders, name));
  return [
    ...unlistedFolders.map((name) => ({
      ...findTextLocation(list, 'siteLanguages'),
      text: `The folder "${name}" is missing from this list`,
    })),
    ...Object.entries(siteLanguages).flatMap(([code, locale]) => {
      const requiredFiles = {
        [code === 'GB' ? 'en' : code.toLowerCase()]: folders,
        [`DateRes_${locale.slice(0, 3)}`]: dates,
      };
      const missing = Object.entries(requiredFiles).filter(
        ([name, files]) => !files.some((file) => file.startsWith(name)),
      );
      return missing.map(([name]) => ({ ...findTextLocation(list, `${code}:`), text: `"${name}" is missing` }));
    }),
  ];
}

/** Checks the list of languages, and compares the texts of each language with the English ones. */
export function findTextFaults(): Fault[] {
  const englishSections: Record<string, Texts> = {
    ...(readSections('en') as Record<string, Texts>),
    errors: readOwnTexts('en', 'errors'),
  };
  const faults = Object.entries(textFolders).flatMap(([language, base]) => {
    const folder = join(textFolder, language);
    if (language === 'en' || !existsSync(folder)) return [];
    const files = [...listSectionFiles(language), ['errors', join(folder, 'errors.json')] as const];
    const sections = base ? files.map(([section]) => section) : Object.keys(englishSections);
    const getTextFile = (section: string): string =>
      join(folder, section === 'errors' ? '' : 'sections', `${section}.json`);
    const unknownSections = files.filter(([section]) => !Object.hasOwn(englishSections, section));
    return [
      ...unknownSections.map(([section, file]) => ({
        file,
        line: 1,
        text: `There are no English texts for "${section}"`,
      })),
      ...sections.flatMap((section) =>
        findTranslationFaults(getTextFile(section), englishSections[section] ?? {}, !base),
      ),
    ];
  });
  return [...findLanguageFaults(), ...faults];
}
