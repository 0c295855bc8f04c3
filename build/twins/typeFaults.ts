import { rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type Fault, namePlace } from '../faults';
import { root, type SourceFile, writeGenerated } from '../registry';
import { readOutput } from '../tools';
import { type Line, type Origin, restoreNames } from './lines';
import { isLibrary, readSources } from './sources';
import { type Twin, twinFolder, writeTwins } from './twin';

/** An error that the type checker reports in a twin, the TypeScript version of a template. */
interface Finding {
  twin: Twin;
  origin: Origin;
  text: string;
}

const folder = join(root, 'types/generated', twinFolder);

const nameFile = ({ template }: Twin): string => `${template.classpath}.ts`;

function writeProject(twins: Twin[]): void {
  rmSync(folder, { recursive: true, force: true });
  for (const twin of twins) {
    writeGenerated(join(twinFolder, nameFile(twin)), twin.lines.all.map(({ code }) => code).join('\n'));
  }
  const project = { extends: '../../../tsconfig.json', files: twins.map(nameFile) };
  writeGenerated(join(twinFolder, 'tsconfig.json'), JSON.stringify(project));
}

/**
 * Matches the errors that the type checker reports for unreachable branches. A macro is checked with the arguments of
 * each call, and some calls can't reach all of its branches.
 */
const deadBranch = /have no overlap|type 'never'/;

/**
 * Whether a line of a macro has one of these findings in each call of the macro. The generated code contains a copy of
 * the macro for each call.
 */
function isInEveryCall({ file, line }: Origin, findings: Finding[], lines: Line[]): boolean {
  const countFrames = (list: { origin: Origin }[]): number =>
    new Set(list.flatMap(({ origin }) => (origin.line === line && origin.file === file ? origin.frame : []))).size;
  return countFrames(findings) === countFrames(lines);
}

/**
 * Converts a finding into a fault. If an error in a macro of a library occurs only in the templates that call the
 * macro, it is reported at the call.
 */
function blame({ twin: { template }, origin, text }: Finding, isOfOneCall: boolean): Fault {
  let place = origin;
  while (isLibrary(place.file) && place.file !== template.file && place.frame.caller) place = place.frame.caller;
  const { caller } = place.frame;
  let remark = '';
  if (place !== origin) remark = ` (in ${namePlace(origin)})`;
  else if (place.file !== template.file) remark = ` (as inherited by ${template.classpath})`;
  else if (caller && isOfOneCall) remark = ` (as called at ${namePlace(caller)})`;
  return { ...place, text: text + remark };
}

function explain(findings: Finding[], twins: Twin[]): Fault[] {
  const lines = twins.flatMap((twin) => twin.lines.all);
  const dead = findings.filter(({ text }) => deadBranch.test(text));
  // A branch may be unreachable in some calls of a macro. It is only a mistake if no call reaches it.
  const real = findings.filter((finding) => !dead.includes(finding) || isInEveryCall(finding.origin, dead, lines));
  const isOwn = ({ twin, origin }: Finding): boolean => twin.template.file === origin.file;
  // An error in a parent template or a library is found again in each template that uses the faulty line. Report it
  // only once.
  const known = new Set(real.filter(isOwn).map(({ origin }) => namePlace(origin)));
  return real
    .filter((finding) => isOwn(finding) || !known.has(namePlace(finding.origin)))
    .map((finding) => blame(finding, !isInEveryCall(finding.origin, real, lines)));
}

/**
 * Writes the TypeScript versions of the templates to the folder where the type checker reads them. Returns null if a
 * template can't be parsed.
 */
export async function prepareTypeCheck(templates: SourceFile[]): Promise<Twin[] | null> {
  const sources = await readSources(templates);
  if (!sources) return null;
  const twins = writeTwins(sources);
  writeProject(twins);
  return twins;
}

/**
 * Runs the type checker and returns its errors. For errors in templates, the file and line are those of the template.
 */
export async function findTypeFaults(twins: Twin[]): Promise<Fault[]> {
  const { output, hasFailed } = await readOutput('tsc', '--project', folder, '--pretty', 'false');
  const byFile = new Map(twins.map((twin) => [join(folder, nameFile(twin)), twin]));
  const errors = [...output.matchAll(/^(.+?)\((\d+),\d+\): error TS\d+: (.*(?:\r?\n .*)*)/gm)];
  if (hasFailed && errors.length === 0) throw new Error(`The type checker failed:\n${output}`);
  const faults: Fault[] = [];
  const findings: Finding[] = [];
  for (const [, path, number, text] of errors) {
    const file = resolve(root, path);
    const twin = byFile.get(file);
    const line = twin?.lines.all[Number(number) - 1];
    if (twin && line) findings.push({ twin, origin: line.origin, text: line.meaning ?? restoreNames(text) });
    else faults.push({ file, line: Number(number), text });
  }
  // Errors in templates come first: a wrong parent in a template causes many errors in its script.
  return [...explain(findings, twins), ...faults];
}
