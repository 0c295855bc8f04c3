import { basename, join, relative, sep } from 'node:path';
import { root } from '../registry';
import { readExpression, translateExpression } from './expressions';
import { Lines } from './lines';
import { findMacro, getOrigin, inlineMacro, isDeclaredMacro, type TranslationContext } from './macros';
import { getLibraryClasspaths, isMacroLibrary, listLineage, type Macro, type Sources, type Template } from './sources';
import { writeStatement } from './statements';

/**
 * The folder for the twins, the TypeScript versions of the templates. Its name starts with a dot so that editors leave
 * it out of the project. Otherwise, they would report errors in the twins instead of the templates.
 */
export const twinFolder = '.twins';

export interface Twin {
  template: Template;
  lines: Lines;
}

const getTwinTypeName = ({ classpath }: Template): string => classpath.slice(classpath.lastIndexOf('.') + 1);

/**
 * Returns the type that a template has before its variables are added, as TypeScript code. It contains the members of
 * the parent template, the script and the fields file.
 */
function generateBaseType({ classpath, kind, parent, scriptFile, fieldsFile }: Template): string {
  const parentType = parent ? `Twins['${parent.classpath}']` : `Bases<'${classpath}'>['${kind}']`;
  const typeWithScript = scriptFile && parent ? `Merge<${parentType}, TemplateScope<'${classpath}'>>` : parentType;
  if (!fieldsFile) return typeWithScript;
  const path = relative(join(root, 'types/generated', twinFolder), fieldsFile)
    .split(sep)
    .join('/');
  return `Merge<${typeWithScript}, import('${path.replace(/\.ts$/, '')}').${basename(fieldsFile, '.ts')}>`;
}

function writeHeader(context: TranslationContext): void {
  const { lines, template } = context;
  const { root, kind, header, scriptFile } = template;
  const origin = getOrigin(root, context);
  lines.add("import type { Merge, TemplatePath, TemplateScope } from '#types/definitions';", origin);
  lines.add(
    "import { type Bases, check, type Fits, type Header, type Resource, type Twins } from '#types/twins';",
    origin,
  );
  lines.add(
    `check.read<Header<'${kind}'>>(${translateExpression(readExpression(root.paramBlock, origin), context)});`,
    origin,
  );
  if (!header.$hasScript === !scriptFile) return;
  lines.addError(origin, scriptFile ? 'Add "$hasScript: true" for the template script' : 'The script is missing');
}

/**
 * Declares the variables that a template has outside its macros. Each can use the ones before it. Returns the names in
 * the template, each with the name in the generated code.
 */
function writeVariables(outerContext: TranslationContext): [name: string, local: string][] {
  const context: TranslationContext = {
    ...outerContext,
    self: outerContext.lines.createUniqueName('this'),
    locals: new Map(),
  };
  const { lines, self, locals, template } = context;
  lines.add(`declare const ${self}: Start;`, getOrigin(template.root, context));
  for (const statement of template.root.content ?? []) {
    if (statement.name !== 'var' && statement.name !== 'createView') continue;
    writeStatement(statement, context, ({ parts, origin, code, add }) => {
      const [, name] = parts;
      const local = lines.createUniqueName(name);
      const value = statement.name === 'var' ? `(${code(parts[2])})` : `check.view(${code(parts[5])})`;
      add(`let ${local} = check.variable(${value});`);
      const errorMessage = `The variable "${name}" overwrites a member of the template, or is declared there with another type`;
      lines.add(`check.holds<Fits<Start, '${name}', typeof ${local}>>();`, origin, errorMessage);
      locals.set(name, { name: local });
    });
  }
  return [...locals].map(([name, local]) => [name, local.name]);
}

/**
 * Writes the TypeScript type of the template. If a variable has the same name as a member of the script or of the
 * parent template, the type contains the member's declared type instead of the variable's.
 */
function writeTemplateType(context: TranslationContext): void {
  const { lines, template, sources, self } = context;
  const { classpath, header } = template;
  const add = (code: string): void => lines.add(code, getOrigin(template.root, context));
  const resources = Object.entries(header.$res ?? {}).map(
    ([name, path]) => `${name}: Resource<${JSON.stringify(path)}>;`,
  );
  add(`interface Start extends Merge<${generateBaseType(template)}, { ${resources.join(' ')} }> {}`);
  const variables = writeVariables(context).map(([name, local]) => `${name}: typeof ${local};`);
  // The macro libraries are loaded after the variables have been set. So they are part of the final type, but not of
  // `Start`, whose members the variables can use.
  const libraries = Object.entries(getLibraryClasspaths(template))
    .filter(([, path]) => sources.templates.has(path))
    .map(([handle, path]) => `${handle}: Twins['${path}'];`);
  const name = getTwinTypeName(template);
  add(
    `export interface ${name} extends Merge<Merge<{ ${variables.join(' ')} }, Start>, { ${libraries.join(' ')} }> {}`,
  );
  add(`type Self = ${name};`);
  add(`declare module '#types/twins' { interface Twins { '${classpath}': Self } }`);
  add(`declare const ${self}: Self;`);
}

/**
 * Writes a macro into the generated code without a call from a template. `argumentsType` is the type of its argument
 * list.
 */
function writeUncalledMacro(macro: Macro, context: TranslationContext, argumentsType: string): void {
  const origin = getOrigin(macro.statement, { owner: macro.owner, frame: context.frame });
  const values = macro.parameters.map((_, index) => ({ code: `check.make<${argumentsType}[${index}]>()`, origin }));
  context.lines.add('check.read(() => {', origin);
  inlineMacro(macro, values, context);
  context.lines.add('});', origin);
}

/**
 * Returns the type of the arguments of a macro that can be called from outside the template, such as `main`. Returns
 * undefined for any other macro.
 */
function getArgumentsType({ name, owner }: Macro, template: Template): string | undefined {
  if (isDeclaredMacro(template, name)) return `Parameters<Self['macro_${name}']>`;
  // Any arguments will do for the macro of a library: they are checked at each call, in the template that contains the
  // call.
  if (isMacroLibrary(template.file)) return owner === template ? 'any[]' : undefined;
  return name === 'main' ? 'string[]' : undefined;
}

function writeEntryMacros(context: TranslationContext): void {
  const { template } = context;
  for (const macro of listLineage(template).flatMap(({ macros }) => [...macros.values()])) {
    const argumentsType = macro === findMacro(template, macro.name) && getArgumentsType(macro, template);
    if (argumentsType) writeUncalledMacro(macro, context, argumentsType);
  }
}

/** Writes the macros without parameters for which no call was found. They may be rendered by a script. */
function writeUnreachedMacros(context: TranslationContext): void {
  for (const macro of context.template.macros.values()) {
    if (macro.parameters.length === 0 && !context.translatedMacros.has(macro)) writeUncalledMacro(macro, context, '[]');
  }
}

function reportUntypedMacros(context: TranslationContext): void {
  for (const macro of context.template.macros.values()) {
    if (context.translatedMacros.has(macro)) continue;
    const remedy = `declare macro_${macro.name} in the $fields of the script, or remove the macro`;
    context.lines.addError(
      getOrigin(macro.statement, context),
      `No call determines the types of this macro's parameters: ${remedy}`,
    );
  }
}

/**
 * Creates a twin for each template: a TypeScript version that does the same as the template, and that only the type
 * checker reads.
 */
export function generateTwins(sources: Sources): Twin[] {
  const translatedMacros = new Set<Macro>();
  const contexts = [...sources.templates.values()].map((template): TranslationContext => {
    const lines = new Lines();
    const self = lines.createUniqueName('this');
    return {
      sources,
      lines,
      template,
      owner: template,
      self,
      locals: new Map(),
      frame: {},
      open: [],
      translatedMacros,
    };
  });
  for (const write of [writeHeader, writeTemplateType, writeEntryMacros, writeUnreachedMacros, reportUntypedMacros])
    contexts.forEach(write);
  return contexts.map(({ template, lines }) => ({ template, lines }));
}
