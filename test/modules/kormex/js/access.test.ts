/*
 * Checks in a real browser how elements with tap handlers work with keys, fingers, mouse and
 * focus. Each test renders its own small template through renderMarkup(), which records the tapped
 * names in a list, and then reads that list, the focused element and the attributes of the page.
 * Pop-ups and loaders are shown by changing their style, after which the test must wait for the
 * mutation observer. The templates are disposed after each test, while the main controller is
 * started once for all.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { defineTemplate, show } from '#test/vanto/templates/screen';
import { prepareScreen, touch } from '#test/vanto/touch/fingers';

beforeAll(async () => {
  await prepareScreen();
  await startMainController();
  createMainController();
});
afterEach(() => {
  // The loop runs over a copy, so disposing a context may change the original list without
  // skipping an entry.
  for (const context of [...vanto.templates.TemplateCtxtManager.getRootCtxts()]) context.$dispose();
  document.body.innerHTML = '';
});

const libraries = ', $macrolibs: { common: "modules.kormex.templates.lib.Common" }';
let templates = 0;

/**
 * Renders the markup, in which TAP(name) gives an element an ID and a tap handler. The returned `taps` collects the
 * names of the tapped elements.
 */
async function renderMarkup(markup: string) {
  const taps: string[] = [];
  // The counter gives each template a classpath of its own, so a new definition does not meet an
  // earlier one.
  const classpath = `test.Access${templates++}`;
  // TAP(pay) becomes id="pay" plus a call of the common macro, which passes "pay" to the handler.
  // The name therefore has to be unique in the markup.
  const bound = markup.replace(/TAP\((\w+)\)/g, 'id="$1" {call common.chooseTouchAction(data.note, this, "$1")/}');
  defineTemplate(classpath, `{macro main()}${bound}{/macro}`, libraries);
  const note = (_event: unknown, name: string): unknown => taps.push(name);
  return { taps, ...(await show(classpath, { data: { note } })) };
}

const find = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;
const focused = (): string | undefined => document.activeElement?.id;

/** Shows or hides an element through its style, as scripts do, and waits until the mutation observer has run. */
async function setDisplay(id: string, value: string): Promise<void> {
  find(id).style.display = value;
  await Promise.resolve();
}

// An element without a role becomes a button, a tab inside a tab bar, or a group if it contains
// other controls. Native buttons and links get no role, and a role in the markup is kept. The role
// "none" also keeps an element out of the tab order.
test.each<[markup: string, role: string | null, takesFocus: boolean]>([
  ['<div TAP(it)>Go</div>', 'button', true],
  ['<button TAP(it)>Go</button>', null, true],
  ['<a href="#a" TAP(it)>Go</a>', null, true],
  ['<div TAP(it) role="checkbox">Go</div>', 'checkbox', true],
  ['<div class="tab"><div TAP(it)>Go</div></div>', 'tab', true],
  ['<div TAP(it)><b TAP(inner)>Go</b></div>', 'group', true],
  ['<div TAP(it)><input></div>', 'group', true],
  ['<div class="popupMask" TAP(it)></div>', 'none', false],
  ['<div role="none" TAP(it)><button>Go</button></div>', 'none', false],
])('%s has the role %s', async (markup, role, takesFocus) => {
  await renderMarkup(markup);
  expect([find('it').getAttribute('role'), find('it').tabIndex === 0]).toEqual([role, takesFocus]);
});

test.each(['div', 'button', 'input readonly'])('<%s> raises one tap for a key, finger, mouse or click', async (tag) => {
  const { taps } = await renderMarkup(`<${tag} TAP(it)>Go there</${tag}>`);
  const { x, y } = find('it').getBoundingClientRect();
  const tapMethods = {
    scriptClick: () => find('it').click(),
    enter: () => userEvent.keyboard('{Enter}'),
    // Holds the key so that it repeats three times before it is released, which still has to count
    // as one tap.
    heldEnter: () => userEvent.keyboard('{Enter>3/}'),
    space: () => userEvent.keyboard(' '),
    mouse: () => userEvent.click(find('it')),
    async finger() {
      // The browser sends the click after the touch has ended. The listener is added before the
      // touch so that the click cannot be missed.
      const clicked = new Promise((resolve) => addEventListener('click', resolve, { once: true }));
      await touch('touchStart', [x + 5, y + 5]);
      await touch('touchEnd');
      await clicked;
      // Wait for the timer that ends this touch. Until then, any click would be taken for part of the touch.
      await new Promise((resolve) => setTimeout(resolve));
    },
  };
  find('it').focus();
  for (const [methodName, performTap] of Object.entries(tapMethods)) {
    await performTap();
    // splice(0) returns the taps and empties the list, so each way of tapping is counted
    // separately.
    expect(taps.splice(0), methodName).toEqual(['it']);
  }
});

test('typing into a field does not tap its row, and a click on a label counts as one tap', async () => {
  const { taps } = await renderMarkup(
    '<p TAP(row)><input id="name"><label id="label"><input type="checkbox">A</label></p>',
  );
  find('name').focus();
  // The space and Enter bubble from the field to the row, which has a tap handler. They must type
  // or do nothing there instead of tapping the row.
  await userEvent.keyboard('a b{Enter}');
  expect([(find('name') as HTMLInputElement).value, taps]).toEqual(['a b', []]);
  // For a click on a label, the browser sends a second click to the checkbox, and both bubble to
  // the row.
  find('label').click();
  expect(taps).toEqual(['row']);
});

test('keys do not reach an element below the loader', async () => {
  const { taps } = await renderMarkup(
    '<b TAP(pay)>Pay</b><div id="loader" style="position: fixed; z-index: 9">Wait</div>',
  );
  find('pay').focus();
  await userEvent.keyboard('{Enter}');
  expect(taps).toEqual([]);
  // The button has kept the focus all along, so the same key works as soon as the loader is gone.
  await setDisplay('loader', 'none');
  await userEvent.keyboard('{Enter}');
  expect(taps).toEqual(['pay']);
});

test('Enter in a text field taps the submit button once, but not in a text area or below the loader', async () => {
  const { taps } =
    await renderMarkup(`<p id="page"><input id="line"><textarea id="lines"></textarea><input id="box" type="checkbox">
    <button data-submit style="display: none" TAP(next)>Go on</button></p>
    <div id="loader" style="display: none; position: fixed; z-index: 9">Wait</div>`);
  const press = async (id: string, keys = '{Enter}'): Promise<string[]> => {
    find(id).focus();
    await userEvent.keyboard(keys);
    return taps.splice(0);
  };
  // The first call types a letter, which must not submit. The second holds Enter with repeats,
  // which must submit once even though the button itself is not displayed.
  expect([await press('line', 'a'), await press('line', '{Enter>3/}')]).toEqual([[], ['next']]);
  expect([await press('lines'), await press('box')]).toEqual([[], []]);
  // An Enter with the key code 229 completes a word in an input method, so it must not submit the form.
  find('line').dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229, bubbles: true }));
  await setDisplay('loader', '');
  expect(await press('line')).toEqual([]);
});

test.each(['<b TAP(second)>B</b>', '<select id="second"></select>'])(
  '%s keeps the focus when its template is refreshed',
  async (control) => {
    const { context } = await renderMarkup(`<b TAP(first)>A</b><p>${control}</p>`);
    const before = find('second');
    before.focus();
    context.$refresh();
    await Promise.resolve();
    // The old element is no longer in the page, so the refresh really replaced it, and the focus
    // has moved to the new element with the same ID.
    expect([before.isConnected, focused()]).toEqual([false, 'second']);
  },
);

test('pop-ups keep the focus inside while they are open, and return it when they close', async () => {
  const { taps } = await renderMarkup(`<b TAP(opener)>Open</b><div class="popupMask" data-dismiss TAP(mask)>.</div>
    <div id="popup" class="modal" style="display: none"><p class="header">Fare</p><b TAP(a)>A</b><b TAP(b)>B</b></div>
    <div id="alert" role="alertdialog" aria-modal="true" style="display: none"><b data-dismiss TAP(ok)>OK</b></div>`);
  const listInert = (): string[] => [...document.querySelectorAll('[inert]')].map(({ id }) => id);
  find('opener').focus();
  await setDisplay('popup', '');
  // The pop-up itself gets the focus and takes its name from its header. Everything outside
  // becomes inert except the mask, which has to stay usable for closing the pop-up.
  expect([focused(), find('popup').ariaLabel, listInert()]).toEqual(['popup', 'Fare', ['opener', 'alert']]);
  const stops = [];
  // Going back from the pop-up leads to its last element, and going forward from there leads to
  // the first one, so the focus wraps at both ends.
  for (const shift of [true, false, false, false, true]) {
    await userEvent.tab({ shift });
    stops.push(focused());
  }
  expect(stops).toEqual(['b', 'a', 'b', 'a', 'b']);

  await setDisplay('alert', '');
  expect([focused(), listInert()]).toEqual(['ok', ['opener', 'popup']]);
  const redrawn = find('popup').cloneNode(true) as HTMLElement;
  // Imitates a template that is drawn again while the alert is open: the new element lacks the
  // inert state, which must be restored without taking the focus from the alert.
  redrawn.inert = false;
  find('popup').replaceWith(redrawn);
  await Promise.resolve();
  expect([focused(), listInert()]).toEqual(['ok', ['opener', 'popup']]);
  // Escape taps the element marked with data-dismiss. The handler here merely records the name, so
  // the test has to hide the alert itself.
  await userEvent.keyboard('{Escape}');
  await setDisplay('alert', 'none');
  // The focus returns to the element that had it before the alert opened, although the pop-up has
  // been replaced since then.
  expect(focused()).toBe('b');
  await userEvent.keyboard('{Escape}');
  await setDisplay('popup', 'none');
  expect([focused(), listInert(), taps]).toEqual(['opener', [], ['ok', 'mask']]);
});

test('a page that opens below a message focuses its main field when the message is closed', async () => {
  await renderMarkup(`<b TAP(back)>Back</b><input id="field" data-autofocus>
    <div id="alert" role="alertdialog" aria-modal="true"><b data-dismiss TAP(ok)>OK</b></div>`);
  // The alert is visible from the start, so it takes the focus before the main field can. That
  // happens after rendering and has to be awaited.
  await vi.waitUntil(() => focused() === 'ok');
  await setDisplay('alert', 'none');
  expect(focused()).toBe('field');
});
