/*
 * Checks keyboard handling in `vanto.templates.NavigationManager`: shortcuts of sections and of
 * the page, arrow keys in tables, and focusing the first element of a container. The tests send
 * real key presses to templates shown in a browser, then look at the callbacks that ran and at the
 * element that has the focus. Callbacks write to the shared array `pressed`, which is emptied
 * before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { load, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from './screen';

const pressed: string[] = [];

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.NavigationManager');
  // The template scripts use `pressed` as a global variable. They hold this very array, so it has
  // to be emptied in place and not replaced.
  Object.assign(window, { pressed });
});
beforeEach(() => {
  pressed.length = 0;
});

/**
 * The two callbacks differ in their result: `note` returns nothing, which ends the handling of the
 * key, while `pass` returns true, which lets the key go on to the shortcuts of the page.
 */
const note = 'note(text) { pressed.push(text); }, pass(text) { pressed.push(text); return true; }';
/**
 * Ids in the page may have a prefix that ends with an underscore, so the last part is the id
 * written in the template.
 */
const focused = (): string | undefined => (document.activeElement as HTMLElement)?.id.split('_').at(-1);

test('a key triggers the shortcut of the innermost section that handles it, or else that of the page', async () => {
  defineTemplate(
    'keys.Sections',
    `{macro main()}
      {section { id: 'outer', macro: 'outer', keyMap: [
        { key: 'A', callback: { fn: this.note, scope: this, args: 'outer a' } },
        { key: '*', ctrl: true, callback: { fn: this.note, scope: this, args: 'any' } }
      ] } /}
    {/macro}
    {macro outer()}
      {section { id: 'inner', macro: 'field', keyMap: [
        { key: 'A', callback: { fn: this.note, scope: this, args: 'inner a' } },
        { key: 66, callback: { fn: this.pass, scope: this, args: 'inner b' } },
        { key: 'C', event: 'keyup', callback: { fn: this.note, scope: this, args: 'c up' } },
        { key: 'D', callback: { fn: this.note, scope: this, args: 'd after c' } }
      ] } /}
    {/macro}
    {macro field()}<input {id 'field'/}/>{/macro}`,
    '',
    note,
  );
  const { div } = await show('keys.Sections');
  const { NavigationManager } = vanto.templates;
  // `void` drops the number that `push` returns, so these callbacks return nothing, as `note`
  // does.
  const global = ['B', 'D', 'K'].map((key) => ({ key, callback: () => void pressed.push(`page ${key}`) }));
  for (const entry of global) NavigationManager.addGlobalKeyMap(entry);
  const field = div.querySelector('input') as HTMLInputElement;
  field.focus();
  await userEvent.keyboard('abcdk{Control>}x{/Control}');
  // 'a' stops at the inner section, and 'b' runs both there and on the page. 'any' appears twice
  // because pressing Control itself matches the `*` entry, as does the 'x' after it.
  expect(pressed).toEqual(['inner a', 'inner b', 'page B', 'page D', 'page K', 'any', 'any']);
  // Keys handled on keydown are not typed into the field. 'c' is, as its entry asks for `keyup`.
  expect(field.value).toBe('c');

  pressed.length = 0;
  const modal = { key: 'M', modal: true, callback: () => void pressed.push('modal') };
  NavigationManager.addGlobalKeyMap(modal);
  // While this is on, shortcuts of the page without `modal: true` are ignored, so 'k' does nothing
  // and 'm' runs.
  NavigationManager.setModalBehaviour(true);
  await userEvent.keyboard('km');
  NavigationManager.setModalBehaviour(false);
  // An entry is removed by identity: another object with the same key matches nothing.
  expect(NavigationManager.removeGlobalKeyMap({ key: 'M', callback: Vanto.empty })).toBe(false);
  for (const entry of [...global, modal]) expect(NavigationManager.removeGlobalKeyMap(entry)).toBe(true);
  await userEvent.keyboard('km');
  expect([pressed, takeErrors()]).toEqual([['modal'], []]);
});

test('arrow keys move the focus between the cells of a table', async () => {
  const cell = (id: string, attributes = ''): string => `<td ${attributes}><input {id '${id}'/}/></td>`;
  // `b1` spans two rows and `a3` two columns. The cell with 'none' and the last cell have nothing
  // that the keys may focus: a disabled input and a negative `tabindex` do not count.
  defineTemplate(
    'keys.Table',
    `{macro main()}<a href="#" {id 'above'/}>above</a>{section { id: 'table', macro: 'table', tableNav: true } /}<button {id 'below'/}>below</button>{/macro}
    {macro table()}<table><tbody>
      <tr>${cell('a1')}${cell('b1', 'rowspan="2"')}${cell('c1')}</tr>
      <tr><td>none</td>${cell('c2')}</tr>
      <tr>${cell('a3', 'colspan="2"')}<td><input disabled/><i tabindex="-1">never</i></td></tr>
    </tbody></table>{section { id: 'free', macro: 'free', tableNav: false } /}{/macro}
    {macro free()}<input {id 'free'/}/>{/macro}`,
  );
  const { context } = await show('keys.Table');
  const path = async (start: string, ...directions: string[]): Promise<(string | undefined)[]> => {
    context.$focus(start);
    const visited: (string | undefined)[] = [];
    for (const direction of directions) {
      await userEvent.keyboard(`{Arrow${direction}}`);
      visited.push(focused());
    }
    return visited;
  };
  expect(await path('a1', 'Right', 'Right', 'Right', 'Down', 'Left')).toEqual(['b1', 'c1', 'c1', 'c2', 'b1']);
  // Below `a1` is the cell without a field, so the focus goes on to `c2`. From the top row, Up
  // leaves the table for the link before it, where arrow keys have no further effect.
  expect(await path('a1', 'Down', 'Up', 'Up', 'Up')).toEqual(['c2', 'c1', 'above', 'above']);
  expect(await path('b1', 'Down', 'Down')).toEqual(['a3', 'free']);
  // `tableNav: false` switches the arrow keys off for the inner section, although it lies within
  // one that has them on.
  expect(await path('free', 'Up', 'Down')).toEqual(['free', 'free']);
  expect(await path('c2', 'Down')).toEqual(['a3']);
});

test.each<[string, object, string]>([
  ['without a focus method is treated as an ordinary element', {}, 'field'],
  ['with a focus method focuses itself', { focus: () => true }, 'above'],
])('focusFirst lets a classic widget focus itself if it can: a widget %s', async (_title, widget, expected) => {
  document.body.innerHTML = '<a id="above" href="#">above</a><p><b id="widget"><input id="field"></b></p>';
  // The focus starts outside the paragraph. The `focus` method of the second widget does not move
  // it, so 'above' as the result shows that the field was not focused behind the widget's back.
  document.getElementById('above')?.focus();
  Object.assign(document.getElementById('widget') as HTMLElement, { __widget: widget });
  expect(vanto.templates.NavigationManager.focusFirst(document.querySelector('p'))).toBe(true);
  expect(focused()).toBe(expected);
});
