import type { AnyFunction, DefinitionRecord } from '#types/definitions';

const nextCall = 'vanto:nextCall';
const serial = 'vanto:objnumber';
const rootClass = 'vanto.core.JsObject';

type Tracked = { $classpath: string; [nextCall]?: string | null; [serial]?: number };

let constructions = 0;
let destructions = 0;

function countDestruction(object: Tracked): void {
  if (!object[serial]) return;
  destructions++;
  delete Vanto.__undisposedObjects[object[serial]];
  object[serial] = undefined;
}

/**
 * Runs the constructor or destructor of one class in an inheritance chain. Logs an error if it doesn't call that of its
 * parent class, unless the parent is the root class.
 */
function callChecked(
  object: Tracked,
  definition: DefinitionRecord,
  method: '$constructor' | '$destructor',
  args: ArrayLike<unknown>,
): void {
  const { $classpath: classpath, $extends: parent } = definition;
  const first = !object[nextCall];
  if (!first && object[nextCall] !== classpath) {
    Vanto.$logError(Vanto.WRONGPARENT_CALLED, [method, classpath, object[nextCall], object.$classpath]);
  }
  object[nextCall] = parent ?? null;
  if (definition[method]) {
    definition[method].apply(object, args as unknown[]);
  } else if (parent) {
    const parentRef = Vanto.getClassRef(parent as never) as { prototype: { $destructor?: AnyFunction } };
    parentRef.prototype.$destructor?.call(object);
  }
  if (object[nextCall] && object[nextCall] !== rootClass) {
    Vanto.$logError(Vanto.PARENT_NOTCALLED, [method, object[nextCall], classpath]);
  }
  if (first) object[nextCall] = null;
}

export function checkedConstructor(definition: DefinitionRecord): AnyFunction {
  return function (this: Tracked, ...args: unknown[]): void {
    if (!this[serial]) {
      this[serial] = ++constructions;
      Vanto.__undisposedObjects[this[serial]] = this;
    }
    try {
      callChecked(this, definition, '$constructor', args);
    } catch (error) {
      countDestruction(this);
      throw error;
    }
  };
}

export function checkedDestructor(definition: DefinitionRecord): AnyFunction {
  return function (this: Tracked, ...args: unknown[]): void {
    callChecked(this, definition, '$destructor', args);
    countDestruction(this);
  };
}

export function memoryStatistics(): object {
  return {
    nbConstructions: constructions,
    nbDestructions: destructions,
    nbNotDisposed: constructions - destructions,
    notDisposed: Vanto.__undisposedObjects,
  };
}
