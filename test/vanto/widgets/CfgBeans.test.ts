/*
 * Checks the configuration beans of the widget library by running plain objects through the JSON
 * validator, which both judges a configuration and fills in its default values. Errors provoked by
 * a faulty configuration are taken out of the log by the test that caused them. The last test
 * updates the application environment and does not restore it, so a test that relies on the
 * default widget settings has to run before it.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.widgets.CfgBeans', 'vanto.widgets.VantoLib', 'vanto.widgets.environment.WidgetSettings');
});

/**
 * The validator writes the defaults into `json` itself, so a valid configuration comes back as the
 * same, now completed object, and a rejected one as null.
 */
const complete = (bean: string, json: object): object | null =>
  vanto.core.JsonValidator.validateCfg(`vanto.widgets.CfgBeans.${bean}`, json) ? json : null;

test('every widget of the library has a configuration bean', () => {
  const names = Object.keys(vanto.widgets.VantoLib.widgets);
  const beans = names.map((name) => vanto.core.JsonValidator.getBean(`vanto.widgets.CfgBeans.${name}Cfg`));
  // A missing bean is falsy at the index of its widget, so a failure lists the names of the
  // widgets concerned. The count changes whenever a widget is added to the library.
  expect([names.length, names.filter((_name, index) => !beans[index]), takeErrors()]).toEqual([32, [], []]);
});

test('a configuration gets the default values of its widget and of the widgets that it extends', () => {
  expect(complete('TemplateCfg', { defaultTemplate: 'a.B' })).toEqual({
    defaultTemplate: 'a.B',
    ...{ args: [], baseTabIndex: 0, xForceScrollbar: false, yForceScrollbar: false, printOptions: 'adaptXY' },
    ...{ height: -1, scrollBarX: false, scrollBarY: true },
    ...{ block: false, margins: null, sclass: 'std', tabIndex: null, tooltip: null, tooltipId: null, width: -1 },
  });
  expect(complete('CheckBoxCfg', {})).toMatchObject({ value: false, labelPos: 'right', tabIndex: 0 });
  expect(complete('RadioButtonCfg', {})).toMatchObject({ value: '', labelPos: 'right' });
  expect(complete('MultiSelectCfg', {})).toMatchObject({ displayOptions: { flowOrientation: 'vertical' } });
  const keys = [{ key: 'ENTER', alt: false, ctrl: false, shift: false }];
  expect(complete('AutoCompleteCfg', { resourcesHandler: 'a.B' })).toMatchObject({ selectionKeys: keys });
  // The property `more` is accepted although neither the value nor the label needs it.
  expect(complete('ListItemCfg', { value: 1, label: 'one', more: true })).not.toBeNull();
});

// The first and fourth rows lack a property that an accepted configuration above has:
// `defaultTemplate` and `label`. The second adds only a binding to a configuration that is
// accepted without it.
test.each([
  ['TemplateCfg', {}],
  ['TemplateCfg', { defaultTemplate: 'a.B', bind: { width: { to: 'width', inside: {} } } }],
  ['DatePickerCfg', { calendarFirstDayOfWeek: 7 }],
  ['ListItemCfg', { value: 1 }],
  ['SplitterCfg', { macro1: 'a', macro2: 'b', width: 10 }],
])('%s rejects %o', (bean, json) => {
  // The elements are evaluated from left to right, so the validation has run before its errors are
  // taken.
  expect([complete(bean, json), takeErrors()]).toEqual([null, [expect.stringContaining(bean)]]);
});

test('widget settings that the application does not define have default values', () => {
  const { WidgetSettings } = vanto.widgets.environment;
  const defaults = {
    directOnBlurValidation: true,
    autoselect: false,
    middleAlignment: true,
    dialog: { movable: false },
  };
  expect(WidgetSettings.getWidgetSettings()).toEqual(defaults);
  vanto.core.AppEnvironment.updateEnvironment({ widgetSettings: { middleAlignment: false } });
  expect(WidgetSettings.getWidgetSettings()).toEqual({ ...defaults, middleAlignment: false });
});
