/*
 * Tests the rules and default values that bean definitions apply to plain data. Each test declares
 * its beans in a package whose name `declareBeans` returns, then passes values to `normalize` or
 * to the validator itself. Mistakes in the beans are reported when they are declared, and mistakes
 * in a value when it is processed, with its position given from `ROOT`. `takeErrors` empties the
 * list of errors, so its place between these steps decides which errors an assertion sees. The
 * validator and its options are shared by the tests, so a test that changes an option has to put
 * it back.
 */
import { beforeAll, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { logged, startFramework, takeErrors } from '#test/framework';
import type { Bean } from '#types/definitions';
import type { BeanError } from '#vanto/core/BeanError';
import { declareBeans, normalize } from './beans';

beforeAll(() => startFramework());

test('a value must match its bean and all beans that this one is based on', () => {
  // A bean based on another adds its restrictions to those it inherits: `SmallCount` accepts 1 to
  // 5, with the minimum from `Count` and its own maximum.
  const beans = declareBeans({
    Text: { $type: 'json:String', $regExp: /^a/ },
    LongText: { $type: 'Text', $regExp: /..../ },
    Flag: { $type: 'json:Boolean' },
    Count: { $type: 'json:Integer', $minValue: 1, $maxValue: 9 },
    SmallCount: { $type: 'Count', $maxValue: 5 },
    Ratio: { $type: 'json:Float', $maxValue: 1 },
    Day: { $type: 'json:Date' },
    Pattern: { $type: 'json:RegExp' },
    Thing: { $type: 'json:ObjectRef' },
    Settings: { $type: 'json:ObjectRef', $classpath: 'vanto.core.environment.EnvironmentBase' },
    Missing: { $type: 'json:ObjectRef', $classpath: 'sample.NotLoaded' },
    Action: { $type: 'json:FunctionRef' },
    Key: { $type: 'json:JsonProperty' },
    Colour: { $type: 'json:Enum', $enumValues: ['red', 'blue'] },
    WarmColour: { $type: 'Colour', $enumValues: ['red'] },
    SameColour: { $type: 'Colour' },
    List: { $type: 'json:Array', $contentType: { $type: 'Count' } },
    Names: { $type: 'json:Map', $contentType: { $type: 'Count' }, $keyType: { $type: 'Text' } },
  });
  // Empties the list after the declarations, so that the errors below come from values only.
  expect(takeErrors()).toEqual([]);

  // Null and undefined are accepted because `Text` is not mandatory. A date may be given as text,
  // and a property name as an integer. `SameColour` lists no values of its own and takes both from
  // `Colour`.
  const accepted: Record<string, unknown[]> = {
    Text: ['a', null, undefined],
    LongText: ['abcd'],
    Flag: [true, false],
    Count: [1, 9],
    SmallCount: [1, 5],
    Ratio: [0.5, -3, Number.NaN],
    Day: [new Date(), '2015/03/05'],
    Pattern: [/x/],
    Thing: [{}, [], new Date(), vanto.core.JsonValidator],
    Settings: [vanto.core.environment.Environment],
    Action: [() => {}],
    Key: ['ab', 'a:b', 'a1', '12', 12],
    Colour: ['blue'],
    SameColour: ['blue', 'red'],
    List: [[], [1, 2]],
    Names: [{}, { ab: 1 }],
  };
  for (const [bean, values] of Object.entries(accepted)) {
    for (const value of values) normalize(value, `${beans}.${bean}`);
    // Checked once for all values of a bean. The bean name is the assertion message, since the
    // list alone would not tell which bean failed.
    expect(takeErrors(), bean).toEqual([]);
  }

  // The first item is the name of the built-in type, which the message gives next to the declared
  // bean. Some values are near misses: 1e21 is whole but is not accepted as an Integer, and 'new'
  // is a reserved word, so it is no property name.
  const wrongType: [type: string, bean: string, value: unknown][] = [
    ['String', 'Text', 5],
    ['Boolean', 'Flag', 'true'],
    ['Integer', 'Count', 3.5],
    ['Integer', 'Count', 1e21],
    ['Float', 'Ratio', '1'],
    ['Date', 'Day', 'someday'],
    ['RegExp', 'Pattern', 'x'],
    ['ObjectRef', 'Thing', 'x'],
    ['FunctionRef', 'Action', 'x'],
    ['JsonProperty', 'Key', 'a-b'],
    ['JsonProperty', 'Key', 'new'],
    ['JsonProperty', 'Key', 1.5],
    ['Enum', 'Colour', 1],
    ['Array', 'List', 'x'],
    ['Map', 'Names', 'x'],
  ];
  for (const [type, bean, value] of wrongType) {
    normalize(value, `${beans}.${bean}`);
    const message = `Invalid type: expected type ${type} (from ${beans}.${bean}), found incorrect value '${value}' in ROOT`;
    // One message for each value: a value of the wrong type is not checked any further.
    expect(takeErrors()).toEqual([message]);
  }

  // The restrictions of the bean itself come first, and checking stops at the first failure: 'b'
  // breaks both patterns of `LongText`, but only `/..../` is reported. 'bcde' passes that one and
  // fails on the inherited `/^a/`. A wrong map key is reported at the map itself, a wrong map
  // value at its key. For `Missing`, the class is not loaded, so no value can be an instance of
  // it; `[1]` shows as '1' because it is converted to text.
  const refused: [bean: string, value: unknown, message: string][] = [
    ['LongText', 'b', `Value 'b' in ROOT does not comply with RegExp /..../ in ${beans}.LongText`],
    ['LongText', 'bcde', `Value 'bcde' in ROOT does not comply with RegExp /^a/ in ${beans}.Text`],
    ['SmallCount', 6, "Number '6' in ROOT is not in the accepted range ($maxValue=5)"],
    ['SmallCount', 0, "Number '0' in ROOT is not in the accepted range ($minValue=1)"],
    ['WarmColour', 'blue', `Value 'blue' in ROOT is not in the enum definition ${beans}.WarmColour`],
    ['List', [1, 20], 'Number \'20\' in ROOT["1"] is not in the accepted range ($maxValue=9)'],
    ['Names', { b: 1 }, `Value 'b' in ROOT does not comply with RegExp /^a/ in ${beans}.Text`],
    ['Names', { a: 0 }, 'Number \'0\' in ROOT["a"] is not in the accepted range ($minValue=1)'],
    [
      'Missing',
      [1],
      `Invalid class instance: expected instance of class sample.NotLoaded (from ${beans}.Missing), found incorrect value '1' in ROOT`,
    ],
  ];
  for (const [bean, value, message] of refused) {
    normalize(value, `${beans}.${bean}`);
    expect(takeErrors()).toEqual([message]);
  }
});

test('records get default values, and missing or undeclared properties are reported', () => {
  // `Page` refers to `Size` before it is declared, so the order of beans in a package does not
  // matter.
  const beans = declareBeans({
    Page: {
      $type: 'json:Object',
      $properties: {
        id: { $type: 'json:String', $mandatory: true },
        size: { $type: 'Size', $default: { height: 2 } },
        tags: { $type: 'json:Array', $contentType: { $type: 'json:String' }, $default: [] },
        inner: { $type: 'Size' },
      },
    },
    Size: {
      $type: 'json:Object',
      $properties: { width: { $type: 'json:Integer', $default: 1 }, height: { $type: 'json:Integer' } },
    },
    OpenSize: { $type: 'Size', $restricted: false },
    StillOpen: { $type: 'OpenSize', $restricted: true },
    SizeOrNone: { $type: 'Size', $default: { height: 5 } },
  });
  // Names that start with an underscore or contain a colon are accepted without being declared.
  // `size` is absent, so it gets its default `{ height: 2 }`, which is then completed with the
  // default width of `Size`. `inner` is present but empty and gets that width too.
  const first = normalize({ id: 'a', inner: {}, _own: 1, 'any:thing': 1 }, `${beans}.Page`) as { tags: unknown[] };
  expect(first).toEqual({
    id: 'a',
    size: { height: 2, width: 1 },
    tags: [],
    inner: { width: 1 },
    _own: 1,
    'any:thing': 1,
  });
  // Changes the default array that the first record received. The next record must still get an
  // empty one, so defaults cannot be shared between records.
  first.tags.push('x');
  expect(normalize({ id: 'b' }, `${beans}.Page`)).toMatchObject({ tags: [] });
  // Null is replaced by the default of the bean, and that default is then completed like any other
  // record.
  expect(normalize(null, `${beans}.SizeOrNone`)).toEqual({ height: 5, width: 1 });
  // `StillOpen` asks for `$restricted: true`, but a bean based on an open one stays open, so
  // `depth` is accepted.
  expect(normalize({ depth: 1 }, `${beans}.StillOpen`)).toEqual({ depth: 1, width: 1 });
  expect(takeErrors()).toEqual([]);

  // Declared properties are examined first, then undeclared ones, so the errors about `id` and
  // `size` come before the one about `other`. The names in the messages are those of the place of
  // use, `Page.$properties.size`, not `Size`.
  normalize({ size: { depth: 1 }, other: 1 }, `${beans}.Page`);
  expect(takeErrors()).toEqual([
    `Missing mandatory attribute in ROOT["id"] for definition ${beans}.Page.$properties.id`,
    `Property 'depth', used in ROOT["size"], is not defined in ${beans}.Page.$properties.size`,
    `Property 'other', used in ROOT, is not defined in ${beans}.Page`,
  ]);

  expectErrors('Missing mandatory attribute in ROOT["id"]');
  const checked = { id: 'a' };
  // `check` only gives an answer and leaves the value as it was, whereas `normalize` adds the
  // default values to its result.
  expect(vanto.core.JsonValidator.check(checked, `${beans}.Page`)).toBe(true);
  expect(vanto.core.JsonValidator.check({}, `${beans}.Page`)).toBe(false);
  expect(checked).toEqual({ id: 'a' });
  expect(normalize(checked, `${beans}.Page`)).toHaveProperty('tags');
});

test('an invalid bean is reported, and beans based on it cannot be used', () => {
  // Spreading the result and then setting `$type` replaces 'json:Object', as the case with a `B`
  // based on `A` does.
  const object = (properties: Record<string, Bean>): Bean => ({ $type: 'json:Object', $properties: properties });
  // In the messages, `%` stands for the name of the package, which is known only after the
  // declaration. Inheritance may only narrow: a lower minimum than the parent's or an enum value
  // that the parent lacks is an error, and so is a redeclared property that is not based on the
  // parent's. In the cycle, `A` needs `B`, which needs `A` again, so the loop is reported at `B`.
  const cases: [beans: Record<string, Bean>, messages: string[]][] = [
    [{ A: { $type: '' } }, ['Invalid or missing $type in %.A: ']],
    [{ A: { $type: 'B' } }, ['Type B, found in %.A, is not defined in package %']],
    [{ A: { $type: 'other:B' } }, ['Prefix other, found in %.A, is not defined']],
    [{ A: { $type: 'B' }, B: { $type: 'A' } }, ['Recursive bean definition in %.B']],
    [{ 'a-b': { $type: 'json:String' } }, ['Invalid name for a bean: a-b in %']],
    [{ A: object({ 'a-b': { $type: 'json:String' } }) }, ['Invalid name for a bean: a-b in %.A']],
    [
      { A: { $type: 'json:String', $mandatory: true, $default: '' } },
      ['$mandatory=true and $default should not be specified at the same time in %.A'],
    ],
    [
      { A: { $type: 'json:Integer', $default: 'x' } },
      [
        "Default value x in %.A is invalid: Invalid type: expected type Integer (from %.A), found incorrect value 'x' in ROOT",
      ],
    ],
    [{ A: { $type: 'json:Array' } }, ['Missing $contentType in the Array definition in %.A']],
    [{ A: { $type: 'json:Enum' } }, ['$enumValues must be defined and non-empty in the Enum definition in %.A']],
    [{ A: { $type: 'json:Enum', $enumValues: ['a', 'a'] } }, ["Duplicated value 'a' in enum definition %.A"]],
    [
      { A: { $type: 'json:Enum', $enumValues: ['a'] }, B: { $type: 'A', $enumValues: ['b'] } },
      ["Value 'b', from %.B, is not present in parent enum definition %.A"],
    ],
    [
      { A: { $type: 'json:Integer', $minValue: 1 }, B: { $type: 'A', $minValue: 0 } },
      ['Invalid inheritance: $minValue in %.B should respect its parent range'],
    ],
    [{ A: { $type: 'json:Float', $minValue: 2, $maxValue: 1 } }, ['Invalid range in %.A: 2-1']],
    [
      { A: object({ x: { $type: 'json:String' } }), B: { ...object({ x: { $type: 'json:String' } }), $type: 'A' } },
      ['Type %.B.$properties.x should inherit from %.A.$properties.x'],
    ],
    [
      { A: { $type: 'json:Map', $contentType: { $type: 'json:String' }, $keyType: { $type: 'json:Integer' } } },
      ['Type %.A.$keyType should inherit from vanto.core.JsonTypes.String'],
    ],
    [
      { A: { $type: 'json:String', $minValue: 1 } },
      [
        "Checking bean definition %.A with beans schema failed: Property '$minValue', used in ROOT, is not defined in vanto.core.BaseTypes.String",
      ],
    ],
  ];
  for (const [beans, messages] of cases) {
    const name = declareBeans(beans);
    // Compares the whole list, so a mistake that also caused follow-up errors would fail here.
    expect(takeErrors()).toEqual(messages.map((message) => message.replaceAll('%', name)));
  }

  expectErrors('Prefix x, found in');
  // `Worse` has no mistake of its own, but its parent is invalid, so it cannot be used either.
  // `Good` stays usable although it shares the package with them.
  const partly = declareBeans({ Good: { $type: 'json:String' }, Bad: { $type: 'x:Y' }, Worse: { $type: 'Bad' } });
  const found = ['Good', 'Bad', 'Worse'].map((bean) => vanto.core.JsonValidator.getBean(`${partly}.${bean}`) !== null);
  expect(found).toEqual([true, false, false]);
  // The built-in base types cannot be fetched with `getBean`, but the ordinary beans of the same
  // package can.
  expect(vanto.core.JsonValidator.getBean('vanto.core.JsonTypes.String')).toBeNull();
  expect(vanto.core.JsonValidator.getBean('vanto.core.JsonTypes.PackageName')).not.toBeNull();
});

test('beans can refer to parts of other beans, to other packages and to themselves', () => {
  // `Box` contains itself through `items`. Filling in defaults still ends, because `items` has no
  // default and only boxes present in the data are visited.
  const base = declareBeans({
    Box: {
      $type: 'json:Object',
      $properties: {
        size: { $type: 'json:Integer', $default: 1 },
        items: { $type: 'json:Array', $contentType: { $type: 'Box' } },
        label: { $type: 'json:String', $default: 'none' },
      },
    },
  });
  // The second argument links the prefix `base` to the name of the first package. A path after the
  // bean name leads to a property, as in `Box.size`, or on to the content type of an array.
  const narrow = declareBeans(
    {
      SmallBox: { $type: 'base:Box', $properties: { size: { $type: 'base:Box.size', $maxValue: 3 } } },
      Item: { $type: 'base:Box.items.$contentType' },
    },
    { base },
  );
  expect(takeErrors()).toEqual([]);
  const item = { size: 1, label: 'none' };
  // The outer box gets its label from `Box`, although `SmallBox` redeclares only `size`. The boxes
  // inside are plain `Box` values and are completed at each depth.
  expect(normalize({ items: [{ items: [{}] }] }, `${narrow}.SmallBox`)).toEqual({
    ...item,
    items: [{ ...item, items: [item] }],
  });
  expect(normalize({}, `${narrow}.Item`)).toEqual(item);
  // 4 is valid for `Box.size`, which has no maximum, but exceeds the limit of 3 that `SmallBox`
  // adds.
  normalize({ size: 4 }, `${narrow}.SmallBox`);
  expect(takeErrors()).toEqual(['Number \'4\' in ROOT["size"] is not in the accepted range ($maxValue=3)']);
});

test('an invalid configuration is logged once, with the list of its errors', () => {
  expectErrors('configuration is not valid', 'No way');
  const beans = declareBeans({ Name: { $type: 'json:String' } });
  const validator = vanto.core.JsonValidator;
  expect(validator.validateCfg(`${beans}.Name`, 'a')).toBe(true);
  expect(validator.validateCfg(`${beans}.Name`, 1)).toBe(false);
  // An unknown bean gives false instead of an exception. The message replaces the default one,
  // with `%1` filled in from `params`, hence 'No way'.
  expect(validator.validateCfg(`${beans}.Nothing`, 1, { msg: 'No %1', params: ['way'] })).toBe(false);
  expect(logged.map((entry) => entry.message)).toEqual([`${beans}.Name configuration is not valid.`, 'No way']);
  // The single log entry carries the detailed errors as its object, so they are not logged one by
  // one.
  expect((logged[1].object as { errors: BeanError[] }).errors).toMatchObject([
    { msgId: validator.BEAN_NOT_FOUND, message: `Bean ${beans}.Nothing was not found` },
  ]);
});

test('values that can have several types are checked only if `checkMultiTypes` is on', () => {
  const beans = declareBeans({
    Width: { $type: 'json:MultiTypes', $contentTypes: [{ $type: 'json:Integer' }, { $type: 'json:Boolean' }] },
  });
  // This is the options object that the validator itself reads, so setting a property takes effect
  // at once.
  const options = vanto.core.JsonValidator._options;
  // Neither an Integer nor a Boolean, yet accepted while the option is off.
  normalize('wide', `${beans}.Width`);
  options.checkMultiTypes = true;
  normalize(true, `${beans}.Width`);
  expect(takeErrors()).toEqual([]);
  normalize('wide', `${beans}.Width`);
  // Reset before the assertion, so that a failure there does not leave the option on for the next
  // tests.
  options.checkMultiTypes = false;
  expect(takeErrors()[0]).toContain(`The value found in ROOT is not valid for all the types defined in ${beans}.Width`);
});

test('with `checkMultiTypes`, a value gets the defaults of the first type that it matches', () => {
  const options = vanto.core.JsonValidator._options;
  options.checkMultiTypes = true;
  const beans = declareBeans({
    Count: { $type: 'json:Integer', $default: 1 },
    Size: {
      $type: 'json:MultiTypes',
      $contentTypes: [
        { $type: 'json:Object', $properties: { width: { $type: 'Count' } } },
        { $type: 'json:Object', $properties: { height: { $type: 'Count' }, depth: { $type: 'Count' } } },
      ],
    },
  });
  // The first type does not declare `height`, so it does not match. The second does and adds its
  // default `depth`. Nothing may remain from the first attempt: no `width` in the result and no
  // reported error.
  const size = normalize({ height: 2 }, `${beans}.Size`);
  options.checkMultiTypes = false;
  expect(takeErrors()).toEqual([]);
  expect(size).toEqual({ height: 2, depth: 1 });
});

test('the listeners stored in a map are not validated as its content', () => {
  const beans = declareBeans({ Prices: { $type: 'json:Map', $contentType: { $type: 'json:Integer' } } });
  const prices = { air: 120 };
  // The listener is stored in `prices` itself, next to `air`. Checked as content, it would be
  // refused because it is not an Integer.
  vanto.utils.Json.addListener(prices, null, { fn: Vanto.empty }, true, true);
  expect(vanto.core.JsonValidator.check(prices, `${beans}.Prices`)).toBe(true);
});
