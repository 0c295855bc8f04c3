import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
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

/** A language's texts, laid over those of the language that stands in for what it lacks. */
export function readTexts(language: string, name: (typeof textFiles)[number]): Texts {
  const file = join(source, 'resources', language, `${name}.json`);
  const own: Texts = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
  return languages[language] ? layOver(readTexts(languages[language], name), own) : own;
}
