import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { type AnyNode, type ObjectExpression, parse } from 'acorn';
import { compileScripts, listInputs } from './compile';
import { type Fault, findPlaces, namePlace } from './faults';
import type { SourceFile } from './registry';
import { listNodes, readKey, replaceRanges } from './syntax';

/** Only a class whose source looks like this is run. */
const joinsMembers = /^ {4}\.\.\.|\$prototype: (\w|\{.*\.\.\.)/m;

/** The table of members that a node gives: a class's `$prototype`, or what a member file hands to `members()`. */
function findTable(node: AnyNode): ObjectExpression | [] {
  let table: AnyNode | undefined;
  if (node.type === 'Property' && readKey(node) === '$prototype') table = node.value;
  if (node.type === 'CallExpression' && node.callee.type === 'CallExpression') {
    const { callee } = node.callee;
    if (callee.type === 'Identifier' && callee.name === 'members') table = node.arguments[0];
  }
  return table?.type === 'ObjectExpression' ? table : [];
}

/** Runs a class's script, since some members are made from lists, and notes what each of its tables is given. */
function listRepeated(script: string): string[] {
  const tables = listNodes(parse(script, { ecmaVersion: 'latest' })).flatMap(findTable);
  const names = tables.map(({ properties }) =>
    properties.flatMap((member) => (member.type === 'Property' && member.kind !== 'set' && readKey(member)) || []),
  );
  const spreads = tables.flatMap(({ properties }, index) =>
    properties.flatMap((member) => (member.type === 'SpreadElement' ? { index, ...member.argument } : [])),
  );
  const edits = spreads.flatMap(({ index, start, end }): [number, number, string][] => [
    [start, start, `noteMembers(${index}, `],
    [end, end, ')'],
  ]);
  const noteMembers = (index: number, members: object): object => {
    names[index].push(...Object.keys(members));
    return members;
  };
  runInNewContext(replaceRanges(script, edits), { noteMembers, Vanto: new Proxy({}, { get: () => () => {} }) });
  return [...new Set(names.flatMap((list) => list.filter((name, index) => list.indexOf(name) !== index)))];
}

/** Members that a class gets from two of its files; the later one would silently take the place of the other. */
export async function findRepeatedMembers(sources: SourceFile[]): Promise<Fault[]> {
  const classes = sources.filter(({ kind, file }) => kind === '.ts' && joinsMembers.test(readFileSync(file, 'utf8')));
  const scripts = await compileScripts(classes.map(({ file }) => file));
  return classes.flatMap(({ file, classpath }, index) =>
    listRepeated(scripts[index]).flatMap((name) => {
      const word = name.replaceAll('$', '\\$');
      const find = (pattern: RegExp) =>
        listInputs(file).flatMap((input) => findPlaces(input, (line) => pattern.test(line)));
      const places = find(new RegExp(`^ {2,4}${word}(?:[:,<]|\\((?!.*;$))`));
      const text = `${classpath} has the member "${name}" twice`;
      if (places.length === 0) return { file, line: 1, text };
      return places.map((place) => {
        const others = places.filter((other) => other !== place).map(namePlace);
        return { ...place, text: `${text}: here and ${others.join(', ') || 'in a list that members are made from'}` };
      });
    }),
  );
}
