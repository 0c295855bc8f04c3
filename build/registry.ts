import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');
export const source = join(root, 'src');

export function listFiles(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}

/** Returns the time of a file's last change, in milliseconds. Returns 0 if the file doesn't exist. */
export const getModifiedTime = (file: string): number => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Returns the path of a file relative to a folder, with slashes on every operating system. */
export const getRelativePath = (folder: string, file: string): string => relative(folder, file).split(sep).join('/');

/** The file endings of the sources that are compiled for the framework, the longest first. */
export const kinds = ['.tpl.css', '.tpl.txt', '.tpl', '.tml', '.cml', '.ts'] as const;

export interface SourceFile {
  /** The absolute path of the source file. */
  file: string;
  /** The name by which the framework loads the file: its path below `src`, with ".js" instead of ".ts". */
  logicalPath: string;
  classpath: string;
  kind: (typeof kinds)[number];
  /** The method of `Vanto` that the file calls to define its class, such as "classDefinition". */
  call: string;
}

const definitionPattern = /^export default Vanto\.(\w+)\(/m;

/**
 * Lists the files below `src` that the framework can load. Omits scripts that define no class, such as types and member
 * files, because other scripts import them.
 */
export function listSources(): SourceFile[] {
  const files: SourceFile[] = [];
  for (const entry of readdirSync(source, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile() || !/^[A-Z_]/.test(entry.name)) continue;
    const kind = kinds.find((end) => entry.name.endsWith(end));
    if (!kind || entry.name.endsWith('.d.ts')) continue;
    const file = join(entry.parentPath, entry.name);
    const call = kind === '.ts' ? definitionPattern.exec(readFileSync(file, 'utf8'))?.[1] : 'classDefinition';
    if (!call) continue;
    const path = getRelativePath(source, file);
    const base = path.slice(0, -kind.length);
    files.push({
      file,
      kind,
      call,
      logicalPath: base + (kind === '.ts' ? '.js' : kind),
      classpath: base.replaceAll('/', '.'),
    });
  }
  return files.sort((a, b) => (a.logicalPath < b.logicalPath ? -1 : 1));
}

const findParentClasspath = ({ file }: SourceFile): string | undefined =>
  /\$extends\s*:\s*["'](.+?)["']/.exec(readFileSync(file, 'utf8'))?.[1];

/** Returns the class paths that the given templates extend. */
export const listParentClasspaths = (sources: SourceFile[]): Set<string | undefined> =>
  new Set(sources.map(findParentClasspath));

/**
 * Returns the lines of the registry that list the class paths of each kind of template, and the parent of each template
 * that extends another one.
 */
function generateTemplateTypes(sources: SourceFile[]): string[] {
  const pathTypes = kinds
    .filter((kind) => kind !== '.ts')
    .map((kind) => {
      const classpaths = sources.filter((entry) => entry.kind === kind).map(({ classpath }) => `'${classpath}'`);
      return `    '${kind}': ${classpaths.join(' | ') || 'never'};`;
    });
  const parentTypes = sources.flatMap((entry) => {
    const parent = entry.kind !== '.ts' && findParentClasspath(entry);
    return parent ? `    '${entry.classpath}': '${parent}';` : [];
  });
  return ['  interface PathsByKind {', ...pathTypes, '  }', '  interface TemplateParents {', ...parentTypes, '  }'];
}

/** Writes the registry of class paths and the global namespaces for the type checker. */
export function writeRegistry(): void {
  const rows: string[] = [];
  const namespaces = new Map<string, string[]>();
  const sources = listSources();
  for (const { file, classpath, kind, call } of sources) {
    if (kind !== '.ts') {
      const parent = { '.tpl': 'Template', '.tml': 'Template' }[kind as string] ?? 'CSSTemplate';
      rows.push(`    '${classpath}': TemplateSpec<'vanto.templates.${parent}'>;`);
      continue;
    }
    const path = getRelativePath(join(root, 'types/generated'), file).replace(/\.ts$/, '');
    rows.push(`    '${classpath}': typeof import('${path}').default;`);
    if (call === 'beanDefinitions' || !/^[\w.]+$/.test(classpath)) continue;
    const lastDotIndex = classpath.lastIndexOf('.');
    if (lastDotIndex < 0) continue;
    const name = classpath.slice(lastDotIndex + 1);
    const list = namespaces.get(classpath.slice(0, lastDotIndex)) ?? [];
    list.push(`    const ${name}: RefOf<'${classpath}'>;`, `    type ${name} = InstanceOf<'${classpath}'>;`);
    namespaces.set(classpath.slice(0, lastDotIndex), list);
  }
  const text = [
    "import type { ClassSpec, InstanceOf, RefOf } from '../definitions';",
    '',
    'type TemplateSpec<P extends string> = ClassSpec<InstanceOf<P>>;',
    '',
    "declare module '../definitions' {",
    '  interface ClassRegistry {',
    ...rows,
    '  }',
    ...generateTemplateTypes(sources),
    '}',
    '',
    'declare global {',
    ...[...namespaces].flatMap(([name, lines]) => [`  namespace ${name} {`, ...lines, '  }']),
    '}',
    '',
  ].join('\n');
  writeGeneratedFile('registry.d.ts', text);
}

export function writeGeneratedFile(name: string, text: string): void {
  const target = join(root, 'types/generated', name);
  mkdirSync(dirname(target), { recursive: true });
  writeFileSync(target, text);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeRegistry();
