/*
 * Checks the behaviour that widgets inherit from their base classes: bindings in both directions,
 * attributes, tooltips, errors and the size of containers. Small sample classes stand on top of
 * the real base classes and are offered to templates through a library of their own. They report
 * to the shared `changes` mock, which is cleared before each test. `showWidget` wraps a piece of
 * markup in a new template, shows it and returns the page together with the widget whose id is
 * "w".
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { addScript, load, startFramework, takeErrors } from '#test/framework';
import type { Loose } from '../templates/controllers';
import { defineTemplate, type ShownTemplate, show } from '../templates/screen';

/**
 * The sample classes hold on to this function, so it is cleared between tests and not replaced.
 */
const changes = vi.fn();
let templates = 0;

beforeAll(async () => {
  await startFramework();
  await addScript('/source/css/vtdefskin.js');
  await load('vanto.widgets.container.Container', 'vanto.widgetLibs.WidgetLib');
  Vanto.classDefinition({
    $classpath: 'sample.Field',
    $extends: 'vanto.widgets.Widget',
    $prototype: {
      _cfgBean: 'vanto.widgets.CfgBeans.TextFieldCfg',
      _skinnableClass: 'TextInput',
      _widgetMarkup(this: Loose, writer: Loose) {
        writer.write(`<input value="${this._cfg.value}"/>`);
      },
      // Runs when bound data changes. The call is recorded first, then the inherited handler does
      // its part, and finally a new value is copied into the input, since the base class does not
      // know this element.
      _onBoundPropertyChange(this: Loose, name: string, value: unknown, oldValue: unknown) {
        changes(name, value);
        this.$Widget._onBoundPropertyChange.call(this, name, value, oldValue);
        if (name === 'value') this.getDom().firstElementChild.value = value;
      },
      _dom_onkeyup(this: Loose, event: Loose) {
        // Typing takes the way back: `setProperty` stores the text in the widget and passes it to
        // the bound data.
        this.setProperty('value', event.target.value);
      },
    },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Box',
    $extends: 'vanto.widgets.container.Container',
    $prototype: { _cfgBean: 'vanto.widgets.CfgBeans.DivCfg' },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Tip',
    $extends: 'vanto.widgets.Widget',
    $prototype: {
      _cfgBean: 'vanto.widgets.CfgBeans.TextCfg',
      associatedWidgetMouseOver: (widget: Loose) => changes('over', widget.$class),
      associatedWidgetMouseMove: () => {},
      associatedWidgetMouseOut: () => {},
    },
  } as Loose);
  // Replaces `_init` with a mere report, so the number of reports equals the number of
  // initialisations.
  Vanto.classDefinition({
    $classpath: 'sample.DirectTip',
    $extends: 'sample.Tip',
    $prototype: { _directInit: true, _init: () => changes('init') },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Lib',
    $extends: 'vanto.widgetLibs.WidgetLib',
    $singleton: true,
    $prototype: {
      widgets: { Field: 'sample.Field', Box: 'sample.Box', Tip: 'sample.Tip', DirectTip: 'sample.DirectTip' },
    },
  } as Loose);
});
beforeEach(() => {
  changes.mockClear();
});

interface ShownWidget extends ShownTemplate {
  span: HTMLElement;
  widget: Loose;
}

/** Shows a template with the given markup. In the result, `widget` is the widget with the id "w". */
async function showWidget(markup: string, data: object = {}): Promise<ShownWidget> {
  // The counter gives each page its own classpath, so a new definition does not meet an earlier
  // one.
  const classpath = `sample.Page${++templates}`;
  // The markup is inserted as text inside the macro, so it may also close `main` and open a
  // further macro, as long as it leaves the last one open.
  defineTemplate(classpath, `{macro main()}${markup}{/macro}`, `, $wlibs: { sample: 'sample.Lib' }`);
  const shown = await show(classpath, { data });
  return { ...shown, span: shown.div.querySelector('span') as HTMLElement, widget: shown.context.getBehaviorById('w') };
}

test('a widget follows its bound value, and user input changes the value', async () => {
  const letters = {
    toWidget: (text: string) => text.toUpperCase(),
    fromWidget: (text: string) => text.toLowerCase(),
  };
  const data = { name: 'Ann', off: false, letters, label: undefined };
  // The key has to exist for the type but not in the data. With nothing to read, the binding works
  // the other way round at the start: the label "Name" passes through `fromWidget` and arrives in
  // the data as "name".
  delete data.label;
  const { div, span, widget } = await showWidget(
    `{@sample:Field { id: 'w', tabIndex: 2, label: 'Name', bind: {
      value: { to: 'name', inside: data, transform: data.letters },
      label: { to: 'label', inside: data, transform: data.letters },
      disabled: { to: 'off', inside: data }
    } } /}`,
    data,
  );
  const input = span.querySelector('input') as HTMLInputElement;
  expect([input.value, data.label]).toEqual(['ANN', 'name']);
  // Drops what was reported while the page was being built.
  changes.mockClear();

  vanto.utils.Json.setValue(data, 'name', 'Bea');
  expect([input.value, widget.getProperty('value')]).toEqual(['BEA', 'BEA']);
  await userEvent.type(input, 'x');
  // The input held "BEA", so typing gives "BEAx", which `fromWidget` turns into "beax". The widget
  // is not notified of a change that it made itself, so "BEA" remains the only report.
  expect([data.name, changes.mock.calls]).toEqual(['beax', [['value', 'BEA']]]);

  vanto.utils.Json.setValue(data, 'off', true);
  // While disabled, the widget cannot be reached with the tab key, and the key typed next does not
  // get into the data. The original index of 2 returns when it is enabled again.
  expect(span.hasAttribute('tabindex')).toBe(false);
  await userEvent.type(input, 'y');
  expect(data.name).toBe('beax');
  vanto.utils.Json.setValue(data, 'off', false);
  expect(span.tabIndex).toBe(2);

  Vanto.disposeTemplate(div);
  changes.mockClear();
  vanto.utils.Json.setValue(data, 'name', 'Cid');
  // Once disposed, the widget no longer listens to the data, and its properties read as null.
  expect([changes.mock.calls, widget.setProperty('value', 'x'), widget.getProperty('value')]).toEqual([[], null, null]);
  expect(takeErrors()).toEqual([]);
});

test.each(['text', 'tooltip'])(
  'a widget is initialised only once, even if its bound %s changes before that',
  async (name) => {
    let count = 0;
    // The transformation returns a new text on each call, so whenever the binding is evaluated
    // again the value looks changed.
    const data = { source: 'a', createText: () => String(++count) };
    await showWidget(
      `{@sample:DirectTip { bind: { ${name}: { to: 'source', inside: data, transform: data.createText } } } /}`,
      data,
    );
    expect([changes.mock.calls, takeErrors()]).toEqual([[['init']], []]);
  },
);

test('changes made while refreshes are suspended reach the widget once, with the last value', async () => {
  const data = { name: 'Ann', tip: 'a' };
  const { span } = await showWidget(
    `{@sample:Field { id: 'w', bind: { value: { to: 'name', inside: data }, tooltip: { to: 'tip', inside: data } } } /}`,
    data,
  );
  const { RefreshManager } = vanto.templates;
  RefreshManager.stop();
  for (const name of ['Bea', 'Cid', 'Dan']) {
    vanto.utils.Json.setValue(data, 'name', name);
    vanto.utils.Json.setValue(data, 'tip', name);
  }
  expect(changes).not.toHaveBeenCalled();
  RefreshManager.resume();
  // Six changes lead to two reports, one for each property, in the order in which the properties
  // first changed.
  expect(changes.mock.calls).toEqual([
    ['value', 'Dan'],
    ['tooltip', 'Dan'],
  ]);
  expect([span.title, takeErrors()]).toEqual(['Dan', []]);
});

// Margins are given as top, right, bottom and left, and an "x" keeps the default of 1px: "2 x 3 x"
// becomes "2px 1px 3px". Three values are not enough, so "2 3 4" is ignored as a whole. A width of
// 0 is a real width and not a missing one.
test.each([
  ['', { margin: '1px' }],
  [`margins: '2 x 3 x', width: 0, verticalAlign: '10%'`, { margin: '2px 1px 3px', width: '0px', verticalAlign: '10%' }],
  [
    `margins: '2 3 4', block: true, printOptions: 'adaptX'`,
    { margin: '1px', className: 'xWidget xPrintAdaptX xBlock' },
  ],
  [`tabIndex: -1, tooltip: 'a"b', sclass: 'none'`, { tabIndex: -1, title: 'a"b' }],
])('the configuration { %s } sets the style and attributes of the element', async (properties, expected) => {
  const { span, widget } = await showWidget(`{@sample:Field { id: 'w', ${properties} } /}`);
  const { style, className, tabIndex, title } = span;
  const { margin, width, verticalAlign } = style;
  expect({ margin, width, verticalAlign, className, tabIndex, title }).toMatchObject(expected);
  // The skin has no class "none", so the last row falls back to "std" like the rows that name no
  // class, and this counts as no error.
  expect([widget.getProperty('sclass'), widget.getDom(), takeErrors()]).toEqual(['std', span, []]);
});

test('faults of a widget are logged, and the rest of the page is shown', async () => {
  const aligned = await showWidget(`{@sample:Field { id: 'a+b', verticalAlign: 'Top;' } /}`);
  // The id "a+b" is replaced by a generated one without an error; only the alignment is reported,
  // and it is left out of the style.
  expect([aligned.span.style.verticalAlign, aligned.span.id]).toEqual(['', expect.stringMatching(/^w\d+$/)]);
  expect(takeErrors()).toEqual([expect.stringMatching(/Line: \d+\nInvalid verticalAlign:'Top;'/)]);

  // An unknown property makes the configuration invalid. The widget then writes an error text in
  // place of its own markup and has no element, but the markup behind it still appears.
  const faulty = await showWidget(`{@sample:Field { id: 'w', colour: 'red' } /}<i>after</i>`);
  const classpath = faulty.context.tplClasspath;
  expect(faulty.div.textContent).toMatch(new RegExp(`^#ERROR#Widget: sample.FieldTpl:${classpath}Line: \\d+after$`));
  expect([takeErrors(), faulty.widget.getDom()]).toEqual([[expect.stringContaining('TextFieldCfg')], null]);

  const lost = await showWidget(`{@sample:Field { id: 'w', tooltipId: 'none' } /}`);
  // The element is removed without the widget's knowledge, so the search for it fails and is
  // logged after the error about the tooltip.
  lost.span.remove();
  expect(lost.widget.getDom()).toBeNull();
  expect(takeErrors()).toEqual([
    expect.stringContaining("Tooltip with id 'none', for widget Field"),
    expect.stringContaining('Following Field widget was not found'),
  ]);
});

test('a tooltip is notified when the pointer moves over its widget', async () => {
  // The tooltip stands behind the field in the markup, so it does not exist yet when the field is
  // written and has to be found later by its id.
  const { span } = await showWidget(`{@sample:Field { id: 'w', tooltipId: 'tip' } /}{@sample:Tip { id: 'tip' } /}`);
  await userEvent.hover(span);
  expect([changes.mock.calls[0], takeErrors()]).toEqual([['over', 'Field'], []]);
});

test('the size of a container stays within its limits', async () => {
  const data = { width: 50, height: 150 };
  // The markup closes `main` after the box and starts the macro `content`, whose end is added by
  // `showWidget`. The content is 150 pixels high, so the maximum of 100 applies.
  const { span, context } = await showWidget(
    `{@sample:Box { id: 'w', maxHeight: 100, minWidth: 40, maxWidth: 200, bind: { width: { to: 'width', inside: data } } }}
      {section { id: 'inner', type: 'div', macro: 'content' } /}
    {/@sample:Box}{/macro}{macro content()}<div style="height: \${data.height}px">content</div>`,
    data,
  );
  expect([span.offsetHeight, span.offsetWidth]).toEqual([100, 50]);
  // A width of 120 is within the limits, 500 is cut to the maximum of 200, and 10 is raised to the
  // minimum of 40.
  for (const [width, shown] of [
    [120, 120],
    [500, 200],
    [10, 40],
  ]) {
    vanto.utils.Json.setValue(data, 'width', width);
    expect(span.offsetWidth).toBe(shown);
  }
  // A plain assignment notifies nobody. Refreshing the section inside the box makes the box adapt
  // its height, and 30 is below the maximum, so it shrinks to its content.
  data.height = 30;
  context.$refresh({ section: 'inner' });
  expect([span.offsetHeight, takeErrors()]).toEqual([30, []]);
});
