import type { Statement } from '../../src/vanto/templates/Statement';
import { defaultWidgetLibs } from '../templates';
import {
  type Expression,
  listDeclared,
  readExpression,
  readItems,
  readMembers,
  readScript,
  translate,
} from './expressions';
import type { Origin } from './lines';
import {
  bind,
  type Context,
  callMacro,
  checkLocalName,
  evaluate,
  evaluateArgument,
  locate,
  type Value,
} from './macros';
import { checkCallback, checkRecords, checkSection } from './records';

/** A statement of a template, and functions that help to translate it into TypeScript. */
interface Step {
  statement: Statement;
  /** The whole parameter of the statement, followed by its parts. */
  parts: string[];
  origin: Origin;
  context: Context;
  read(text: string): Expression;
  /** Translates a part of the parameter into TypeScript. */
  code(text: string): string;
  add(code: string): void;
}

const enter = (context: Context): Context => ({ ...context, locals: new Map(context.locals) });

function writeContent({ statement, context }: Step, inner = enter(context)): void {
  writeStatements(statement.content ?? [], inner);
}

function writeVariable({ origin, context }: Step, name: string, code: string, texts?: Value['texts']): void {
  checkLocalName(name, origin, context);
  bind(name, { code, origin, texts }, context);
}

function writeWidget(step: Step): void {
  const { statement, parts, context, add } = step;
  const [prefix, name] = statement.name.slice(1).split(':');
  const libraries: Record<string, string> = { ...defaultWidgetLibs, ...context.owner.header.$wlibs };
  const widget = `check.instance('${libraries[prefix]}').widgets.${name}`;
  const configuration = step.read(parts[0].trim() ? parts[0] : '{}');
  const code = translate(configuration, context);
  if (name === 'Template' && prefix === 'html') {
    const { classpath } = readMembers(configuration);
    const path = classpath ? translate(classpath, context) : 'undefined';
    context.lines.add(`check.read((${path}) satisfies TemplatePath);`, classpath?.origin ?? step.origin);
    add(`check.template(${path.replaceAll('\n', ' ')}, ${code});`);
  } else {
    const meaning = `The library "${prefix}" has no widget "${name}", or not its class`;
    context.lines.add(`check.instance(${widget});`, step.origin, meaning);
    add(`check.widget(${widget}, ${code});`);
  }
  checkRecords(configuration, context);
  writeContent(step, context);
}

/**
 * Translates each kind of statement into TypeScript code for the type checker. Statements that aren't listed here
 * contain nothing to check.
 */
const writers: Record<string, (step: Step) => void> = {
  '#EXPRESSION#'({ parts, code, add }) {
    const [expression, ...modifiers] = parts[0].split(/(?<!\\)\|/);
    let value = `(${code(expression)})`;
    for (const modifier of modifiers) {
      const [, name, parameters = ''] = /^(\w+)(?::([\s\S]*))?$/.exec(modifier) ?? [];
      if (!name) return;
      value = `check.modifiers.${name.toLowerCase()}(${value}, ${code(`[${parameters}]`).slice(1, -1)})`;
    }
    add(`check.write(${value});`);
  },

  if(step) {
    const { statement, parts, context, code, add } = step;
    add(`if (${code(parts[0])}) {`);
    let branch = enter(context);
    for (const child of statement.content ?? []) {
      if (child.name === 'else' || child.name === 'elseif') branch = enter(context);
      writeStatements([child], branch);
    }
    add('}');
  },
  elseif: ({ parts, code, add }) => add(`} else if (${code(parts[0])}) {`),
  else: ({ add }) => add('} else {'),

  for(step) {
    const { parts, origin, context, add } = step;
    const loop = readScript(`for (${parts[0]}) {}`, origin);
    for (const name of listDeclared(loop.node)) {
      checkLocalName(name, origin, context);
      context.locals.set(name, { name: context.lines.makeName(name) });
    }
    add(translate(loop, context).slice(0, -1));
    writeContent(step);
    add('}');
  },

  foreach(step) {
    const [, name, keyword, collection] = step.parts;
    const walk = { in: 'walkMap', inArray: 'walkList' }[keyword] ?? 'walkView';
    const items = step.code(collection);
    const entry = step.context.lines.makeName('entry');
    writeVariable(step, `${name}_ct`, 'Number()');
    step.add(`for (const ${entry} of check.${walk}(${items})) {`);
    const body = { ...step, context: enter(step.context) };
    writeVariable(body, name, `${entry}.value`);
    bind(`${name}_index`, { code: `${entry}.key`, origin: step.origin }, body.context);
    if (walk === 'walkView') bind(`${name}_info`, { code: entry, origin: step.origin }, body.context);
    writeContent(body);
    step.add('}');
  },
  separator: writeContent,
  memo: (step) => writeContent(step, step.context),

  var(step) {
    const value = step.read(step.parts[2]);
    const { code, texts } = evaluate(value, step.context);
    checkRecords(value, step.context);
    writeVariable(step, step.parts[1], code, texts);
  },
  createView: (step) => writeVariable(step, step.parts[1], `check.view(${step.code(step.parts[5])})`),
  set: ({ parts: [, target, operator, value], code, add }) => add(`${code(target)} ${operator} (${code(value)});`),
  checkDefault({ parts: [, name, value], code, add }) {
    add(`if (${code(name)} === undefined) ${code(name)} = (${code(value)});`);
  },

  call({ parts: [, prefix = '', name, parameters], origin, context, read }) {
    const list = read(`[${parameters}]`);
    checkRecords(list, context);
    const values = readItems(list).map((item) => evaluateArgument(item, context));
    callMacro(prefix.slice(0, -1), { value: name, origin }, values, context);
  },

  section(step) {
    const section = step.read(step.parts[0]);
    step.add(`check.section(${translate(section, step.context)});`);
    checkRecords(section, step.context);
    checkSection(section, step.context);
    writeContent(step, step.context);
  },

  repeater({ parts, origin, context, read, add }) {
    const repeater = read(parts[0]);
    const { content, childSections = repeater } = readMembers(repeater);
    const entry = context.lines.makeName('entry');
    add(`check.read(${translate(repeater, context)});`);
    checkRecords(repeater, context);
    add(`for (const ${entry} of check.walkAny(${content ? translate(content, context) : 'undefined'})) {`);
    const first = ['value', 'key'].map((part) => ({ code: `${entry}.${part}`, origin }));
    checkSection(childSections, context, first);
    add('}');
  },

  on({ parts, context, read, add }) {
    const callback = read(parts[2]);
    add(`check.callback(${translate(callback, context)});`);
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
export function writeStep(statement: Statement, context: Context, write: (step: Step) => void): void {
  const parts = context.sources.split(statement);
  if (!parts) return;
  const origin = locate(statement, context);
  const read = (text: string): Expression => readExpression(text, origin);
  const code = (text: string): string => translate(read(text), context);
  try {
    write({ statement, parts, origin, context, read, code, add: (line) => context.lines.add(line, origin) });
  } catch (error) {
    if (!(error instanceof SyntaxError)) throw error;
    context.lines.refuse(origin, error.message.replace(/ \(\d+:\d+\)$/, ''));
  }
}

export function writeStatements(statements: Statement[], context: Context): void {
  for (const statement of statements) {
    const name = statement.name.startsWith('@') ? '@' : statement.name;
    if (Object.hasOwn(writers, name)) writeStep(statement, context, writers[name]);
  }
}
