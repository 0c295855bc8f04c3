/*
 * Checks FunctionWriter, which assembles the source of a function piece by piece, and
 * InheritanceNormalization, which uses such a writer to produce code that completes a record from
 * its parents. The generated functions are really run, and their results are compared. The bean
 * defined at the start describes the records of the second test.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.InheritanceNormalization');
  Vanto.beanDefinitions({
    $package: 'sample.Skin',
    $namespaces: { json: 'vanto.core.JsonTypes' },
    $beans: {
      Frame: {
        $type: 'json:Object',
        $properties: {
          color: { $type: 'json:String' },
          width: { $type: 'json:Integer', $default: 5 },
          inner: { $type: 'json:Object', $properties: { margin: { $type: 'json:Integer' } } },
        },
      },
    },
  });
});

test('temporary variables are reused after their release, and the written code can be run', () => {
  const writer = new vanto.utils.FunctionWriter(['value']);
  const [first, second] = [writer.createTempVariable('1'), writer.createTempVariable('2')];
  writer.releaseTempVariable(first);
  writer.releaseTempVariable(second);
  // Released variables are handed out again in reverse order, the last released first.
  expect([writer.createTempVariable(), writer.createTempVariable()]).toEqual([second, first]);
  // The name 'a-b' can't follow a dot in JavaScript, so getDotProperty has to return code that is
  // valid for such names too.
  const shortcut = writer.createShortcut(`value${writer.getDotProperty('a-b')}${writer.getDotProperty('new')}`);
  writer.writeEnsureObjectExists(`${shortcut}.c`);
  writer.write('return ', shortcut, writer.getDotProperty('c'), ';');
  const value = { 'a-b': { new: {} } };
  expect(writer.createFunction()(value)).toEqual({});
  // The shortcut refers to the nested object itself, so the new property c appears in the
  // argument.
  expect(value).toEqual({ 'a-b': { new: { c: {} } } });
  expect(writer.getCode()).toBe(writer.getCode());

  expect(writer.createShortcut('value')).toBe('value');
  for (const name of ['value', shortcut]) writer.releaseShortcut(name);
  expect(takeErrors()).toEqual([]);
  // Both names have already been released, so a further release is logged as an error.
  writer.releaseShortcut('value');
  writer.releaseTempVariable(shortcut);
  expect(takeErrors().map((message) => message.split(',')[0])).toEqual([
    'releaseShortcut was called with parameter value',
    `releaseTempVariable was called with parameter ${shortcut}`,
  ]);
});

test('missing properties of a record are taken from its parents, then from the default values', () => {
  const write = (options: object = {}): ((...values: unknown[]) => unknown) => {
    const writer = new vanto.utils.FunctionWriter(['target', 'near', 'far']);
    vanto.utils.InheritanceNormalization.writeInheritanceNormalization({
      writer,
      beanName: 'sample.Skin.Frame',
      varToNormalize: 'target',
      parentVars: ['near', 'far'],
      ...options,
    });
    writer.write('return target;');
    return writer.createFunction();
  };
  const near = { color: null, inner: { margin: 0 } };
  const far = { color: 'red', width: 7 };
  // The null in near counts as missing, so the color comes from far, but the margin 0 is a real
  // value and is kept.
  expect(write()(undefined, near, far)).toEqual({ color: 'red', width: 7, inner: { margin: 0 } });
  expect(write()({ color: 'blue' }, null, undefined)).toEqual({ color: 'blue', width: 5, inner: {} });
  // Excluded properties are left out completely, even if a parent has them.
  expect(write({ excludes: { inner: true, color: true } })(null, near, far)).toEqual({ width: 7 });

  // A parent can be given as an expression: near has no width, so the right side gives 7.
  const width = { beanName: 'sample.Skin.Frame.$properties.width', parentVars: ['near.width||far.width'] };
  expect(write(width)(null, near, far)).toBe(7);
  expect(write({ parentVars: ['near??far'] })(null, null, far)).toEqual({ ...far, inner: {} });
});
