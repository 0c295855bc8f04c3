import { existsSync, readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import type { Statement } from '../../src/vanto/templates/Statement';
import type { TemplateParameter } from '../../src/vanto/templates/TemplateParameter';
import type { SourceFile } from '../registry';
import { getStatementDefinitions, parseTemplates } from '../templates';

export interface Macro {
  name: string;
  parameters: string[];
  statement: Statement;
  owner: Template;
}

/** The parsed source of a template, style sheet or macro library. */
export interface Template extends SourceFile {
  root: Statement;
  header: Partial<TemplateParameter>;
  parent?: Template;
  macros: Map<string, Macro>;
  /** The file with the template's script. Undefined if there is none. */
  scriptFile?: string;
  /** The file that declares the types of the members if the template has no script. */
  fieldsFile?: string;
  /** The names of the macros whose parameter types are declared in the script or the fields file. */
  declaredMacros: Set<string>;
}

export interface Sources {
  templates: Map<string, Template>;
  /**
   * Splits the parameter of a statement into its parts, as the template compiler does. The first item is the whole
   * parameter. Returns null if the compiler would reject the statement.
   */
  splitParameter(statement: Statement): string[] | null;
}

export const isMacroLibrary = (file: string): boolean => /\.[ct]ml$/.test(file);

/** Returns a template and the templates that it extends, nearest first. */
export function listLineage(template: Template): Template[] {
  const lineage = new Set<Template>();
  for (let next: Template | undefined = template; next && !lineage.has(next); next = next.parent) lineage.add(next);
  return [...lineage];
}

/** Returns the class paths of the macro libraries that a template has or inherits, by their handles. */
export const getLibraryClasspaths = (template: Template): Record<string, string> =>
  Object.assign(
    {},
    ...listLineage(template)
      .reverse()
      .map(({ header }) => header.$macrolibs ?? header.$csslibs),
  );

function readTemplate(source: SourceFile, root: Statement, splitParameter: Sources['splitParameter']): Template {
  const [scriptFile, fieldsFile] = ['Script.ts', 'Fields.ts']
    .map((end) => source.file.slice(0, -source.kind.length) + end)
    .map((file) => (existsSync(file) ? file : undefined));
  const types = [scriptFile, fieldsFile].map((file) => (file ? readFileSync(file, 'utf8') : '')).join('\n');
  const declaredMacros = new Set([...types.matchAll(/^\s*macro_(\w+)/gm)].map(([, name]) => name));
  const header = runInThisContext(`(${root.paramBlock})`);
  const template: Template = { ...source, root, header, macros: new Map(), scriptFile, fieldsFile, declaredMacros };
  for (const statement of root.content ?? []) {
    const [, name, list] = (statement.name === 'macro' && splitParameter(statement)) || [];
    if (name) template.macros.set(name, { name, parameters: list.match(/\w+/g) ?? [], statement, owner: template });
  }
  return template;
}

/**
 * Parses the source files. Returns null if one of them isn't a valid template. The template compiler reports the
 * reason.
 */
export async function readTemplates(files: SourceFile[]): Promise<Sources | null> {
  const parsedTemplates = await parseTemplates(files.map(({ file }) => file));
  const statementDefinitions = await getStatementDefinitions();
  const splitParameter: Sources['splitParameter'] = ({ name, paramBlock }) =>
    (statementDefinitions[name]?.paramRegexp ?? /^[\s\S]*$/).exec(paramBlock);
  const templates = new Map<string, Template>();
  for (const [index, file] of files.entries()) {
    const root = parsedTemplates[index]?.content?.[0];
    if (!root?.content) return null;
    try {
      templates.set(file.classpath, readTemplate(file, root, splitParameter));
    } catch (error) {
      if (error instanceof SyntaxError || error instanceof ReferenceError) return null;
      throw error;
    }
  }
  for (const template of templates.values()) template.parent = templates.get(template.header.$extends ?? '');
  return { templates, splitParameter };
}
