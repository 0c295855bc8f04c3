import type { Statement } from '../../src/vanto/templates/Statement';
import { type Expression, type FixedText, findPossibleTexts, type NameScope, translateExpression } from './expressions';
import type { Frame, Lines, Origin } from './lines';
import { getLibraryClasspaths, listLineage, type Macro, type Sources, type Template } from './sources';
import { writeStatements } from './statements';

/** What is known while a template is translated into its twin, the TypeScript version for the type checker. */
export interface TranslationContext extends NameScope {
  sources: Sources;
  lines: Lines;
  /** The template or macro library that the variable `self` stands for. */
  template: Template;
  /** The template that contains the statements being translated: `template` itself, or one that it extends. */
  owner: Template;
  frame: Frame;
  /**
   * The macros whose calls are being translated, innermost last. If one of them is called again, the call is recursive.
   */
  open: Macro[];
  /** The macros that have been translated so far, for this template or another one. */
  translatedMacros: Set<Macro>;
}

/** A value in the generated TypeScript code, with its place in the template. */
export interface TranslatedValue {
  code: string;
  origin: Origin;
  texts?: FixedText[];
}

export const translateValue = (expression: Expression, context: TranslationContext): TranslatedValue => ({
  code: translateExpression(expression, context),
  origin: expression.origin,
  texts: findPossibleTexts(expression, context),
});

/** Translates an argument of a macro call. An array literal becomes a tuple, so that each item keeps its own type. */
export function translateArgument(argument: Expression, context: TranslationContext): TranslatedValue {
  const value = translateValue(argument, context);
  const isList = argument.node.type === 'ArrayExpression' && argument.node.elements.length > 0;
  return isList ? { ...value, code: `check.tuple(${value.code})` } : value;
}

export const getOrigin = (
  { lineNumber }: Statement,
  { owner, frame }: Pick<TranslationContext, 'owner' | 'frame'>,
): Origin => ({
  file: owner.file,
  line: lineNumber,
  frame,
});

/**
 * Finds a macro in a template or the templates that it extends. Returns undefined if none of them contains the macro,
 * for example because it is defined in a script.
 */
export const findMacro = (template: Template, name: string): Macro | undefined =>
  listLineage(template)
    .find(({ macros }) => macros.has(name))
    ?.macros.get(name);

export const isDeclaredMacro = (template: Template, name: string): boolean =>
  listLineage(template).some(({ declaredMacros }) => declaredMacros.has(name));

/**
 * Adds a check that a parameter, variable or loop variable doesn't have the name of a template member. At run time,
 * such a name would read and write the member.
 */
export function checkLocalName(name: string, origin: Origin, { lines, self }: TranslationContext): void {
  const errorMessage = `"${name}" is a member of the template, and a local variable or parameter with this name would overwrite it`;
  lines.add(`check.holds<'${name}' extends keyof typeof ${self} ? false : true>();`, origin, errorMessage);
}

/**
 * Assigns a value to a local name in the generated code. If possible, the name is declared as a constant, so that the
 * type checker remembers which string it contains.
 */
export function bind(name: string, { code, origin, texts }: TranslatedValue, context: TranslationContext): void {
  const { lines, locals } = context;
  const existingLocal = locals.get(name);
  if (existingLocal?.isChanging) {
    lines.add(`${existingLocal.name} = (${code});`, origin);
    return;
  }
  const local = { name: lines.createUniqueName(name), texts };
  lines.add(`const ${local.name} = (${code});`, origin);
  locals.set(name, local);
}

const listStatements = (statement: Statement, excluded?: Statement): Statement[] =>
  statement === excluded
    ? []
    : [statement, ...(statement.content ?? []).flatMap((child) => listStatements(child, excluded))];

/**
 * Lists the names that need a `let` at the start of the macro in the generated code: those that are assigned again, and
 * those that are declared in a block and read outside it.
 */
function listChangingNames({ statement: macro, parameters }: Macro, { splitParameter }: Sources): Set<string> {
  const statements = listStatements(macro);
  const list = (...kinds: string[]): [string, Statement][] =>
    statements.flatMap((statement) => {
      const name = kinds.includes(statement.name) && splitParameter(statement)?.[1];
      return name ? [[name, statement]] : [];
    });
  const changedNames = new Set(list('set', 'checkDefault').map(([name]) => name));
  const isReadOutside = (name: string, block: Statement): boolean => {
    const namePattern = new RegExp(`(?<![\\w.$"'])${name}\\b`);
    return listStatements(macro, block).some((other) => other.name !== '#TEXT#' && namePattern.test(other.paramBlock));
  };
  const namesReadOutside = list('var').filter(([name, { parent }]) => parent && isReadOutside(name, parent));
  const localNames = [...parameters, ...list('var', 'foreach').map(([name]) => name)];
  return new Set([...localNames.filter((name) => changedNames.has(name)), ...namesReadOutside.map(([name]) => name)]);
}

/**
 * Writes the statements of a macro into the generated code in place of a call, so that the parameters have the types of
 * the arguments.
 */
export function inlineMacro(
  macro: Macro,
  values: TranslatedValue[],
  outerContext: TranslationContext,
  caller?: Origin,
): void {
  const { lines, sources } = outerContext;
  const open = [...outerContext.open, macro];
  const context: TranslationContext = {
    ...outerContext,
    owner: macro.owner,
    frame: { caller },
    locals: new Map(),
    open,
  };
  const origin = getOrigin(macro.statement, context);
  context.translatedMacros.add(macro);
  // Types that are narrowed before the call stay narrowed in this branch. The branch ends with a `throw`, so that the
  // type checker can ignore it when it analyses the code below.
  lines.add('if (check.make<boolean>()) {', origin);
  for (const name of listChangingNames(macro, sources)) {
    const local = { name: lines.createUniqueName(name), isChanging: true };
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

/**
 * Finds the template or library whose macro is called. The prefix of the call is an empty string, the handle of a macro
 * library, or "$" and the name of a parent template.
 */
function findCallee(
  prefix: string,
  context: TranslationContext,
): { self: string; template?: Template; from?: Template } {
  const { self, template, sources } = context;
  if (!prefix) return { self, template, from: template };
  const parent = listLineage(template).find(({ classpath }) => `$${classpath.split('.').at(-1)}` === prefix);
  if (parent) return { self, template, from: parent };
  const library = sources.templates.get(getLibraryClasspaths(template)[prefix]);
  return { self: `${self}.${prefix}`, template: library, from: library };
}

export function callMacro(
  prefix: string,
  { value: name, origin }: FixedText,
  values: TranslatedValue[],
  context: TranslationContext,
): void {
  const { lines } = context;
  const { self, template, from } = findCallee(prefix, context);
  const macro = from && findMacro(from, name);
  if (!template || !macro || isDeclaredMacro(template, name)) {
    lines.add(`${self}.macro_${name}(`, origin);
    for (const value of values) lines.add(`${value.code},`, value.origin);
    lines.add(');', origin);
    return;
  }
  // A macro may have fewer parameters than the macro of a parent template that it overrides. So accept as many
  // arguments as the longest version has parameters.
  const parameterCounts = listLineage(macro.owner).map(({ macros }) => macros.get(name)?.parameters.length ?? 0);
  if (values.length > Math.max(...parameterCounts))
    lines.addError(origin, `Too many arguments for the macro "${name}"`);

  if (context.open.includes(macro)) {
    for (const value of values) lines.add(`check.read(${value.code});`, value.origin);
  } else if (self === context.self) {
    inlineMacro(macro, values, context, origin);
  } else if (macro.parameters.length > 0) {
    // A library's macro is checked at each call only if it has parameters. Without parameters, it doesn't depend on the
    // call, and is checked once, with the library itself.
    const library = lines.createUniqueName('this');
    lines.add(`const ${library} = ${self};`, origin);
    inlineMacro(macro, values, { ...context, self: library, template }, origin);
  }
}
