import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { languages } from '../platform/services/languages';
import { source } from './registry';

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
function readSections(language: string): Texts {
  const folder = join(textFolder, language, 'sections');
  const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.json')) : [];
  return Object.fromEntries(files.sort().map((file) => [basename(file, '.json'), readJson(join(folder, file))]));
}

/** A language's texts, laid over those of the language that stands in for what it lacks. */
export function readTexts(language: string, name: (typeof textFiles)[number]): Texts {
  const own = name === 'resources' ? readSections(language) : readJson(join(textFolder, language, `${name}.json`));
  return languages[language] ? layOver(readTexts(languages[language], name), own) : own;
}
