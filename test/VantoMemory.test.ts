/*
 * Starts the framework with `memCheckMode` on and checks what it then records about objects. The
 * test defines a short chain of classes, creates instances of them, and reads the table of
 * undisposed objects and the errors that `takeErrors` hands over. The steps build on each other,
 * and `Vanto.dispose()` has to come last because it removes the global `Vanto`.
 */
import { expect, test } from 'vitest';
import { startFramework, takeErrors } from './framework';

test('memory-check mode counts undisposed objects and reports missing calls of parent constructors', async () => {
  await startFramework({ memCheckMode: true });
  const define = (classpath: string, parent: string, call: (object: never) => void): void => {
    Vanto.classDefinition({
      $classpath: classpath,
      $extends: parent,
      $constructor: function () {
        call(this as never);
      },
    } as never);
  };
  define('checked.A', '', () => {});
  define('checked.B', 'checked.A', () => {});
  // The constructor of B is empty, so this chain stops before A. Creating a C therefore gives two
  // errors, one for B and one for C.
  define('checked.C', 'checked.B', (object: { $B: object }) => object.$B.constructor.call(object));
  // D skips its direct parent B and calls A, which is reported as a wrong call, not a missing one.
  define('checked.D', 'checked.B', (object: { $A: object }) => object.$A.constructor.call(object));
  const make = (classpath: string) => Vanto.getClassInstance(classpath) as vanto.core.JsObject;

  const before = Object.keys(Vanto.__undisposedObjects).length;
  const objects = [make('checked.A'), make('checked.A'), make('checked.A')];
  objects[0].$dispose();
  objects[1].$dispose();
  // Three objects were created and two disposed, so one is added to those counted in `before`.
  expect(Object.keys(Vanto.__undisposedObjects)).toHaveLength(before + 1);
  expect(takeErrors()).toEqual([]);

  make('checked.C');
  expect(takeErrors()).toEqual([
    'Error: the $constructor of checked.A was not called in checked.B.',
    'Error: the $constructor of checked.A was not called in checked.C.',
  ]);
  make('checked.D');
  expect(takeErrors()[0]).toBe('Error: the $constructor of checked.A was called instead of checked.B in checked.D.');

  const statistics = Vanto.dispose() as { nbConstructions: number; nbDestructions: number; nbNotDisposed: number };
  expect(statistics.nbNotDisposed).toBe(statistics.nbConstructions - statistics.nbDestructions);
  expect('Vanto' in globalThis && !!Vanto).toBe(false);
});
