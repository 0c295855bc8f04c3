import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { languages } from '../platform/services/languages';
import { type Fault, findPlace } from './faults';
import { source, writeGenerated } from './registry';

/** What a resource file holds: sections of texts, or lists. */
export interface Texts {
  [key: string]: Texts | string | unknown[];
}

export const textFiles = ['resources', 'errors', 'globals'] as const;

const isSection = (value: Texts[string] | undefined): value is Texts =>
  typeof value === 'object' && !Array.isArray(value);

function layOver(base: Texts, own: Texts): Texts {
  const entries = Object.entries(own).map(([key, value]) => {
    const below = base[key];
    return [key, isSection(below) && isSection(value) ? layOver(below, value) : value];
  });
  return { ...base, ...Object.fromEntries(entries) };
}

export const textFolder = join(source, 'resources');

const readJson = (file: string): Texts => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {});

/** The texts of the screens are written as one file for each section. */
function listSections(language: string): [section: string, file: string][] {
  const folder = join(textFolder, language, 'sections');
  const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.json')) : [];
  return files.sort().map((file) => [basename(file, '.json'), join(folder, file)]);
}

export const readSections = (language: string): Texts =>
  Object.fromEntries(listSections(language).map(([section, file]) => [section, readJson(file)]));

/** A language's texts, laid over those of the language that stands in for what it lacks. */
export function readTexts(language: string, name: (typeof textFiles)[number]): Texts {
  const own = name === 'resources' ? readSections(language) : readJson(join(textFolder, language, `${name}.json`));
  return languages[language] ? layOver(readTexts(languages[language], name), own) : own;
}

/** Writes the type of the screens' texts: each section is what its English file holds. */
export function writeTextTypes(): void {
  const rows = listSections('en').map(
    ([section]) => `  '${section}': typeof import('../../src/resources/en/sections/${section}.json');`,
  );
  writeGenerated('texts.ts', ['export type EnglishSections = {', ...rows, '}', ''].join('\n'));
}

/** The keys of some texts that others lack, at any depth. */
function listStrayKeys(texts: Texts, english: Texts[string] | undefined): string[] {
  return Object.entries(texts).flatMap(([key, value]) => {
    const known = isSection(english) ? english[key] : undefined;
    if (known === undefined) return key;
    return isSection(value) ? listStrayKeys(value, known) : [];
  });
}

/** Texts of the screens that English lacks: nothing can ask for them. */
export function findStrayTexts(): Fault[] {
  const english = readSections('en');
  return Object.keys(languages)
    .flatMap(listSections)
    .flatMap(([section, file]) =>
      listStrayKeys(readJson(file), english[section]).map((key) => ({
        ...findPlace(file, `"${key}":`),
        text: `The English section "${section}" has no "${key}"`,
      })),
    );
}
