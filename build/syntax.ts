import type { AnyNode, Property } from 'acorn';

const isNode = (value: unknown): value is AnyNode => typeof value === 'object' && value !== null && 'type' in value;

export const listChildren = (node: AnyNode): AnyNode[] => Object.values(node).flat().filter(isNode);

/** Returns a node of a syntax tree and all nodes below it. */
export function listNodes(node: AnyNode, foundNodes: AnyNode[] = []): AnyNode[] {
  foundNodes.push(node);
  for (const child of listChildren(node)) listNodes(child, foundNodes);
  return foundNodes;
}

/** Returns the name of a property in an object literal, or undefined if the name is computed at run time. */
export function getPropertyName({ key, computed }: Pick<Property, 'key' | 'computed'>): string | undefined {
  if (key.type === 'Literal') return String(key.value);
  return key.type === 'Identifier' && !computed ? key.name : undefined;
}

/** Replaces several ranges of a text. The ranges must not overlap. */
export function replaceRanges(text: string, edits: [start: number, end: number, text: string][]): string {
  return edits
    .toSorted(([first], [second]) => second - first)
    .reduce((result, [start, end, replacement]) => result.slice(0, start) + replacement + result.slice(end), text);
}
