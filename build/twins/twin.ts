import { basename, join, relative, sep } from 'node:path';
import { root } from '../registry';
import { readExpression, translate } from './expressions';
import { Lines } from './lines';
import { type Context, findMacro, isDeclared, locate, writeOut } from './macros';
import { isLibrary, listLibraries, listLineage, type Macro, type Sources, type Template } from './sources';
import { writeStep } from './statements';

/** Its dot keeps it out of the project that an editor checks, where an error would name the twin. */
export const twinFolder = '.twins';

export interface Twin {
  template: Template;
  lines: Lines;
}

const nameType = ({ classpath }: Template): string => classpath.slice(classpath.lastIndexOf('.') + 1);

/** What the template has before its variables are set: its parent's members, and those of its script. */
function describeStart({ classpath, kind, parent, scriptFile, fieldsFile }: Template): string {
  const above = parent ? `Twins['${parent.classpath}']` : `Bases<'${classpath}'>['${kind}']`;
  const scripted = scriptFile && parent ? `Merge<${above}, TemplateScope<'${classpath}'>>` : above;
  if (!fieldsFile) return scripted;
  const path = relative(join(root, 'types/generated', twinFolder), fieldsFile)
    .split(sep)
    .join('/');
  return `Merge<${scripted}, import('${path.replace(/\.ts$/, '')}').${basename(fieldsFile, '.ts')}>`;
}

function writeHeader(context: Context): void {
  const { lines, template } = context;
  const { root, kind, header, scriptFile } = template;
  const origin = locate(root, context);
  lines.add("import type { Merge, TemplatePath, TemplateScope } from '#types/definitions';", origin);
  lines.add(
    "import { type Bases, check, type Fits, type Header, type Resource, type Twins } from '#types/twins';",
    origin,
  );
  lines.add(`check.read<Header<'${kind}'>>(${translate(readExpression(root.paramBlock, origin), context)});`, origin);
  if (!header.$hasScript === !scriptFile) return;
  lines.refuse(origin, scriptFile ? 'The script beside this file needs "$hasScript: true"' : 'The script is missing');
}

/** The variables outside the macros, each of which sees those before it; gives their names with those in the twin. */
function writeVariables(outer: Context): [name: string, local: string][] {
  const context: Context = { ...outer, self: outer.lines.makeName('this'), locals: new Map() };
  const { lines, self, locals, template } = context;
  lines.add(`declare const ${self}: Start;`, locate(template.root, context));
  for (const statement of template.root.content ?? []) {
    if (statement.name !== 'var' && statement.name !== 'createView') continue;
    writeStep(statement, context, ({ parts, origin, code, add }) => {
      const [, name] = parts;
      const local = lines.makeName(name);
      const value = statement.name === 'var' ? `(${code(parts[2])})` : `check.view(${code(parts[5])})`;
      add(`let ${local} = check.variable(${value});`);
      const meaning = `The variable "${name}" overwrites a member of the template, or is declared there with another type`;
      lines.add(`check.holds<Fits<Start, '${name}', typeof ${local}>>();`, origin, meaning);
      locals.set(name, { name: local });
    });
  }
  return [...locals].map(([name, local]) => [name, local.name]);
}

/** The type of the template: a member that its script or its parent declares keeps the type that it has there. */
function writeType(context: Context): void {
  const { lines, template, sources, self } = context;
  const { classpath, header } = template;
  const add = (code: string): void => lines.add(code, locate(template.root, context));
  const resources = Object.entries(header.$res ?? {}).map(
    ([name, path]) => `${name}: Resource<${JSON.stringify(path)}>;`,
  );
  add(`interface Start extends Merge<${describeStart(template)}, { ${resources.join(' ')} }> {}`);
  const variables = writeVariables(context).map(([name, local]) => `${name}: typeof ${local};`);
  // Libraries come after the variables
  const libraries = Object.entries(listLibraries(template))
    .filter(([, path]) => sources.templates.has(path))
    .map(([handle, path]) => `${handle}: Twins['${path}'];`);
  const name = nameType(template);
  add(
    `export interface ${name} extends Merge<Merge<{ ${variables.join(' ')} }, Start>, { ${libraries.join(' ')} }> {}`,
  );
  add(`type Self = ${name};`);
  add(`declare module '#types/twins' { interface Twins { '${classpath}': Self } }`);
  add(`declare const ${self}: Self;`);
}

/** Writes out a macro that no statement is known to call, with the type of the list of its arguments. */
function writeEntry(macro: Macro, context: Context, list: string): void {
  const origin = locate(macro.statement, { owner: macro.owner, frame: context.frame });
  const values = macro.parameters.map((_, index) => ({ code: `check.make<${list}[${index}]>()`, origin }));
  context.lines.add('check.read(() => {', origin);
  writeOut(macro, values, context);
  context.lines.add('});', origin);
}

/** The types of the arguments of a macro that is called from outside. */
function describeArguments({ name, owner }: Macro, template: Template): string | undefined {
  if (isDeclared(template, name)) return `Parameters<Self['macro_${name}']>`;
  // Each call of a library's macro is checked with its own arguments, in the twin of the caller
  if (isLibrary(template.file)) return owner === template ? 'any[]' : undefined;
  return name === 'main' ? 'string[]' : undefined;
}

function writeEntries(context: Context): void {
  const { template } = context;
  for (const macro of listLineage(template).flatMap(({ macros }) => [...macros.values()])) {
    const list = macro === findMacro(template, macro.name) && describeArguments(macro, template);
    if (list) writeEntry(macro, context, list);
  }
}

/** A script may draw a macro that nothing has led to. */
function writeRest(context: Context): void {
  for (const macro of context.template.macros.values()) {
    if (macro.parameters.length === 0 && !context.reached.has(macro)) writeEntry(macro, context, '[]');
  }
}

function refuseUntyped(context: Context): void {
  for (const macro of context.template.macros.values()) {
    if (context.reached.has(macro)) continue;
    const remedy = `declare macro_${macro.name} in the $fields of the script, or remove it`;
    context.lines.refuse(locate(macro.statement, context), `No call gives types to this macro's parameters: ${remedy}`);
  }
}

/** A script for each template that does what the template does, for the type checker alone. */
export function writeTwins(sources: Sources): Twin[] {
  const reached = new Set<Macro>();
  const contexts = [...sources.templates.values()].map((template): Context => {
    const lines = new Lines();
    const self = lines.makeName('this');
    return { sources, lines, template, owner: template, self, locals: new Map(), frame: {}, open: [], reached };
  });
  for (const write of [writeHeader, writeType, writeEntries, writeRest, refuseUntyped]) contexts.forEach(write);
  return contexts.map(({ template, lines }) => ({ template, lines }));
}
