import type { AnyFunction, DefinitionRecord } from '#types/definitions';

const nextCallKey = 'vanto:nextCall';
const serialNumberKey = 'vanto:objnumber';
const rootClass = 'vanto.core.JsObject';

type TrackedObject = { $classpath: string; [nextCallKey]?: string | null; [serialNumberKey]?: number };

let constructions = 0;
let destructions = 0;

function countDestruction(object: TrackedObject): void {
  if (!object[serialNumberKey]) return;
  destructions++;
  delete Vanto.__undisposedObjects[object[serialNumberKey]];
  object[serialNumberKey] = undefined;
}

/**
 * Runs the constructor or destructor of one class in an inheritance chain. Logs an error if it doesn't call that of its
 * parent class, unless the parent is the root class.
 */
function callWithParentCheck(
  object: TrackedObject,
  definition: DefinitionRecord,
  method: '$constructor' | '$destructor',
  args: ArrayLike<unknown>,
): void {
  const { $classpath: classpath, $extends: parent } = definition;
  const isFirstCall = !object[nextCallKey];
  if (!isFirstCall && object[nextCallKey] !== classpath) {
    Vanto.$logError(Vanto.WRONGPARENT_CALLED, [method, classpath, object[nextCallKey], object.$classpath]);
  }
  object[nextCallKey] = parent ?? null;
  if (definition[method]) {
    definition[method].apply(object, args as unknown[]);
  } else if (parent) {
    const parentRef = Vanto.getClassRef(parent as never) as { prototype: { $destructor?: AnyFunction } };
    parentRef.prototype.$destructor?.call(object);
  }
  if (object[nextCallKey] && object[nextCallKey] !== rootClass) {
    Vanto.$logError(Vanto.PARENT_NOTCALLED, [method, object[nextCallKey], classpath]);
  }
  if (isFirstCall) object[nextCallKey] = null;
}

export function createCheckedConstructor(definition: DefinitionRecord): AnyFunction {
  return function (this: TrackedObject, ...args: unknown[]): void {
    if (!this[serialNumberKey]) {
      this[serialNumberKey] = ++constructions;
      Vanto.__undisposedObjects[this[serialNumberKey]] = this;
    }
    try {
      callWithParentCheck(this, definition, '$constructor', args);
    } catch (error) {
      countDestruction(this);
      throw error;
    }
  };
}

export function createCheckedDestructor(definition: DefinitionRecord): AnyFunction {
  return function (this: TrackedObject, ...args: unknown[]): void {
    callWithParentCheck(this, definition, '$destructor', args);
    countDestruction(this);
  };
}

export function getMemoryStatistics(): object {
  return {
    nbConstructions: constructions,
    nbDestructions: destructions,
    nbNotDisposed: constructions - destructions,
    notDisposed: Vanto.__undisposedObjects,
  };
}
