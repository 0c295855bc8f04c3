/** A record or a list of the data model. */
export type Holder = Record<string | number, unknown>;

/** One place where a container is held. */
export interface BackReference {
  parent: Holder;
  property: string | number;
}

export const listenerKey = `${Vanto.FRAMEWORK_PREFIX}listener`;
export const recursiveListenerKey = `${Vanto.FRAMEWORK_PREFIX}reclistener`;
export const parentKey = `${Vanto.FRAMEWORK_PREFIX}parent`;

/** The places where a container is held; nothing as long as no recursive listener is above it. */
export function backReferences(container: unknown): BackReference[] | undefined {
  return (container as Holder | null | undefined)?.[parentKey] as BackReference[] | undefined;
}

/** Whether a key's value is left out of the back references. */
export function isBookkeeping(key: string | number): boolean {
  return key === parentKey || key === listenerKey || key === recursiveListenerKey;
}

/** Builds the back references of everything below a holder, unless they are there. */
export function buildBackReferences(holder: Holder): void {
  if (backReferences(holder)) return;
  holder[parentKey] = [];
  for (const key of Object.keys(holder)) {
    if (isBookkeeping(key)) continue;
    const isIndex = Array.isArray(holder) && String(Number(key)) === key;
    addBackReference(holder[key], holder, isIndex ? Number(key) : key);
  }
}

export function addBackReference(value: unknown, parent: Holder, property: string | number): void {
  if (!vanto.utils.Type.isContainer(value)) return;
  buildBackReferences(value as Holder);
  backReferences(value)?.push({ parent, property });
}

export function removeBackReference(value: unknown, parent: Holder, property: string | number): void {
  const index = findBackReference(value, parent, property);
  if (index !== -1) backReferences(value)?.splice(index, 1);
}

/** After a splice: an element is held under another index. */
export function moveBackReference(value: unknown, parent: Holder, from: number, to: number): void {
  const index = findBackReference(value, parent, from);
  if (index !== -1) backReferences(value)![index].property = to;
}

function findBackReference(value: unknown, parent: Holder, property: string | number): number {
  const name = String(property);
  const places = backReferences(value) ?? [];
  return places.findIndex((place) => place.parent === parent && String(place.property) === name);
}
