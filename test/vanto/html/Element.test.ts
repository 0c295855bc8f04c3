/*
 * Renders small templates in the browser and checks what element widgets write, how they pass on
 * events and bound data, and what is reported when a widget is misused. The widgets come from a
 * sample library that is set up once and reaches the templates through their $wlibs setting.
 * Template scripts and tests share the array of steps through the window, and one spy notes the
 * calls for bound properties. Both are emptied before each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { load, startFramework, takeErrors } from '#test/framework';
import type { Loose } from '../templates/controllers';
import { defineTemplate, show } from '../templates/screen';

const steps: unknown[] = [];
const bound = vi.fn();

beforeAll(async () => {
  await startFramework();
  await load('vanto.html.Element', 'vanto.widgetLibs.WidgetLib');
  Vanto.classDefinition({
    $classpath: 'sample.Bound',
    $extends: 'vanto.html.Element',
    // The arguments are handed on to the base constructor unchanged. The same spy serves as onbind
    // and setWidgetProperty, so its list of calls shows the first values and the later changes in
    // their order: two arguments for a first value, three for a change.
    $constructor: function (this: Loose, ...args: unknown[]) {
      this.$Element.constructor.apply(this, args);
    },
    $prototype: { tagName: 'u', onbind: bound, setWidgetProperty: bound },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Broken',
    $constructor: () => {
      throw new Error('broken');
    },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Library',
    $extends: 'vanto.widgetLibs.WidgetLib',
    $singleton: true,
    $prototype: { widgets: { Element: 'vanto.html.Element', Bound: 'sample.Bound', Broken: 'sample.Broken' } },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Doubler',
    $prototype: { toWidget: (value: number) => value * 2 },
  } as Loose);
  Object.assign(window, { steps });
});
beforeEach(() => {
  // The array is emptied in place, because window.steps refers to this same object. A new array
  // would not receive what the template scripts push.
  steps.length = 0;
  bound.mockClear();
});

const withLibrary = `, $wlibs: { my: 'sample.Library' }`;

test('renders an element with its attributes, and keeps the markup after it outside', async () => {
  defineTemplate(
    'element.Tags',
    `{macro main()}
      {@my:Element { tagName: 'div', id: 'a', attributes: { title: '"', classList: ['x', 'y'] } } /}
      {@my:Element { tagName: 'input' } /}
      {@my:Element { tagName: 'p' } }inside{/@my:Element}
      {@my:Element {} /}
    {/macro}`,
    withLibrary,
  );
  const { div, context } = await show('element.Tags');
  // Four widgets are written, but the last one has no tag name. It must leave no element, so the
  // rest list is empty, and it accounts for the one error about tagName.
  const [first, second, third, ...others] = (div.firstElementChild as Element).children;
  expect([first.id, first.className, first.getAttribute('title'), first.innerHTML]).toEqual([
    context.$getId('a'),
    'x y',
    '"',
    '',
  ]);
  // The paragraph was given no id and gets a generated one, such as w1. Its text must be inside
  // the element, since it stands between the opening and the closing tag of the widget.
  expect([second.localName, third.outerHTML, others]).toEqual([
    'input',
    expect.stringMatching(/^<p id="w\d+">inside/),
    [],
  ]);
  expect(takeErrors()).toEqual([expect.stringContaining('tagName')]);
});

test('callbacks run in order until one returns false', async () => {
  defineTemplate(
    'element.Events',
    `{macro main()}{@my:Element {
      tagName: 'button',
      on: {
        click: { fn: 'note', args: 'single' },
        keydown: [{ fn: 'note', args: 'first' }, { fn: 'stop' }, { fn: 'note', args: 'never' }]
      }
    } }Press{/@my:Element}{/macro}`,
    withLibrary,
    `note(event, args) { steps.push([event.type, event.target.getProperty('nodeName'), args]); },
     stop() { return false; }`,
  );
  const { div } = await show('element.Events');
  await userEvent.click(div.querySelector('button') as Element);
  // The click has put the focus on the button, so the key press goes there too. Of its three
  // callbacks the first is noted, the second returns false, and the third must not run.
  await userEvent.keyboard('x');
  expect([steps, takeErrors()]).toEqual([
    [
      ['click', 'BUTTON', 'single'],
      ['keydown', 'BUTTON', 'first'],
    ],
    [],
  ]);
});

test('bound properties receive the transformed data after each change, until the widget is disposed', async () => {
  defineTemplate(
    'element.Bindings',
    `{macro main()}{@my:Bound { bind: {
      plain: { inside: data, to: 'count' },
      byClass: { inside: data, to: 'count', transform: 'sample.Doubler' },
      byRecord: { inside: data, to: 'count', transform: { toWidget: 'triple' } },
      wrong: { to: 'count' }
    } } /}{/macro}`,
    withLibrary,
    'triple(value) { return value * 3; }',
  );
  const data = { count: 1 };
  const { div } = await show('element.Bindings', { data });
  // The count of 1 arrives as 1 without a transformation, as 1 * 2 = 2 through the class and as 1
  // * 3 = 3 through the template's own method. The binding without 'inside' gives no call, only an
  // error.
  expect(bound.mock.calls).toEqual([
    ['plain', 1],
    ['byClass', 2],
    ['byRecord', 3],
  ]);
  expect(takeErrors()).toEqual([
    expect.stringMatching(/^Template: element\.Bindings, Line: \d+\nInvalid property 'wrong' in widget's 'bind' conf/),
  ]);
  bound.mockClear();
  vanto.utils.Json.setValue(data, 'count', 5);
  // Only the new value is transformed: 5 becomes 10 and 15, while the old value is passed as the
  // plain 1 in each call.
  expect(bound.mock.calls).toEqual([
    ['plain', 5, 1],
    ['byClass', 10, 1],
    ['byRecord', 15, 1],
  ]);
  Vanto.disposeTemplate(div);
  bound.mockClear();
  vanto.utils.Json.setValue(data, 'count', 6);
  // The data must hold nothing but its own key again. A listener left behind by the widget would
  // show up here as a further key or as a call of the spy.
  expect([bound.mock.calls, Object.keys(data), takeErrors()]).toEqual([[], ['count'], []]);
});

test('a widget that cannot be created is replaced by an error text with its name', async () => {
  defineTemplate(
    'element.Wrong',
    `{macro main()}{@my:Broken {} /} {@my:Broken {}}inside{/@my:Broken} after{/macro}`,
    withLibrary,
  );
  const { div } = await show('element.Wrong');
  // The container form is replaced as a whole: its content 'inside' is left out, and rendering
  // goes on with the text after the closing tag.
  expect(div.textContent).toBe('#Error in widget:Broken# #Error in widget:Broken# after');
  expect(takeErrors()).toEqual([
    expect.stringMatching(/^Template element\.Wrong, line \d+: .* widget Broken\. .* its writeMarkup method/),
    expect.stringMatching(/its writeMarkupBegin method/),
  ]);
});

test('generated widget ids are used again after their widget is disposed', () => {
  const context = { tplClasspath: 'a.B' } as vanto.templates.TemplateCtxt;
  const [first, second, third, fourth] = [1, 2, 3, 4].map((line) => new vanto.widgetLibs.BaseWidget({}, context, line));
  const id = first._createDynamicId();
  const released = second._createDynamicId();
  expect(third._createDynamicId()).not.toBe(released);
  second.$dispose();
  // The id of the disposed widget goes to the next one that asks, which is the fourth. The third
  // had asked earlier and so needed a new one.
  expect([fourth._createDynamicId(), id]).toEqual([released, expect.stringMatching(/^w\d+$/)]);
  second.$dispose();
  third.writeMarkup({} as never);
  // The values fill the placeholders from %2 on: 'one' goes to %2 and 'two' to %3.
  third.$logError('%2 of %3', ['one', 'two']);
  expect(takeErrors()).toEqual([
    'This widget was disposed twice.',
    'Template: a.B, Line: 3\nThis widget must be used as a container.',
    'one of two',
  ]);
  for (const widget of [first, third, fourth]) widget.$dispose();
});
