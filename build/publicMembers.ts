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
 * some members are created from lists.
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

async function listRemovedMembers(sources: SourceFile[]): Promise<string[]> {
  const members = new Set(await listPublicMembers(sources));
  const listedMembers = readFileSync(file, 'utf8').trimEnd().split('\n');
  return listedMembers.filter((member) => !members.has(member));
}

/**
 * Finds members that are in the list of public members but no longer in the sources. They may have looked unnecessary,
 * because only code outside this project uses them.
 */
export async function findRemovedMembers(sources: SourceFile[]): Promise<Fault[]> {
  return (await listRemovedMembers(sources)).map((member) => ({
    ...findTextLocation(file, member),
    text: `${member} is missing. Companies' own templates, the phone's shell or the hotel search may use it. If you are sure that none of them does, run "npm run fix" to update this list.`,
  }));
}

/** Updates the list of public members. Returns those that are no longer in it. */
export async function updatePublicMembers(sources: SourceFile[]): Promise<string[]> {
  const removedMembers = await listRemovedMembers(sources);
  writeFileSync(file, `${(await listPublicMembers(sources)).join('\n')}\n`);
  return removedMembers;
}
