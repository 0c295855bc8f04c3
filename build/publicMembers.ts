import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import type { DefinitionRecord } from '../types/definitions';
import { compileScripts, loadFramework } from './compile';
import { type Fault, findTextLocation } from './faults';
import { root, type SourceFile } from './registry';

const file = join(root, 'build/publicMembers.txt');

/**
 * Lists the public members of all classes, such as "vanto.utils.Json.setValue". Runs the scripts to find them, because
 * some members are generated at run time.
 */
async function listPublicMembers(sources: SourceFile[]): Promise<string[]> {
  const { Vanto, vanto } = await loadFramework();
  const members = Object.keys(Vanto).map((name) => `Vanto.${name}`);
  const noteMembers = ({
    $classpath,
    $prototype,
    $statics,
    $interface,
  }: DefinitionRecord & { $interface?: object }): void => {
    const names = Object.keys({ ...$prototype, ...$statics, ...$interface });
    members.push(...names.map((name) => `${$classpath}.${name}`));
  };
  const global = { vanto, Vanto: new Proxy({}, { get: () => noteMembers }) };
  const classes = sources.filter(({ kind }) => kind === '.ts');
  for (const script of await compileScripts(classes.map((entry) => entry.file))) runInNewContext(script, global);
  return members.filter((member) => !/\.[_$]\w*$/.test(member)).sort();
}

const readMemberList = (): string[] => readFileSync(file, 'utf8').trimEnd().split('\n');

/**
 * Finds members that are in the list of public members but no longer in the sources. They may have looked unnecessary,
 * because only code outside this project uses them.
 */
export async function findRemovedMembers(sources: SourceFile[]): Promise<Fault[]> {
  const members = new Set(await listPublicMembers(sources));
  const removedMembers = readMemberList().filter((member) => !members.has(member));
  return removedMembers.map((member) => ({
    ...findTextLocation(file, member),
    text: `${member} is missing. Companies' own templates, the phone's shell or the hotel search may use it. If you are sure that none of them does, delete this line.`,
  }));
}

/**
 * Adds new public members to the list. Members that no longer exist in the sources stay in it, so that the check
 * reports them.
 */
export async function addPublicMembers(sources: SourceFile[]): Promise<void> {
  const members = new Set([...readMemberList(), ...(await listPublicMembers(sources))]);
  writeFileSync(file, `${[...members].sort().join('\n')}\n`);
}
