/*
 * Tests sections, the parts of a template that can be redrawn, bound to data and given event
 * callbacks on their own. The tests define a small template, show it, then click, change data
 * through `vanto.utils.Json` or call `$refresh`, and compare the page with what they expect.
 * Template scripts report back through a global `note` function that fills the shared `calls`
 * list, which is renewed before each test. Node identity is used in several places to tell a
 * section that was redrawn from one that was left alone. Contexts are disposed after each test, so
 * that bindings and page content do not reach the next one.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from './screen';

/**
 * Whatever the template scripts passed to `note` during the current test, in order of the calls.
 */
let calls: unknown[];

beforeAll(() => startFramework());
beforeEach(() => {
  calls = [];
  // `note` has to be global because the scripts are strings compiled by the framework and cannot
  // close over this module. A single argument is stored bare and several as an array, so
  // note('stop') gives 'stop' and note('b', 'click') gives ['b', 'click'].
  Object.assign(globalThis, { note: (...call: unknown[]) => calls.push(call.length > 1 ? call : call[0]) });
});
afterEach(() => {
  // The list is copied first, so the loop does not depend on how disposal changes the list of root
  // contexts.
  for (const context of [...vanto.templates.TemplateCtxtManager.getRootCtxts()]) context.$dispose();
  document.body.textContent = '';
});

test('an event reaches the callback of its element first, then those of the enclosing sections', async () => {
  defineTemplate(
    'page.Events',
    `{macro main()}{section { id: 'outer', macro: 'outer', on: { click: { fn: outerClick, scope: this, args: 'outer' } } }/}{/macro}
    {macro outer()}
      <a id="plain">a</a>
      <a {on click { fn: 'click', args: 'b' }/} {on change { fn: 'click', args: 'changed' }/} id="both" title="a > 'b'">b</a>
      <a {on click { fn: 'stop' }/} id="stopped">c</a>
      <form {on submit { fn: 'click', args: 'form' }/} id="form"></form>
    {/macro}`,
    '',
    `outerClick(event, name) { note(name, event.target.getAttribute('title')); },
    click(event, name) { this.kept = event; note(name, event.type); },
    stop() { note('stop'); return false; }`,
  );
  const { div, context } = await show('page.Events');
  const find = (id: string): HTMLElement => div.querySelector(`#${id}`) as HTMLElement;
  // This link has no callback of its own, so only the section's callback runs, and `event.target`
  // is still the link: its missing title gives ['outer', null].
  find('plain').click();
  find('both').click();
  // The section listens to clicks only, so this event adds one entry, ['changed', 'change'], and
  // none from `outerClick`.
  find('both').dispatchEvent(new Event('change', { bubbles: true }));
  // `stop` returns false, which keeps the click from the enclosing section; no 'outer' entry
  // follows 'stop' in the expected list.
  find('stopped').click();
  find('form').dispatchEvent(new Event('submit', { cancelable: true }));
  expect(calls).toEqual([
    ['outer', null],
    ['b', 'click'],
    ['outer', "a > 'b'"],
    ['changed', 'change'],
    'stop',
    ['form', 'submit'],
  ]);
  expect(
    find('both')
      .getAttributeNames()
      .filter((name) => name === 'vtdelegate'),
  ).toHaveLength(1);
  // The callback stored its event on the template script. After the dispatch the wrapper has lost
  // its target, so a script has to read what it needs while the callback runs.
  const { kept } = context._tpl as unknown as { kept: vanto.templates.DomEventWrapper };
  expect(kept.target).toBeNull();
  expect(takeErrors()).toEqual([]);
});

test('an event statement in a tag does not change where the tag ends', async () => {
  // Each statement ends in `/}` inside a tag that itself ends in `/>`, directly, after an
  // attribute, or after an attribute without value. Mistaking one end for the other would lose
  // attributes or nest the shapes.
  const tags = ['<rect {on click click/}/>', '<rect {on click click/} x="1"/>', '<rect {on click click/} hidden/>'];
  // An unquoted value may end in a slash, which belongs to the address and does not close the tag.
  // `${7}` stands in a single-quoted string, so it is the template that evaluates it, giving
  // '/trips/7/'.
  const link = '<a {on click click/} href=/trips/></a><a {on click click/} href=/trips/${7}/></a>';
  defineTemplate('page.Shapes', `{macro main()}<svg><g>${tags.join('')}${link}</g></svg>{/macro}`, '', 'click() {}');
  const { div } = await show('page.Shapes');
  // The delegate attribute has a generated value, so it is removed before the markup is compared.
  const markup = div.querySelector('g')?.innerHTML.replace(/ vtdelegate="\w+"/g, '');
  expect(markup).toBe(
    '<rect></rect><rect x="1"></rect><rect hidden=""></rect><a href="/trips/"></a><a href="/trips/7/"></a>',
  );
});

test('a section with an invalid id is left out, and the other sections keep their nesting', async () => {
  defineTemplate(
    'page.Refused',
    `{macro main()}{section { id: 'outer', macro: 'outer' }/}{/macro}
    {macro outer()}
      [{section { id: 'not valid', macro: 'inner' }/}]
      {section { id: 'same', macro: 'inner' }/}{section { id: 'same', macro: 'inner' }/}
      {section { macro: 'inner' }/}
    {/macro}
    {macro inner()}x{/macro}`,
  );
  const { div, context } = await show('page.Refused', { id: 'refused' });
  const outer = div.querySelector('#refused_outer') as HTMLElement;
  // The brackets around the refused section stay empty, while both sections named 'same' and the
  // one without id each contribute an 'x'.
  expect(outer.textContent?.replace(/\s/g, '')).toBe('[]xxx');
  expect(outer.children).toHaveLength(3);
  expect(takeErrors()).toEqual([
    "Error in template 'page.Refused': invalid section id 'not valid'.",
    "Error in template 'page.Refused': section uses already used id 'same'.",
  ]);
  const [first, second, anonymous] = outer.children;
  const [firstText, secondText, anonymousText] = [first.firstChild, second.firstChild, anonymous.firstChild];
  // With a duplicate id, the later section is the one that the id refers to: the first keeps its
  // text node and the second gets a new one.
  context.$refresh({ section: 'same' });
  // A section without id can still be refreshed, under a name made of `_gen_` and the id of its
  // element.
  context.$refresh({ section: `_gen_${anonymous.id}` });
  expect([first.firstChild === firstText, second.firstChild === secondText]).toEqual([false, true]);
  expect(anonymous.firstChild).not.toBe(anonymousText);
  expect(takeErrors()).toEqual([]);
});

test('without validation, numbers are written as text, and only sections with a faulty configuration are missing', async () => {
  const { JsonValidator } = vanto.core;
  // The switch is global to the framework. It is turned on again before the assertions, so that a
  // failing one does not leave validation off for the tests that follow.
  JsonValidator._options.checkEnabled = false;
  defineTemplate(
    'page.Unchecked',
    `{macro main()}
      {section { macro: 'text', id: 0, cssClass: 5, on: { click: null } }/}
      {section { macro: 'text', id: 'a', bindRefreshTo: {} }/}
      {section { macro: 'text', id: 'b', bind: { attributes: {} } }/}
      {section { macro: 'text', attributes: { classList: 'plain' } }/}
    {/macro}
    {macro text()}text{/macro}`,
  );
  const { div } = await show('page.Unchecked', { id: 'unchecked' });
  JsonValidator._options.checkEnabled = true;
  const [first, second, ...others] = div.querySelectorAll('span');
  // The number 0 counts as an id and 5 as a class name. The next span found is the one with class
  // 'plain', and `others` is empty, so sections 'a' and 'b' produced no element.
  expect([first.id, first.className, second.className, others]).toEqual(['unchecked_0', '5', 'plain', []]);
  expect(takeErrors()).toEqual([
    "Error in template 'page.Unchecked': invalid configuration for section id 'a'.",
    "Error in template 'page.Unchecked': invalid configuration for section id 'b'.",
  ]);
});

test('validation does not change how a section is rendered, even if its configuration is used a second time', async () => {
  defineTemplate(
    'page.Checked',
    `{macro main()}
      {section { macro: 'text', id: 0, cssClass: 5, attributes: { 'aria-label': 'a', disabled: true, maxlength: 5 } }/}
      {section { macro: 'text', id: 'b', attributes: { onclick: 'x', style: { color: 'red' } } }/}
      {section data.kept/}
    {/macro}
    {macro text()}text{/macro}`,
  );
  const { JsonValidator } = vanto.core;
  const draw = async (checkEnabled: boolean): Promise<string> => {
    JsonValidator._options.checkEnabled = checkEnabled;
    const look = { inside: { look: { title: 'c' } }, to: 'look' };
    // Built anew for each drawing, but used twice within it, by `show` and by `$refresh`. If
    // validation wrote defaults or conversions into this object, the second use would render
    // differently.
    const data = { kept: { macro: 'text', id: 'c', bind: { attributes: look } } };
    const { div, context } = await show('page.Checked', { id: 'checked', data });
    context.$refresh();
    const markup = [...div.querySelectorAll('span')].map(({ outerHTML }) => outerHTML.replace(/ vtdelegate="\w+"/, ''));
    context.$dispose();
    return markup.join('');
  };
  const unchecked = await draw(false);
  // The validated drawing comes last, which also leaves validation switched on for later tests.
  expect(await draw(true)).toBe(unchecked);
  expect(unchecked).toBe(
    '<span aria-label="a" disabled="true" maxlength="5" class="5" id="checked_0">text</span>' +
      '<span id="checked_b">text</span><span title="c" id="checked_c">text</span>',
  );
  // The template is rendered four times, so a message may be logged repeatedly; the sets compare
  // only which messages occur.
  expect(new Set(takeErrors())).toEqual(new Set(['Invalid attribute onclick.', 'Invalid attribute style.']));
});

test('refreshing a section without its own macro runs the enclosing macro, but updates only that section', async () => {
  defineTemplate(
    'page.Filtered',
    `{macro main()}
      \${note('main')}{section 'box'}<i>\${data.value}</i>{section { id: 'own', macro: 'own', bindRefreshTo: [{ inside: data }] }/}{/section}
    {/macro}
    {macro own()}<b>\${data.value}</b>{section { id: 'inner', bindRefreshTo: [{ inside: data.inner }] }}\${data.inner.value}{/section}{/macro}`,
  );
  const data = { value: 1, inner: { value: 'a' } };
  const { div, context } = await show('page.Filtered', { data });
  const box = div.querySelector('span') as HTMLElement;
  // A plain assignment notifies no binding, so the new value appears only through the explicit
  // refresh below.
  data.value = 2;
  context.$refresh({ filterSection: 'box' });
  // The box has no macro of its own, so `main` has to run again to produce its content, hence the
  // second 'main'. The text '22a' is the value in `i`, the value in `b` and the inner value.
  expect([box.isConnected, box.textContent, calls]).toEqual([true, '22a', ['main', 'main']]);
  data.value = 3;
  const wrapper = context.$getElementById('box');
  context.$refresh({ section: 'box' });
  // The wrapper obtained before the refresh has to remain the one for this id, so that a script
  // may hold on to it.
  expect(context.$getElementById('box')).toBe(wrapper);
  expect([box.isConnected, box.textContent, calls]).toEqual([true, '33a', ['main', 'main', 'main']]);
  const text = div.querySelector('b');
  vanto.utils.Json.setValue(data.inner, 'value', 'b');
  expect([box.textContent, div.querySelector('b')]).toEqual(['33b', text]);
  expect(takeErrors()).toEqual([]);

  // 'own' is on the page, but it is nested in 'box' and the filter does not find it. The steps
  // below check that this failure leaves the existing bindings working.
  context.$refresh({ filterSection: 'own' });
  expect(takeErrors()).toEqual([
    "Error while refreshing template 'page.Filtered': filter section 'own' was not found.",
  ]);
  vanto.utils.Json.setValue(data, 'value', 4);
  // Only 'own' is bound to the value: `i` keeps 3 and `b` becomes 4, giving '34b'.
  expect(box.textContent).toBe('34b');

  // Running another macro replaces the whole content of the template, so the box is gone and '4c'
  // is all that remains. The inner section, now created by this macro, has to follow its data as
  // before.
  context.$refresh({ macro: 'own' });
  vanto.utils.Json.setValue(data.inner, 'value', 'c');
  expect(div.textContent?.trim()).toBe('4c');
});

test('a section still follows its data after a failed refresh', async () => {
  defineTemplate(
    'page.Restored',
    `{macro main()}{section { id: 'value', macro: 'value', bindRefreshTo: [{ inside: data, to: 'value' }] }/}{/macro}
    {macro value()}\${data.value}{/macro}`,
  );
  const data = { value: 1 };
  const { div, context } = await show('page.Restored', { data });
  const { MarkupWriter } = vanto.templates;
  const { getSection } = MarkupWriter.prototype;
  // Makes the refresh fail midway. The original method is put back right after the expected
  // exception, because the refresh caused by the data change needs it.
  MarkupWriter.prototype.getSection = () => {
    throw new Error('no');
  };
  expect(() => context.$refresh({ section: 'value' })).toThrow('no');
  MarkupWriter.prototype.getSection = getSection;
  vanto.utils.Json.setValue(data, 'value', 2);
  // The text '2' shows that the section is still bound, and `isStopped` that the failed refresh
  // did not leave the refresh manager halted, which would hold back later updates.
  expect([div.textContent?.trim(), vanto.templates.RefreshManager.isStopped()]).toEqual(['2', false]);
  expect(takeErrors()).toEqual([]);
});

test('bound attributes of a section follow the data without a refresh of its content', async () => {
  defineTemplate(
    'page.Attributes',
    `{macro main()}{section { id: 'row', macro: 'row', bind: { attributes: { inside: data, to: 'attributes' } } }/}{/macro}
    {macro row()}<i></i>{/macro}`,
  );
  const data: { attributes: Record<string, unknown> } = {
    attributes: { classList: ['a', 'b'], title: 'one', tabindex: 0, dataset: { key: 'k' } },
  };
  const { div, context } = await show('page.Attributes', { data });
  const findRow = (): HTMLElement => div.querySelector('span') as HTMLElement;
  // The content node is remembered to prove that changing attributes updates the existing element
  // without running the macro again.
  const content = findRow().firstChild;
  const read = (): unknown[] =>
    ['class', 'title', 'tabindex', 'data-key', 'disabled', 'aria-busy'].map((name) => findRow().getAttribute(name));
  expect(read()).toEqual(['a b', 'one', '0', 'k', null, null]);
  const { Json } = vanto.utils;
  Json.setValue(data.attributes, 'title', 'two');
  Json.add(data.attributes.classList as string[], 'c');
  expect(read()).toEqual(['a b c', 'two', '0', 'k', null, null]);
  // The meaning of false depends on the attribute: the class list, `title` and `disabled` are
  // removed, whereas data and `aria-` attributes are written as the text 'false'. The earlier
  // `tabindex` of 0 is likewise a value and not an absence.
  const off = { classList: false, title: false, disabled: false, dataset: { key: false } };
  Json.setValue(data, 'attributes', { ...off, tabindex: 1, 'aria-busy': false });
  expect(read()).toEqual([null, null, '1', 'false', null, 'false']);
  expect(findRow().firstChild).toBe(content);
  // A full rendering has to give the same attributes as the step-by-step update above.
  context.$refresh();
  expect(read()).toEqual([null, null, '1', 'false', null, 'false']);
  expect(takeErrors()).toEqual([]);
});

test('a section keeps its `cssClass` when the class list in its attributes changes', async () => {
  defineTemplate(
    'page.Classes',
    `{macro main()}
      {section { macro: 'text', cssClass: 'own', attributes: { classList: ['a', 'b'] } }/}
      {section { macro: 'text', cssClass: 'own', bind: { attributes: { inside: data, to: 'attributes' } } }/}
    {/macro}
    {macro text()}text{/macro}`,
  );
  const data: { attributes?: { classList?: string[] } } = { attributes: { classList: ['a', 'b'] } };
  const { div } = await show('page.Classes', { data });
  const [fixed, bound] = div.querySelectorAll('span');
  expect([fixed.className, bound.className]).toEqual(['a b own', 'a b own']);
  // Each state replaces the previous one in the same element. Classes from the old list have to go
  // while 'own' stays, even when the list or the whole `attributes` record is missing.
  const seen = [{ classList: ['a'] }, {}, undefined, { classList: ['c'] }].map((attributes) => {
    vanto.utils.Json.setValue(data, 'attributes', attributes);
    return bound.className;
  });
  expect([seen, takeErrors()]).toEqual([['a own', 'own', 'own', 'c own'], []]);
});

test('a busy section still has its loading indicator after a refresh', async () => {
  defineTemplate(
    'page.Busy',
    `{macro main()}{section { id: 'all', macro: 'all' }/}{/macro}
    {macro all()}{section { id: 'busy', macro: 'busy', type: 'div', bindProcessingTo: { inside: data, to: 'busy' } }/}{/macro}
    {macro busy()}text{/macro}`,
  );
  const data: { busy?: boolean } = {};
  const { div, context } = await show('page.Busy', { data });
  // The indicators are direct children of the body, outside the section they cover, so redrawing
  // the section does not by itself remove or move them.
  const overlays = (): number => document.querySelectorAll('body > .xLDI').length;
  const { Json } = vanto.utils;
  Json.setValue(data, 'busy', true);
  expect(overlays()).toBe(1);
  // Refreshes the section itself, then the one around it, then the whole template. A count of 1
  // means that the indicator is neither lost nor doubled, and the bound flag has to survive as
  // well.
  for (const section of ['busy', 'all', undefined]) {
    context.$refresh({ section });
    expect([section, overlays(), data.busy]).toEqual([section, 1, true]);
  }
  Json.setValue(data, 'busy', false);
  expect(overlays()).toBe(0);

  const wrapper = context.$getElementById('busy');
  // The binding works in both directions: setting the indicator from a script writes true into
  // `data.busy`.
  wrapper?.setProcessingIndicator(true);
  expect([overlays(), data.busy]).toEqual([1, true]);
  // The template is disposed while still busy, so disposal itself has to take the indicator off
  // the body.
  Vanto.disposeTemplate(div);
  expect(overlays()).toBe(0);
  expect(takeErrors()).toEqual([]);
});

test('a script can insert sections next to others, and remove them', async () => {
  defineTemplate(
    'page.Growing',
    `{macro main()}<ul>{section { id: 'b', type: 'li', macro: 'item' }/}</ul>{/macro}
    {macro item()}<a {on click click/}>item</a>{/macro}`,
    '',
    `click() { note('clicked'); },
    add(position, id) { this.$getElementById('b').insertAdjacentSection(position, { id, type: 'li', macro: 'item' }); },
    remove(id) { this.$getElementById(id).remove(); }`,
  );
  const { div, context } = await show('page.Growing', { id: 'list' });
  const script = context._tpl as unknown as { add(position: string, id: string): void; remove(id: string): void };
  const ids = (): string[] => [...div.querySelectorAll('li')].map((item) => item.id);
  script.add('beforeBegin', 'a');
  script.add('afterEnd', 'c');
  // An unknown position logs an error and inserts nothing, so no 'list_d' appears among the ids.
  script.add('middle', 'd');
  expect(takeErrors()).toEqual([
    'Invalid position middle. Expected one of: beforeBegin, afterBegin, beforeEnd or afterEnd.',
  ]);
  expect(ids()).toEqual(['list_a', 'list_b', 'list_c']);
  // The first link belongs to the inserted section 'a', so this checks that event callbacks also
  // work in markup added later.
  div.querySelector('a')?.click();
  expect(calls).toEqual(['clicked']);
  script.remove('b');
  expect([ids(), context.$getElementById('b')]).toEqual([['list_a', 'list_c'], null]);
  // 'c' does not occur in the main macro, yet it is registered like the others and can be
  // refreshed on its own.
  context.$refresh({ section: 'c' });
  expect(takeErrors()).toEqual([]);
});

test('attributes and busy states that change while a section is rendered apply to its new element', async () => {
  defineTemplate(
    'page.Changing',
    `{macro main()}{section {
      id: 'row', type: 'div', macro: 'row',
      bind: { attributes: { inside: data, to: 'attributes' } },
      bindProcessingTo: { inside: data, to: 'busy' }
    }/}{/macro}
    {macro row()}text\${data.change()}{/macro}`,
  );
  // `change` does nothing at first, so the first display is an ordinary one. The replacement below
  // alters the data from within the `row` macro, in the middle of the refresh.
  const data = { attributes: { title: 'one' }, busy: false, change: () => '' };
  const { div, context } = await show('page.Changing', { id: 'changing', data });
  data.change = () => {
    vanto.utils.Json.setValue(data.attributes, 'title', 'two');
    vanto.utils.Json.setValue(data, 'busy', true);
    return '';
  };
  context.$refresh();
  // The class has to land on the element now in the page; a wrapper still tied to the replaced
  // element would leave `className` empty.
  context.$getElementById('row')?.classList.add('new');
  const { title, className } = div.querySelector('#changing_row') as HTMLElement;
  expect([title, className, document.querySelectorAll('body > .xLDI').length]).toEqual(['two', 'new', 1]);
  expect(takeErrors()).toEqual([]);
});

test('pointer, keyboard and form events reach their callbacks once', async () => {
  const kinds = ['tap', 'click', 'focus', 'input', 'keyup', 'paste', 'change', 'blur'];
  const statements = kinds.map((kind) => `{on ${kind} tell/}`).join(' ');
  defineTemplate(
    'page.Field',
    `{macro main()}<form {on submit send/}><input ${statements}/><button>Go</button></form>{/macro}`,
    '',
    'tell(event) { note(event.type); }, send(event) { note(event.type); event.preventDefault(); }',
  );
  const { div } = await show('page.Field');
  const field = div.querySelector('input') as HTMLElement;
  // The click gives the field 'focus', 'click' and 'tap'. The key then adds 'input' and 'keyup',
  // and leaving the changed field for the button adds 'change' and 'blur'.
  await userEvent.click(field);
  await userEvent.keyboard('a');
  // Pasting is simulated by a constructed event, which has to bubble like a real one.
  field.dispatchEvent(new ClipboardEvent('paste', { bubbles: true }));
  // The button submits the form, and `send` prevents the default action, as the browser would
  // otherwise navigate away from the test page.
  await userEvent.click(div.querySelector('button') as HTMLElement);
  // Both lists are sorted because the order of the events is not under test; a callback that ran
  // twice would still make the lists differ.
  expect([calls.sort(), takeErrors()]).toEqual([[...kinds, 'submit'].sort(), []]);
});
