/*
 * Plays finger input against touch buttons, popups and the deprecated dialog, and checks their
 * class names, their text and the data bound to them. A test defines a template under a
 * `touching.` classpath, shows it, acts on it and disposes it before it ends. Callbacks inside the
 * templates report through `taps`, which the tests read back in order.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, type ShownTemplate, show } from '#test/vanto/templates/screen';
import { prepareScreen, touch } from '../fingers';

const withTouch = `, $wlibs: { touch: 'vanto.touch.widgets.TouchWidgetLib' }`;
const taps: string[] = [];
const wait = (time: number): Promise<unknown> => new Promise((resolve) => setTimeout(resolve, time));

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load('vanto.touch.widgets.TouchWidgetLib');
  // Template scripts cannot see the constants of this module, so `note` finds the array as a
  // property of the window.
  Object.assign(window, { taps });
});

beforeEach(() => {
  // Emptying the array in place keeps `window.taps` the same object; a new array would no longer
  // receive what the scripts push.
  taps.length = 0;
});

const middle = (element: Element): [number, number] => {
  const { x, y, width, height } = element.getBoundingClientRect();
  return [x + width / 2, y + height / 2];
};

test('a button looks pressed while it is touched, and a link also after the tap', async () => {
  defineTemplate(
    'touching.Buttons',
    `{macro main()}
      {@touch:Button { on: { tap: { fn: 'note', args: 'button' } } } }Button{/@touch:Button}
      {@touch:Button { isLink: true, delay: 1, on: { tap: { fn: 'note', args: 'link' } } } }Link{/@touch:Button}
      {@touch:Button { attributes: { disabled: 'disabled' }, on: { tap: { fn: 'note', args: 'disabled' } } } }Off{/@touch:Button}
      {@touch:Button {} /}
    {/macro}`,
    withTouch,
    'note(event, args) { taps.push(args); }',
  );
  const { div } = await show('touching.Buttons');
  // The last widget in the template is not used as a container, so it shows an error text instead
  // of a button.
  const [button, link, disabled] = div.querySelectorAll('.appButton, .appLink');
  const isPressed = (element: Element): boolean => element.classList.contains('touchLibButtonPressed');
  for (const element of [button, link, disabled]) {
    await touch('touchStart', middle(element));
    await wait(60);
    taps.push(String(isPressed(element)));
    await touch('touchEnd');
    // A round adds three entries: the look during the touch, the argument of the tap, and the look
    // afterwards. The remainder is 1 before the tap callback has run and 2 after it, for example
    // with 4 and then 5 entries in the second round.
    await vi.waitUntil(() => taps.length % 3 === 2);
    taps.push(String(isPressed(element)));
  }
  // Read this in groups of three. The disabled button does not look pressed, yet its tap callback
  // still runs.
  expect(taps).toEqual(['true', 'button', 'false', 'true', 'link', 'true', 'false', 'disabled', 'false']);
  expect(div.textContent).toContain('# Widget Error #');
  expect(takeErrors()).toEqual(['Widget Button can only be used as a container.']);
  Vanto.disposeTemplate(div);
});

/**
 * Shows a widget beside an anchor button, with a content section that refreshes when `data.count`
 * changes. `configuration` is pasted into the widget's settings as it stands, and may name `data`.
 * The caller has to dispose the returned template.
 */
async function showPopup(name: string, widget: string, configuration: string, data: object): Promise<ShownTemplate> {
  defineTemplate(
    `touching.${name}`,
    `{macro main()}
      <button {id 'anchor'/}>Anchor</button>
      {@touch:${widget} { contentMacro: 'content', ${configuration} } /}
    {/macro}
    {macro content()}
      {section { id: 'counter', macro: 'counter', bindRefreshTo: [{ inside: data, to: 'count' }] } /}
    {/macro}
    {macro counter()}Count \${data.count}{/macro}`,
    withTouch,
  );
  return show(`touching.${name}`, { data });
}

test('a popup is open while its bound value is true, follows its data, and sets the value to false when closed', async () => {
  const data = { isOpen: true, count: 1 };
  const binding = `{ visible: { inside: data, to: 'isOpen' } }`;
  const { div, context } = await showPopup('Popup', 'Popup', `referenceId: 'anchor', bind: ${binding}`, data);
  // The popup is looked up in the whole document, and again for each check, because closing takes
  // its element away.
  const popup = (): Element | null => document.querySelector('.touchLibPopup');
  expect(popup()?.textContent?.trim()).toBe('Count 1');
  vanto.utils.Json.setValue(data, 'count', 2);
  expect(popup()?.textContent?.trim()).toBe('Count 2');
  const anchor = (div.querySelector('button') as Element).getBoundingClientRect();
  // The left edge of the popup lies on the right edge of the anchor, rounded to a whole pixel.
  expect((popup() as Element).getBoundingClientRect()).toMatchObject({ x: Math.round(anchor.right) });

  // A tap away from the popup closes it. The bound value changes some time after the touch, so the
  // test waits for it.
  await touch('touchStart', [300, 600]);
  await touch('touchEnd');
  await vi.waitUntil(() => !data.isOpen);
  expect(popup()).toBeNull();
  vanto.utils.Json.setValue(data, 'isOpen', true);
  expect(popup()?.textContent?.trim()).toBe('Count 2');
  vanto.utils.Json.setValue(data, 'isOpen', false);
  expect(popup()).toBeNull();

  vanto.utils.Json.setValue(data, 'isOpen', true);
  // Refreshing the template while the popup is open must neither leave a second popup behind nor
  // write false into the bound value.
  context.$refresh();
  expect([document.querySelectorAll('.touchLibPopup').length, data.isOpen]).toEqual([1, true]);
  // The popup is still open here, so disposing the template has to remove it as well.
  Vanto.disposeTemplate(div);
  expect([popup(), takeErrors()]).toEqual([null, []]);
});

test('the deprecated dialog supports the binding `isVisible`, and a popup without a binding stays closed', async () => {
  const data = { isOpen: true, count: 1 };
  const shown = [
    await showPopup('Dialog', 'Dialog', `bind: { isVisible: { inside: data, to: 'isOpen' } }`, data),
    await showPopup('Unbound', 'Popup', '', data),
  ];
  // Both templates are on the page, but the one element found is the dialog, as the popup has no
  // bound value to open it.
  expect(document.querySelectorAll('.touchLibDialog, .touchLibPopup').length).toBe(1);
  expect(logged.filter(({ level }) => level === 'warn').map(({ message }) => message)).toEqual([
    'vanto.touch.widgets.Dialog has been deprecated, please use vanto.touch.widgets.Popup',
    'isVisible has been deprecated, please use visible instead',
    "The property 'visible' from Widget vanto.touch.widgets.Popup should be bound to a data model",
  ]);
  for (const { div } of shown) Vanto.disposeTemplate(div);
  expect(takeErrors()).toEqual([]);
});
