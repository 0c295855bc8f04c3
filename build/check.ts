import { join } from 'node:path';
import { findCopiedState } from './copiedState';
import { findUnescapedExpressions } from './escapes';
import { type Fault, findLineLocations, formatFault } from './faults';
import { findRepeatedMembers } from './members';
import { findUnknownNames, listApplicationFiles } from './names';
import { findPageFaults } from './pages';
import { findRemovedMembers } from './publicMembers';
import { listSources, type SourceFile, source, writeRegistry } from './registry';
import { findResponseFieldFaults } from './responseFields';
import { compileTemplates } from './templates';
import { findTextFaults, writeTextTypes } from './texts';
import { runToolForOutput } from './tools';
import { findTypeFaults, prepareTypeCheck } from './twins/typeFaults';
import { listStartScripts } from './www';

const listTemplates = (sources: SourceFile[]): SourceFile[] => sources.filter(({ kind }) => kind !== '.ts');

/**
 * Waits for all checks. If they have found any faults, throws an error that lists them all. A check either returns its
 * faults or rejects with a message, which is listed, too.
 */
async function requireNoFaults(checks: Promise<Fault[]>[]): Promise<void> {
  const results = await Promise.allSettled(checks);
  const lines = results.flatMap((result) =>
    result.status === 'fulfilled' ? result.value.map(formatFault) : String(result.reason?.message ?? result.reason),
  );
  if (lines.length > 0) throw new Error([...new Set(lines)].join('\n'));
}

/**
 * Checks that the settings file calls `applySettings`. An operator can replace the file, and without this call, the
 * types of the new settings would not be checked.
 */
function findUntypedSettings(): Fault[] {
  const file = join(source, 'start/settings.ts');
  const check = 'applySettings(';
  return findLineLocations(file, (line) => line.includes(check)).length
    ? []
    : [{ file, line: 1, text: `"${check}" is missing: pass the settings to it, so that they are checked` }];
}

function startSourceChecks(sources: SourceFile[]): Promise<Fault[]>[] {
  const templates = listTemplates(sources).map(({ file }) => file);
  const classes = sources.filter(({ kind }) => kind === '.ts').map(({ file }) => file);
  return [
    compileTemplates(templates).then(() => []),
    findUnescapedExpressions(templates).then((found) =>
      found.map(({ expression, ...place }) => ({
        ...place,
        text: `Unescaped output. Add "|escapeforhtml", or use common.href for a link: ${expression}`,
      })),
    ),
    findRepeatedMembers(sources),
    findCopiedState([...classes, ...listStartScripts()]),
    findPageFaults(sources),
    findUnknownNames(listApplicationFiles(), sources),
    Promise.resolve().then(findTextFaults),
    Promise.resolve().then(findUntypedSettings),
    Promise.resolve().then(findResponseFieldFaults),
  ];
}

/** Runs the checks that the sources must pass before a package is built. */
export const checkSources = (): Promise<void> => requireNoFaults(startSourceChecks(listSources()));

async function checkFormatAndLint(): Promise<Fault[]> {
  const { output, hasFailed } = await runToolForOutput('biome', 'check', '--error-on-warnings', '.');
  if (hasFailed) throw new Error(output);
  return [];
}

/**
 * Checks the sources, their formatting, their public members, and the types of scripts and templates. If a template
 * can't be parsed, the types are not checked.
 */
export async function checkAll(): Promise<void> {
  const sources = listSources();
  writeRegistry();
  writeTextTypes();
  const format = checkFormatAndLint();
  // `requireNoFaults` handles this rejection later. Until then, it must not count as unhandled.
  format.catch(() => {});
  const twins = await prepareTypeCheck(
    listTemplates(sources).filter(({ classpath }) => classpath.startsWith('modules.')),
  );
  await requireNoFaults([
    format,
    ...(twins ? [findTypeFaults(twins)] : []),
    ...startSourceChecks(sources),
    findRemovedMembers(sources),
  ]);
}
