/*
 * Searches files line by line for quoted names and reports those that are in neither the page
 * table nor the list of source files. Both lists are prepared once, before the first file is read.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Fault } from './faults';
import { readPageTable } from './pages';
import { listFiles, type SourceFile, source } from './registry';

const pageId = /(?<=["'`])kormex\/[\w/]+(?=["'`])/g;
/**
 * The quotes are only looked at, so the match is the bare name. A dot may follow the class:
 * `'modules.kormex.cfg.FlowCfg.rows'` gives `modules.kormex.cfg.FlowCfg`.
 */
const classpath = /(?<=["'`])(?:modules|vanto)(?:\.[a-z]\w*)*\.[A-Z]\w*(?=["'`.])/g;

export const listApplicationFiles = (): string[] =>
  ['modules', 'start'].flatMap((folder) => listFiles(join(source, folder))).filter((file) => /\.(ts|json)$/.test(file));

/**
 * Finds page ids and class paths that don't exist. Checks every string that looks like one, even in lists and settings.
 */
export async function findUnknownNames(files: string[], sources: SourceFile[]): Promise<Fault[]> {
  const kinds = [
    { kind: 'page', pattern: pageId, knownNames: Object.keys(await readPageTable()) },
    { kind: 'class', pattern: classpath, knownNames: sources.map((entry) => entry.classpath) },
  ];
  // A name that occurs twice in a line gives two faults.
  return files.flatMap((file) =>
    readFileSync(file, 'utf8')
      .split('\n')
      .flatMap((text, index) =>
        kinds.flatMap(({ kind, pattern, knownNames }) =>
          (text.match(pattern) ?? [])
            .filter((name) => !knownNames.includes(name))
            .map((name) => ({ file, line: index + 1, text: `There is no ${kind} "${name}"` })),
        ),
      ),
  );
}
