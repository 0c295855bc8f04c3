import { rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type Fault, formatLocation } from '../faults';
import { root, type SourceFile, writeGeneratedFile } from '../registry';
import { runToolForOutput } from '../tools';
import { type Line, type Origin, restoreTemplateNames } from './lines';
import { isMacroLibrary, readTemplates } from './sources';
import { generateTwins, type Twin, twinFolder } from './twin';

/** An error that the type checker reports in a twin, the TypeScript version of a template. */
interface Finding {
  twin: Twin;
  origin: Origin;
  text: string;
}

const folder = join(root, 'types/generated', twinFolder);

const getTwinFile = ({ template }: Twin): string => `${template.classpath}.ts`;

function writeTwinProject(twins: Twin[]): void {
  rmSync(folder, { recursive: true, force: true });
  for (const twin of twins) {
    writeGeneratedFile(join(twinFolder, getTwinFile(twin)), twin.lines.all.map(({ code }) => code).join('\n'));
  }
  const project = { extends: '../../../tsconfig.json', files: twins.map(getTwinFile) };
  writeGeneratedFile(join(twinFolder, 'tsconfig.json'), JSON.stringify(project));
}

/**
 * Matches the errors that the type checker reports for unreachable branches. A macro is checked with the arguments of
 * each call, and some calls can't reach all of its branches.
 */
const unreachableBranchPattern = /have no overlap|type 'never'/;

/**
 * Whether a line of a macro has one of these findings in each call of the macro. The generated code contains a copy of
 * the macro for each call.
 */
function isReportedInEveryCall({ file, line }: Origin, findings: Finding[], lines: Line[]): boolean {
  const countFrames = (list: { origin: Origin }[]): number =>
    new Set(list.flatMap(({ origin }) => (origin.line === line && origin.file === file ? origin.frame : []))).size;
  return countFrames(findings) === countFrames(lines);
}

/**
 * Converts a finding into a fault. If an error in a macro of a library occurs only in the templates that call the
 * macro, it is reported at the call.
 */
function createTypeFault({ twin: { template }, origin, text }: Finding, isOnlyInSomeCalls: boolean): Fault {
  let reportedOrigin = origin;
  while (isMacroLibrary(reportedOrigin.file) && reportedOrigin.file !== template.file && reportedOrigin.frame.caller)
    reportedOrigin = reportedOrigin.frame.caller;
  const { caller } = reportedOrigin.frame;
  let remark = '';
  if (reportedOrigin !== origin) remark = ` (in ${formatLocation(origin)})`;
  else if (reportedOrigin.file !== template.file) remark = ` (as inherited by ${template.classpath})`;
  else if (caller && isOnlyInSomeCalls) remark = ` (as called at ${formatLocation(caller)})`;
  return { ...reportedOrigin, text: text + remark };
}

function createTypeFaults(findings: Finding[], twins: Twin[]): Fault[] {
  const lines = twins.flatMap((twin) => twin.lines.all);
  const unreachableFindings = findings.filter(({ text }) => unreachableBranchPattern.test(text));
  // A branch may be unreachable in some calls of a macro. It is only a mistake if no call reaches it.
  const relevantFindings = findings.filter(
    (finding) =>
      !unreachableFindings.includes(finding) || isReportedInEveryCall(finding.origin, unreachableFindings, lines),
  );
  const isInOwnTemplate = ({ twin, origin }: Finding): boolean => twin.template.file === origin.file;
  // An error in a parent template or a library is found again in each template that uses the faulty line. Report it
  // only once.
  const reportedPlaces = new Set(relevantFindings.filter(isInOwnTemplate).map(({ origin }) => formatLocation(origin)));
  return relevantFindings
    .filter((finding) => isInOwnTemplate(finding) || !reportedPlaces.has(formatLocation(finding.origin)))
    .map((finding) => createTypeFault(finding, !isReportedInEveryCall(finding.origin, relevantFindings, lines)));
}

/**
 * Writes the TypeScript versions of the templates to the folder where the type checker reads them. Returns null if a
 * template can't be parsed.
 */
export async function prepareTypeCheck(templates: SourceFile[]): Promise<Twin[] | null> {
  const sources = await readTemplates(templates);
  if (!sources) return null;
  const twins = generateTwins(sources);
  writeTwinProject(twins);
  return twins;
}

/**
 * Runs the type checker and returns its errors. For errors in templates, the file and line are those of the template.
 */
export async function findTypeFaults(twins: Twin[]): Promise<Fault[]> {
  const { output, hasFailed } = await runToolForOutput('tsc', '--project', folder, '--pretty', 'false');
  const twinsByFile = new Map(twins.map((twin) => [join(folder, getTwinFile(twin)), twin]));
  const errors = [...output.matchAll(/^(.+?)\((\d+),\d+\): error TS\d+: (.*(?:\r?\n .*)*)/gm)];
  if (hasFailed && errors.length === 0) throw new Error(`The type checker failed:\n${output}`);
  const faults: Fault[] = [];
  const findings: Finding[] = [];
  for (const [, path, number, text] of errors) {
    const file = resolve(root, path);
    const twin = twinsByFile.get(file);
    const line = twin?.lines.all[Number(number) - 1];
    if (twin && line)
      findings.push({ twin, origin: line.origin, text: line.errorMessage ?? restoreTemplateNames(text) });
    else faults.push({ file, line: Number(number), text });
  }
  // Errors in templates come first: a wrong parent in a template causes many errors in its script.
  return [...createTypeFaults(findings, twins), ...faults];
}
