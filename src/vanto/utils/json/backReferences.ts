/** A record or list that contains other values. */
export type DataHolder = Record<string | number, unknown>;

/** Describes where a list or record is stored: in `parent`, under the name or index `property`. */
export interface BackReference {
  parent: DataHolder;
  property: string | number;
}

export const listenerKey = `${Vanto.FRAMEWORK_PREFIX}listener`;
export const recursiveListenerKey = `${Vanto.FRAMEWORK_PREFIX}reclistener`;
export const parentKey = `${Vanto.FRAMEWORK_PREFIX}parent`;

/**
 * Returns references to the parents of a list or record. They exist if a recursive listener, which also reports changes
 * in nested data, has been added to the list or record or to one of its ancestors. Otherwise returns undefined.
 */
export function getBackReferences(container: unknown): BackReference[] | undefined {
  return (container as DataHolder | null | undefined)?.[parentKey] as BackReference[] | undefined;
}

/**
 * Whether the framework uses this key to store the back references of a list or record, or the listeners for all of its
 * changes. This data itself has no back references.
 */
export function isInternalKey(key: string | number): boolean {
  return key === parentKey || key === listenerKey || key === recursiveListenerKey;
}

/** Creates the back references for everything inside a list or record, if they don't exist yet. */
export function buildBackReferences(holder: DataHolder): void {
  if (getBackReferences(holder)) return;
  holder[parentKey] = [];
  for (const key of Object.keys(holder)) {
    if (isInternalKey(key)) continue;
    const isIndex = Array.isArray(holder) && String(Number(key)) === key;
    addBackReference(holder[key], holder, isIndex ? Number(key) : key);
  }
}

export function addBackReference(value: unknown, parent: DataHolder, property: string | number): void {
  if (!vanto.utils.Type.isContainer(value)) return;
  buildBackReferences(value as DataHolder);
  getBackReferences(value)?.push({ parent, property });
}

export function removeBackReference(value: unknown, parent: DataHolder, property: string | number): void {
  const index = findBackReferenceIndex(value, parent, property);
  if (index !== -1) getBackReferences(value)?.splice(index, 1);
}

/** Updates the back reference of a list element whose index has changed because of a splice. */
export function moveBackReference(value: unknown, parent: DataHolder, from: number, to: number): void {
  const index = findBackReferenceIndex(value, parent, from);
  if (index !== -1) getBackReferences(value)![index].property = to;
}

function findBackReferenceIndex(value: unknown, parent: DataHolder, property: string | number): number {
  const name = String(property);
  const references = getBackReferences(value) ?? [];
  return references.findIndex((reference) => reference.parent === parent && String(reference.property) === name);
}
