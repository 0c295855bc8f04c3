import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { type AnyNode, type ObjectExpression, parse } from 'acorn';
import { compileScripts, listScriptInputs } from './compile';
import { type Fault, findLineLocations, formatLocation } from './faults';
import type { SourceFile } from './registry';
import { getPropertyName, listNodes, replaceRanges } from './syntax';

/**
 * Matches the source of a class that takes members from other files or lists. Only such classes are checked for
 * repeated members.
 */
const joinedMembersPattern = /^ {4}\.\.\.|\$prototype: (\w|\{.*\.\.\.)/m;

/**
 * If a node of the syntax tree defines members of a class, returns the object literal that contains them: the
 * `$prototype` of the class, or the record in `defineMembers()({ ... })`. Returns an empty list for any other node.
 */
function findMembersObject(node: AnyNode): ObjectExpression | [] {
  let members: AnyNode | undefined;
  if (node.type === 'Property' && getPropertyName(node) === '$prototype') members = node.value;
  if (node.type === 'CallExpression' && node.callee.type === 'CallExpression') {
    const { callee } = node.callee;
    if (callee.type === 'Identifier' && callee.name === 'defineMembers') members = node.arguments[0];
  }
  return members?.type === 'ObjectExpression' ? members : [];
}

/**
 * Returns the names of members that occur twice in the same class or member file. Runs the script to find them, because
 * some members are created from lists.
 */
function listRepeatedMemberNames(script: string): string[] {
  const membersObjects = listNodes(parse(script, { ecmaVersion: 'latest' })).flatMap(findMembersObject);
  const names = membersObjects.map(({ properties }) =>
    properties.flatMap(
      (member) => (member.type === 'Property' && member.kind !== 'set' && getPropertyName(member)) || [],
    ),
  );
  const spreads = membersObjects.flatMap(({ properties }, index) =>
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

/**
 * Finds members that a class gets twice, for example from two of its files. The later one would silently replace the
 * earlier one.
 */
export async function findRepeatedMembers(sources: SourceFile[]): Promise<Fault[]> {
  const classes = sources.filter(
    ({ kind, file }) => kind === '.ts' && joinedMembersPattern.test(readFileSync(file, 'utf8')),
  );
  const scripts = await compileScripts(classes.map(({ file }) => file));
  return classes.flatMap(({ file, classpath }, index) =>
    listRepeatedMemberNames(scripts[index]).flatMap((name) => {
      const word = name.replaceAll('$', '\\$');
      const findMatchingLines = (pattern: RegExp) =>
        listScriptInputs(file).flatMap((input) => findLineLocations(input, (line) => pattern.test(line)));
      const locations = findMatchingLines(new RegExp(`^ {2,4}${word}(?:[:,<]|\\((?!.*;$))`));
      const text = `${classpath} has the member "${name}" twice`;
      if (locations.length === 0) return { file, line: 1, text };
      return locations.map((location) => {
        const otherLocations = locations.filter((other) => other !== location).map(formatLocation);
        return {
          ...location,
          text: `${text}: here and ${otherLocations.join(', ') || 'in a list from which members are created'}`,
        };
      });
    }),
  );
}
