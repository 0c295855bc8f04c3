import type { Statement } from '../../src/vanto/templates/Statement';
import { type Expression, type FixedText, findTexts, type Names, translate } from './expressions';
import type { Frame, Lines, Origin } from './lines';
import { listLibraries, listLineage, type Macro, type Sources, type Template } from './sources';
import { writeStatements } from './statements';

/** What is known while a twin is written. */
export interface Context extends Names {
  sources: Sources;
  lines: Lines;
  /** The template or library that `self` is. */
  template: Template;
  /** The source of the statements: that one, or one above it. */
  owner: Template;
  frame: Frame;
  /** The macros that are being written out, the innermost last. */
  open: Macro[];
  /** Every macro that has been written out, in this twin or another. */
  reached: Set<Macro>;
}

/** A value that the twin has worked out. */
export interface Value {
  code: string;
  origin: Origin;
  texts?: FixedText[];
}

export const evaluate = (expression: Expression, context: Context): Value => ({
  code: translate(expression, context),
  origin: expression.origin,
  texts: findTexts(expression, context),
});

/** The same for an argument: a list that is written out keeps the type of each item. */
export function evaluateArgument(argument: Expression, context: Context): Value {
  const value = evaluate(argument, context);
  const isList = argument.node.type === 'ArrayExpression' && argument.node.elements.length > 0;
  return isList ? { ...value, code: `check.tuple(${value.code})` } : value;
}

export const locate = ({ lineNumber }: Statement, { owner, frame }: Pick<Context, 'owner' | 'frame'>): Origin => ({
  file: owner.file,
  line: lineNumber,
  frame,
});

/** The macro of that name that a template has; nothing for one of a script. */
export const findMacro = (template: Template, name: string): Macro | undefined =>
  listLineage(template)
    .find(({ macros }) => macros.has(name))
    ?.macros.get(name);

export const isDeclared = (template: Template, name: string): boolean =>
  listLineage(template).some(({ declaredMacros }) => declaredMacros.has(name));

/** Macros see the members of their template first: a local name that is a member's too reads and writes that member. */
export function checkLocalName(name: string, origin: Origin, { lines, self }: Context): void {
  const meaning = `"${name}" is a member of the template, which a parameter, variable or loop name would overwrite`;
  lines.add(`check.holds<'${name}' extends keyof typeof ${self} ? false : true>();`, origin, meaning);
}

/** Gives a name its value. One that keeps it is a constant, so that a text stays that text for the type checker. */
export function bind(name: string, { code, origin, texts }: Value, context: Context): void {
  const { lines, locals } = context;
  const changing = locals.get(name);
  if (changing?.isChanging) {
    lines.add(`${changing.name} = (${code});`, origin);
    return;
  }
  const local = { name: lines.makeName(name), texts };
  lines.add(`const ${local.name} = (${code});`, origin);
  locals.set(name, local);
}

const listStatements = (statement: Statement, without?: Statement): Statement[] =>
  statement === without
    ? []
    : [statement, ...(statement.content ?? []).flatMap((child) => listStatements(child, without))];

/** The names that get another value, or are set inside a block and read outside it. */
function listChanging({ statement: macro, parameters }: Macro, { split }: Sources): Set<string> {
  const statements = listStatements(macro);
  const list = (...kinds: string[]): [string, Statement][] =>
    statements.flatMap((statement) => {
      const name = kinds.includes(statement.name) && split(statement)?.[1];
      return name ? [[name, statement]] : [];
    });
  const changed = new Set(list('set', 'checkDefault').map(([name]) => name));
  const isReadOutside = (name: string, block: Statement): boolean => {
    const mention = new RegExp(`(?<![\\w.$"'])${name}\\b`);
    return listStatements(macro, block).some((other) => other.name !== '#TEXT#' && mention.test(other.paramBlock));
  };
  const leaving = list('var').filter(([name, { parent }]) => parent && isReadOutside(name, parent));
  const locals = [...parameters, ...list('var', 'foreach').map(([name]) => name)];
  return new Set([...locals.filter((name) => changed.has(name)), ...leaving.map(([name]) => name)]);
}

/** Writes a macro's statements in the place of a call, which gives its parameters their types. */
export function writeOut(macro: Macro, values: Value[], outer: Context, caller?: Origin): void {
  const { lines, sources } = outer;
  const open = [...outer.open, macro];
  const context: Context = { ...outer, owner: macro.owner, frame: { caller }, locals: new Map(), open };
  const origin = locate(macro.statement, context);
  context.reached.add(macro);
  // A dead end: what is known before the call holds inside, and the checker's way through a long page stays short
  lines.add('if (check.make<boolean>()) {', origin);
  for (const name of listChanging(macro, sources)) {
    const local = { name: lines.makeName(name), isChanging: true };
    lines.add(`let ${local.name};`, origin);
    context.locals.set(name, local);
  }
  for (const [index, name] of macro.parameters.entries()) {
    checkLocalName(name, origin, context);
    bind(name, values[index] ?? { code: 'undefined', origin }, context);
  }
  writeStatements(macro.statement.content ?? [], context);
  lines.add('throw null; }', origin);
}

/** Whose macro a call means, by what stands before its name: a library's handle, "$" and a parent's name, or nothing. */
function findCallee(prefix: string, context: Context): { self: string; template?: Template; from?: Template } {
  const { self, template, sources } = context;
  if (!prefix) return { self, template, from: template };
  const parent = listLineage(template).find(({ classpath }) => `$${classpath.split('.').at(-1)}` === prefix);
  if (parent) return { self, template, from: parent };
  const library = sources.templates.get(listLibraries(template)[prefix]);
  return { self: `${self}.${prefix}`, template: library, from: library };
}

export function callMacro(prefix: string, { value: name, origin }: FixedText, values: Value[], context: Context): void {
  const { lines } = context;
  const { self, template, from } = findCallee(prefix, context);
  const macro = from && findMacro(from, name);
  if (!template || !macro || isDeclared(template, name)) {
    lines.add(`${self}.macro_${name}(`, origin);
    for (const value of values) lines.add(`${value.code},`, value.origin);
    lines.add(');', origin);
    return;
  }
  // One that takes a parent's place may leave out what it has no use for
  const takers = listLineage(macro.owner).map(({ macros }) => macros.get(name)?.parameters.length ?? 0);
  if (values.length > Math.max(...takers)) lines.refuse(origin, `Too many arguments for the macro "${name}"`);

  if (context.open.includes(macro)) {
    for (const value of values) lines.add(`check.read(${value.code});`, value.origin);
  } else if (self === context.self) {
    writeOut(macro, values, context, origin);
  } else if (macro.parameters.length > 0) {
    // What a library's macro does without parameters is checked in the library's own twin
    const library = lines.makeName('this');
    lines.add(`const ${library} = ${self};`, origin);
    writeOut(macro, values, { ...context, self: library, template }, origin);
  }
}
