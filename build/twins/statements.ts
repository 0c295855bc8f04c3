/*
 * Translates the statements of a template into lines of TypeScript for the type checker.
 * `writeStatements` picks a writer by the statement's name, and `writeStatement` splits the
 * parameter, builds the step that the writer works with and turns syntax errors into reported
 * ones. Writers for blocks come back to `writeStatements` for their content, so the generated code
 * is nested like the template. The lines are collected in the shared `context.lines`, while
 * `context.locals` holds the names known so far. Statements must therefore be written in source
 * order.
 */
import type { Statement } from '../../src/vanto/templates/Statement';
import { defaultWidgetLibs } from '../templates';
import {
  type Expression,
  listDeclaredNames,
  readExpression,
  readItems,
  readMembers,
  readStatement,
  translateExpression,
} from './expressions';
import type { Origin } from './lines';
import {
  bind,
  callMacro,
  checkLocalName,
  getOrigin,
  type TranslatedValue,
  type TranslationContext,
  translateArgument,
  translateValue,
} from './macros';
import { checkCallback, checkCallbacksAndBindings, checkSection } from './records';

/** A statement of a template, and functions that help to translate it into TypeScript. */
interface TranslationStep {
  statement: Statement;
  /** The whole parameter of the statement, followed by its parts. */
  parts: string[];
  origin: Origin;
  context: TranslationContext;
  read(text: string): Expression;
  /** Translates a part of the parameter into TypeScript. */
  code(text: string): string;
  add(code: string): void;
}

/**
 * Copies only the map of local names. Names set in the copy end with the block, while the lines
 * and the other fields stay shared with the surrounding context.
 */
const createBlockContext = (context: TranslationContext): TranslationContext => ({
  ...context,
  locals: new Map(context.locals),
});

/**
 * Without `inner`, names declared in the content are unknown after it. Callers that pass their own
 * context keep these names visible to the statements that follow.
 */
function writeContent({ statement, context }: TranslationStep, inner = createBlockContext(context)): void {
  writeStatements(statement.content ?? [], inner);
}

function writeVariable(
  { origin, context }: TranslationStep,
  name: string,
  code: string,
  texts?: TranslatedValue['texts'],
): void {
  checkLocalName(name, origin, context);
  bind(name, { code, origin, texts }, context);
}

function writeWidget(step: TranslationStep): void {
  const { statement, parts, context, add } = step;
  const [prefix, name] = statement.name.slice(1).split(':');
  // The template's own libraries come last, so they replace a default library with the same
  // prefix.
  const libraries: Record<string, string> = { ...defaultWidgetLibs, ...context.owner.header.$wlibs };
  const widget = `check.instance('${libraries[prefix]}').widgets.${name}`;
  const configuration = step.read(parts[0].trim() ? parts[0] : '{}');
  const code = translateExpression(configuration, context);
  if (name === 'Template' && prefix === 'html') {
    const { classpath } = readMembers(configuration);
    const path = classpath ? translateExpression(classpath, context) : 'undefined';
    // The path gets a line of its own so that an error in it is reported where the path stands,
    // not at the start of the widget.
    context.lines.add(`check.read((${path}) satisfies TemplatePath);`, classpath?.origin ?? step.origin);
    add(`check.template(${path.replaceAll('\n', ' ')}, ${code});`);
  } else {
    const errorMessage = `The library "${prefix}" has no widget "${name}", or the class of the widget is missing`;
    // The message replaces the type checker's text for this line. Errors in the configuration keep
    // their own text because they occur in the next line.
    context.lines.add(`check.instance(${widget});`, step.origin, errorMessage);
    add(`check.widget(${widget}, ${code});`);
  }
  checkCallbacksAndBindings(configuration, context);
  writeContent(step, context);
}

/**
 * Translates each kind of statement into TypeScript code for the type checker. Statements that aren't listed here
 * contain nothing to check.
 */
const writers: Record<string, (step: TranslationStep) => void> = {
  '#EXPRESSION#'({ parts, code, add }) {
    // Splits at each `|` without a backslash before it. Each modifier then wraps the value so far:
    // `a|Trim|cut:5` becomes `check.modifiers.cut(check.modifiers.trim((a), ), 5)`, apart from the
    // translation of `a`.
    const [expression, ...modifiers] = parts[0].split(/(?<!\\)\|/);
    let value = `(${code(expression)})`;
    for (const modifier of modifiers) {
      const [, name, parameters = ''] = /^(\w+)(?::([\s\S]*))?$/.exec(modifier) ?? [];
      if (!name) return;
      // The brackets let the parameters be read as one expression, and `slice` removes them again.
      // Without parameters, a trailing comma remains, which TypeScript allows in a call.
      value = `check.modifiers.${name.toLowerCase()}(${value}, ${code(`[${parameters}]`).slice(1, -1)})`;
    }
    add(`check.write(${value});`);
  },

  if(step) {
    const { statement, parts, context, code, add } = step;
    add(`if (${code(parts[0])}) {`);
    let branch = createBlockContext(context);
    for (const child of statement.content ?? []) {
      // `else` and `elseif` are children of the `if` statement, next to the content of the
      // branches. Each starts with a fresh copy of the outer names, so a variable of one branch is
      // unknown in the next.
      if (child.name === 'else' || child.name === 'elseif') branch = createBlockContext(context);
      writeStatements([child], branch);
    }
    add('}');
  },
  elseif: ({ parts, code, add }) => add(`} else if (${code(parts[0])}) {`),
  else: ({ add }) => add('} else {'),

  for(step) {
    const { parts, origin, context, add } = step;
    // The empty body makes the loop header a complete statement that can be parsed. Its closing
    // brace is cut off below, so that the content can follow.
    const loop = readStatement(`for (${parts[0]}) {}`, origin);
    for (const name of listDeclaredNames(loop.node)) {
      checkLocalName(name, origin, context);
      // The names must be known before the loop is translated, so that its header and its content
      // use the same generated names.
      context.locals.set(name, { name: context.lines.createUniqueName(name) });
    }
    add(translateExpression(loop, context).slice(0, -1));
    writeContent(step);
    add('}');
  },

  foreach(step) {
    const [, name, keyword, collection] = step.parts;
    const iterationMethod = { in: 'walkMap', inArray: 'walkList' }[keyword] ?? 'walkView';
    // Translated before the names of the loop are bound, so names in the collection have their
    // meaning from outside the loop.
    const items = step.code(collection);
    const entry = step.context.lines.createUniqueName('entry');
    // Belongs to the surrounding context, unlike the other names of the loop. With `item inArray
    // list`, `item_ct` stays known after the loop, but `item` and `item_index` don't.
    writeVariable(step, `${name}_ct`, 'Number()');
    step.add(`for (const ${entry} of check.${iterationMethod}(${items})) {`);
    const body = { ...step, context: createBlockContext(step.context) };
    writeVariable(body, name, `${entry}.value`);
    bind(`${name}_index`, { code: `${entry}.key`, origin: step.origin }, body.context);
    if (iterationMethod === 'walkView') bind(`${name}_info`, { code: entry, origin: step.origin }, body.context);
    writeContent(body);
    step.add('}');
  },
  separator: writeContent,
  memo: (step) => writeContent(step, step.context),

  var(step) {
    const value = step.read(step.parts[2]);
    // The value is translated before the variable is bound, so it can't refer to the new variable.
    const { code, texts } = translateValue(value, step.context);
    checkCallbacksAndBindings(value, step.context);
    writeVariable(step, step.parts[1], code, texts);
  },
  createView: (step) => writeVariable(step, step.parts[1], `check.view(${step.code(step.parts[5])})`),
  set: ({ parts: [, target, operator, value], code, add }) => add(`${code(target)} ${operator} (${code(value)});`),
  checkDefault({ parts: [, name, value], code, add }) {
    add(`if (${code(name)} === undefined) ${code(name)} = (${code(value)});`);
  },

  call({ parts: [, prefix = '', name, parameters], origin, context, read }) {
    // Reading the parameters as an array separates them by syntax instead of at each comma: `f(1,
    // 2), x` gives two arguments.
    const list = read(`[${parameters}]`);
    checkCallbacksAndBindings(list, context);
    const values = readItems(list).map((item) => translateArgument(item, context));
    callMacro(prefix.slice(0, -1), { value: name, origin }, values, context);
  },

  section(step) {
    const section = step.read(step.parts[0]);
    step.add(`check.section(${translateExpression(section, step.context)});`);
    checkCallbacksAndBindings(section, step.context);
    checkSection(section, step.context);
    writeContent(step, step.context);
  },

  repeater({ parts, origin, context, read, add }) {
    const repeater = read(parts[0]);
    // A repeater without `childSections` is itself checked as the section that is repeated for
    // each entry.
    const { content, childSections = repeater } = readMembers(repeater);
    const entry = context.lines.createUniqueName('entry');
    add(`check.read(${translateExpression(repeater, context)});`);
    checkCallbacksAndBindings(repeater, context);
    add(`for (const ${entry} of check.walkAny(${content ? translateExpression(content, context) : 'undefined'})) {`);
    const first = ['value', 'key'].map((part) => ({ code: `${entry}.${part}`, origin }));
    checkSection(childSections, context, first);
    add('}');
  },

  on({ parts, context, read, add }) {
    const callback = read(parts[2]);
    add(`check.callback(${translateExpression(callback, context)});`);
    checkCallback(callback, context);
  },
  id: ({ parts, code, add }) => add(`check.write(${code(parts[1])});`),
  bindRefreshTo: ({ parts, code, add }) => add(`check.read(${code(parts[0])});`),
  '@': writeWidget,
};

/**
 * Calls `write` to translate a statement. Skips a statement whose parameter has the wrong form, which the template
 * compiler reports.
 */
export function writeStatement(
  statement: Statement,
  context: TranslationContext,
  write: (step: TranslationStep) => void,
): void {
  // If the parameter has the wrong form, the content of the statement is skipped too.
  const parts = context.sources.splitParameter(statement);
  if (!parts) return;
  const origin = getOrigin(statement, context);
  const read = (text: string): Expression => readExpression(text, origin);
  const code = (text: string): string => translateExpression(read(text), context);
  try {
    write({ statement, parts, origin, context, read, code, add: (line) => context.lines.add(line, origin) });
  } catch (error) {
    // Nested statements catch their own syntax errors here, so the writer of the enclosing block
    // still adds its closing brace.
    if (!(error instanceof SyntaxError)) throw error;
    context.lines.addError(origin, error.message.replace(/ \(\d+:\d+\)$/, ''));
  }
}

export function writeStatements(statements: Statement[], context: TranslationContext): void {
  for (const statement of statements) {
    const name = statement.name.startsWith('@') ? '@' : statement.name;
    // `Object.hasOwn` keeps a statement with a name like `constructor` from finding an inherited
    // member of the object.
    if (Object.hasOwn(writers, name)) writeStatement(statement, context, writers[name]);
  }
}
