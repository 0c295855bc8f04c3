import { existsSync, readFileSync, statSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { Script } from 'node:vm';
import type { Statement } from '../src/vanto/templates/Statement';
import type { StatementEntry } from '../src/vanto/templates/StatementEntry';
import type { AnyFunction } from '../types/definitions';
import { compileScripts, listCoreFiles, loadFramework } from './compile';
import { formatLocation } from './faults';
import { minifyTemplate } from './minify';
import { kinds, root, source } from './registry';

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

const getModifiedTime = (file: string): number => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

function getScriptFile(logicalPath: string): string {
  const name = logicalPath.replace(/\.js$/, '.ts');
  return name.endsWith('/CmlClassGenerator.ts') ? join(root, 'build/CmlClassGenerator.ts') : join(source, name);
}

/** Starts the framework with its template compiler in this process, without a page. */
async function startCompiler(): Promise<Compiler> {
  const times = new Map(listCoreFiles().map((file) => [file, getModifiedTime(file)]));
  const { Vanto, vanto: framework } = await loadFramework({ debug: true });
  const { AppEnvironment, DownloadMgr, Log } = framework.core;

  let problems: Problem[] = [];
  Log.log = (_classpath, level, parameters, message, object) => {
    if (level < Log.LEVEL_WARN) return;
    const filled = framework.utils.String.substitute(message, parameters ?? []);
    const [, line, text] = /^(?:line (?:(\d+)|%\d): )?([\s\S]*)$/.exec(filled) as RegExpExecArray;
    const isOfSource = typeof object === 'object' && object !== null && 'file_classpath' in object;
    const last = Array.isArray(parameters) ? parameters.at(-1) : undefined;
    const reason = object && !isOfSource ? ` (${object})` : '';
    const isWarning = level === Log.LEVEL_WARN;
    problems.push({ line: Number(line ?? (isOfSource ? last : 0)) || undefined, text: text + reason, isWarning });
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
        times.set(getScriptFile(path), getModifiedTime(getScriptFile(path)));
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
      const taken = problems;
      problems = [];
      return taken;
    },
    isOutdated: () => [...times].some(([file, time]) => getModifiedTime(file) !== time),
    texts: new Map(),
  };
}

const getGenerator = ({ generators }: Compiler, file: string): Generator =>
  generators[kinds.find((kind) => file.endsWith(kind)) as string];

/** Compiles a source file to the code of its class. Returns null if the compiler rejects the source. */
async function generateClass(compiler: Compiler, file: string, trackLines: boolean): Promise<string | null> {
  const generator = getGenerator(compiler, file);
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
  const generator = getGenerator(compiler, file);
  const context = { file_classpath: file };
  return generator._parser.parseTemplate(readFileSync(file, 'utf8'), context, generator.getStatements());
}

/**
 * Finds the line of the template whose expression has a syntax error. Outside the macros, this is the line of a
 * variable or view. In a macro, it is the last line number that the compiled code sets before the error.
 */
async function findFaultyLine(compiler: Compiler, file: string): Promise<number | undefined> {
  const statements = parse(compiler, file)?.content?.[0].content ?? [];
  const variable = statements.find(({ name, paramBlock }) => {
    const value = paramBlock.replace(name === 'var' ? /^[^=]*=/ : /^[\s\S]*?\son\s/, '');
    return (name === 'var' || name === 'createView') && findSyntaxError(`(${value})`);
  });
  if (variable) return variable.lineNumber;
  const tracked = (await generateClass(compiler, file, true)) ?? '';
  const linesBeforeError = tracked.split('\n').slice(0, findSyntaxError(tracked)?.line);
  const [, line] = /^[\s\S]*currentLineNumber"\] = (\d+)/.exec(linesBeforeError.join('\n')) ?? [];
  return Number(line) || undefined;
}

/**
 * Finds lines from which the parser removes a part as a comment. That part may have been meant as text of the page, as
 * in "Open // all day".
 */
function findTruncatedLines(compiler: Compiler, file: string): Problem[] {
  const parser = getGenerator(compiler, file)._parser;
  const text = readFileSync(file, 'utf8');
  parser._prepareSource(text);
  const preparedLines = parser._text.split('\n').map((line) => line.trim());
  return text.split(/\r\n?|\n/).flatMap((line, index) => {
    if (!preparedLines[index] || preparedLines[index] === line.trim()) return [];
    const remedy = 'a comment stands on a line of its own, and a text has \\// for // and /\\* for /*';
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
  const text = await generateClass(compiler, file, trackLines);
  const problems = [...compiler.takeProblems(), ...findTruncatedLines(compiler, file)];
  if (text === null || problems.some(({ isWarning }) => !isWarning)) return { text: '', problems };

  const classpath = relative(folder, file).replace(/\..*$/, '').split(sep).join('.');
  if (!text.includes(`\n$classpath: "${classpath}",`)) {
    return { text, problems: [{ text: `$classpath must be "${classpath}", as the place of the file says` }] };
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
function enqueue<T>(task: (compiler: Compiler) => T | Promise<T>): Promise<T> {
  const result = lastTask.then(getCompiler).then(task);
  lastTask = result.catch(() => {});
  return result;
}

/**
 * Compiles template sources. If there are faults, the promise is rejected with a list of them all, each with its file
 * and line. Warnings are printed.
 */
export function compileTemplates(files: string[], options: TemplateOptions = {}): Promise<string[]> {
  return enqueue(async (current) => {
    const texts: string[] = [];
    const report: string[] = [];
    for (const file of files) {
      const { text, problems } = await compileTemplate(current, file, options);
      texts.push(text);
      for (const [index, problem] of problems.entries()) {
        const line = problem.line ?? problems.slice(index).find((other) => other.line)?.line ?? 1;
        const place = formatLocation({ file, line });
        if (problem.isWarning) console.warn(`${place}: warning: ${problem.text}`);
        else report.push(`${place}: ${problem.text}`);
      }
    }
    if (report.length > 0) throw new Error(report.join('\n'));
    return texts;
  });
}

/**
 * Parses templates and macro libraries into trees of statements. The result is null for a source that can't be parsed.
 */
export function parseTemplates(files: string[]): Promise<(Statement | null)[]> {
  return enqueue((current) => files.map((file) => parse(current, file)));
}

/** Returns the definitions of all statements that a template can contain, by name. */
export const getStatementDefinitions = (): Promise<Record<string, StatementEntry>> =>
  enqueue((current) => current.generators['.tpl'].getStatements());
