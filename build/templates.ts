import { existsSync, readFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { Script } from 'node:vm';
import type { Statement } from '../src/vanto/templates/Statement';
import type { StatementEntry } from '../src/vanto/templates/StatementEntry';
import type { AnyFunction } from '../types/definitions';
import { compileScripts, listCoreFiles, loadFramework } from './compile';
import { formatLocation } from './faults';
import { minifyTemplate } from './minify';
import { getModifiedTime, kinds, root, source } from './registry';

const generators: Record<string, string> = {
  '.tpl': 'vanto.templates.TplClassGenerator',
  '.tml': 'vanto.templates.TmlClassGenerator',
  '.tpl.css': 'vanto.templates.CSSClassGenerator',
  '.cml': 'vanto.templates.CmlClassGenerator',
};

/** The libraries that every template can use. Compiled templates list them as dependencies in this order. */
export const defaultWidgetLibs = {
  vanto: 'vanto.widgets.VantoLib',
  embed: 'vanto.embed.EmbedLib',
  html: 'vanto.html.HtmlLibrary',
  kormex: 'modules.kormex.widgets.KoRMMobileWidgetsLib',
};

interface Generator {
  _debug: boolean;
  _parser: {
    _text: string;
    _prepareSource(text: string): void;
    parseTemplate(text: string, context: object, statements: object): Statement | null;
  };
  getStatements(): Record<string, StatementEntry>;
  parseTemplate: AnyFunction;
}

interface Compiler {
  generators: Record<string, Generator>;
  /**
   * Runs `call`, which uses the framework. Then loads the scripts that the framework requests, until there are no more
   * requests.
   */
  run(call: () => void): Promise<void>;
  /** Returns the errors and warnings that have been logged since the last call of this method. */
  takeProblems(): Problem[];
  /** Whether one of the compiler's own scripts has changed since it was loaded. */
  isOutdated(): boolean;
  texts: Map<string, { time: number; text: string }>;
}

interface TemplateOptions {
  /** The folder that class paths are relative to, `src` by default. */
  folder?: string;
  /** Whether error messages of macros include the line number in the template. */
  trackLines?: boolean;
  minify?: boolean;
}

interface Problem {
  line?: number;
  text: string;
  isWarning?: boolean;
}

function getScriptFile(logicalPath: string): string {
  const name = logicalPath.replace(/\.js$/, '.ts');
  return name.endsWith('/CmlClassGenerator.ts') ? join(root, 'build/CmlClassGenerator.ts') : join(source, name);
}

/** Starts the framework with its template compiler in this process, without a page. */
async function startCompiler(): Promise<Compiler> {
  const modifiedTimes = new Map(listCoreFiles().map((file) => [file, getModifiedTime(file)]));
  const { Vanto, vanto: framework } = await loadFramework({ debug: true });
  const { AppEnvironment, DownloadMgr, Log } = framework.core;

  let problems: Problem[] = [];
  Log.log = (_classpath, level, parameters, message, object) => {
    if (level < Log.LEVEL_WARN) return;
    const filled = framework.utils.String.substitute(message, parameters ?? []);
    const [, line, text] = /^(?:line (?:(\d+)|%\d): )?([\s\S]*)$/.exec(filled) as RegExpExecArray;
    const hasSourceContext = typeof object === 'object' && object !== null && 'file_classpath' in object;
    const last = Array.isArray(parameters) ? parameters.at(-1) : undefined;
    const reason = object && !hasSourceContext ? ` (${object})` : '';
    const isWarning = level === Log.LEVEL_WARN;
    problems.push({ line: Number(line ?? (hasSourceContext ? last : 0)) || undefined, text: text + reason, isWarning });
  };

  let pendingRequests: { logicalPath: string; continueLoading: () => void }[] = [];
  const loadFile = DownloadMgr.loadFile;
  DownloadMgr.loadFile = (logicalPath, ...otherArguments) => {
    pendingRequests.push({
      logicalPath,
      continueLoading: () => loadFile.call(DownloadMgr, logicalPath, ...otherArguments),
    });
  };
  const run = async (call: () => void): Promise<void> => {
    call();
    while (pendingRequests.length > 0) {
      const requests = pendingRequests;
      pendingRequests = [];
      const paths = [...new Set(requests.map(({ logicalPath }) => logicalPath))];
      const files = paths.map(getScriptFile).filter(existsSync);
      const texts = await compileScripts(files);
      for (const path of paths) {
        const text = texts[files.indexOf(getScriptFile(path))];
        modifiedTimes.set(getScriptFile(path), getModifiedTime(getScriptFile(path)));
        DownloadMgr.loadFileContent(path, text, !text);
      }
      for (const { continueLoading } of requests) continueLoading();
    }
  };

  AppEnvironment.setEnvironment({ defaultWidgetLibs });
  await run(() => Vanto.load({ classes: Object.values(generators) }));
  const entries = Object.entries(generators).map(([kind, classpath]) => {
    const generator = Vanto.getClassRef(classpath) as Generator | undefined;
    if (!generator)
      throw new Error(`The template compiler did not load:\n${problems.map(({ text }) => text).join('\n')}`);
    generator._debug = false;
    return [kind, generator];
  });
  return {
    generators: Object.fromEntries(entries),
    run,
    takeProblems() {
      const takenProblems = problems;
      problems = [];
      return takenProblems;
    },
    isOutdated: () => [...modifiedTimes].some(([file, time]) => getModifiedTime(file) !== time),
    texts: new Map(),
  };
}

const getTemplateGenerator = ({ generators }: Compiler, file: string): Generator =>
  generators[kinds.find((kind) => file.endsWith(kind)) as string];

/** Compiles a source file to the code of its class. Returns null if the compiler rejects the source. */
async function generateTemplateClass(compiler: Compiler, file: string, trackLines: boolean): Promise<string | null> {
  const generator = getTemplateGenerator(compiler, file);
  const context = { file_classpath: file };
  let text: string | null = null;
  const onGenerated = (result: { classDef: string | null }): void => {
    text = result.classDef;
  };
  generator._debug = trackLines;
  await compiler.run(() =>
    generator.parseTemplate(readFileSync(file, 'utf8'), true, { fn: onGenerated, scope: generator }, context),
  );
  generator._debug = false;
  return text;
}

/** Returns the first syntax error in the code of a class, with its line in that code. Returns null if there is none. */
function findSyntaxError(text: string): { line: number; message: string } | null {
  try {
    new Script(text, { filename: 'class' });
    return null;
  } catch (error) {
    const { message, stack } = error as Error;
    const line = Number(/^class:(\d+)/.exec(stack ?? '')?.[1]);
    return { line, message: `${message} in "${text.split('\n')[line - 1]?.trim()}"` };
  }
}

function parse(compiler: Compiler, file: string): Statement | null {
  const generator = getTemplateGenerator(compiler, file);
  const context = { file_classpath: file };
  return generator._parser.parseTemplate(readFileSync(file, 'utf8'), context, generator.getStatements());
}

/**
 * Finds the line of the template whose expression has a syntax error. Outside the macros, this is the line of a
 * variable or view. In a macro, it is the last line number that the compiled code sets before the error.
 */
async function findFaultyLine(compiler: Compiler, file: string): Promise<number | undefined> {
  const statements = parse(compiler, file)?.content?.[0].content ?? [];
  const faultyVariable = statements.find(({ name, paramBlock }) => {
    const value = paramBlock.replace(name === 'var' ? /^[^=]*=/ : /^[\s\S]*?\son\s/, '');
    return (name === 'var' || name === 'createView') && findSyntaxError(`(${value})`);
  });
  if (faultyVariable) return faultyVariable.lineNumber;
  const trackedScript = (await generateTemplateClass(compiler, file, true)) ?? '';
  const linesBeforeError = trackedScript.split('\n').slice(0, findSyntaxError(trackedScript)?.line);
  const [, line] = /^[\s\S]*currentLineNumber"\] = (\d+)/.exec(linesBeforeError.join('\n')) ?? [];
  return Number(line) || undefined;
}

/**
 * Finds lines from which the parser removes a part as a comment. That part may have been meant as text of the page, as
 * in "Open // all day".
 */
function findTruncatedLines(compiler: Compiler, file: string): Problem[] {
  const parser = getTemplateGenerator(compiler, file)._parser;
  const text = readFileSync(file, 'utf8');
  parser._prepareSource(text);
  const preparedLines = parser._text.split('\n').map((line) => line.trim());
  return text.split(/\r\n?|\n/).flatMap((line, index) => {
    if (!preparedLines[index] || preparedLines[index] === line.trim()) return [];
    const remedy = 'put a comment on a line of its own, and write \\// for // and /\\* for /* in a text';
    return { line: index + 1, text: `"${line.trim()}" is cut to "${preparedLines[index]}": ${remedy}` };
  });
}

async function compileTemplate(
  compiler: Compiler,
  file: string,
  { folder = source, trackLines = false, minify = false }: TemplateOptions,
): Promise<{ text: string; problems: Problem[] }> {
  const time = getModifiedTime(file);
  const key = `${file} ${trackLines} ${minify}`;
  const cachedText = compiler.texts.get(key);
  if (cachedText?.time === time) return { text: cachedText.text, problems: [] };

  compiler.takeProblems();
  const text = await generateTemplateClass(compiler, file, trackLines);
  const problems = [...compiler.takeProblems(), ...findTruncatedLines(compiler, file)];
  if (text === null || problems.some(({ isWarning }) => !isWarning)) return { text: '', problems };

  const classpath = relative(folder, file).replace(/\..*$/, '').split(sep).join('.');
  if (!text.includes(`\n$classpath: "${classpath}",`)) {
    return { text, problems: [{ text: `$classpath must be "${classpath}", to match the path of the file` }] };
  }
  const fault = findSyntaxError(text);
  if (fault) return { text, problems: [{ line: await findFaultyLine(compiler, file), text: fault.message }] };
  const finalText = minify ? minifyTemplate(text) : text;
  compiler.texts.set(key, { time, text: finalText });
  return { text: finalText, problems };
}

let compiler: Compiler | null = null;
let lastTask: Promise<unknown> = Promise.resolve();

async function getCompiler(): Promise<Compiler> {
  if (!compiler || compiler.isOutdated()) {
    compiler = null;
    compiler = await startCompiler();
  }
  return compiler;
}

/** Runs a task after all earlier ones have ended, because they share one instance of the framework. */
function enqueueCompilerTask<T>(task: (compiler: Compiler) => T | Promise<T>): Promise<T> {
  const result = lastTask.then(getCompiler).then(task);
  lastTask = result.catch(() => {});
  return result;
}

/**
 * Compiles template sources. If there are faults, the promise is rejected with a list of them all, each with its file
 * and line. Warnings are printed.
 */
export function compileTemplates(files: string[], options: TemplateOptions = {}): Promise<string[]> {
  return enqueueCompilerTask(async (current) => {
    const texts: string[] = [];
    const errorMessages: string[] = [];
    for (const file of files) {
      const { text, problems } = await compileTemplate(current, file, options);
      texts.push(text);
      for (const [index, problem] of problems.entries()) {
        const line = problem.line ?? problems.slice(index).find((other) => other.line)?.line ?? 1;
        const location = formatLocation({ file, line });
        if (problem.isWarning) console.warn(`${location}: warning: ${problem.text}`);
        else errorMessages.push(`${location}: ${problem.text}`);
      }
    }
    if (errorMessages.length > 0) throw new Error(errorMessages.join('\n'));
    return texts;
  });
}

/**
 * Parses templates and macro libraries into trees of statements. The result is null for a source that can't be parsed.
 */
export function parseTemplates(files: string[]): Promise<(Statement | null)[]> {
  return enqueueCompilerTask((current) => files.map((file) => parse(current, file)));
}

/** Returns the definitions of all statements that a template can contain, by name. */
export const getStatementDefinitions = (): Promise<Record<string, StatementEntry>> =>
  enqueueCompilerTask((current) => current.generators['.tpl'].getStatements());
