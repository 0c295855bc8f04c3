/*
 * Tests the life of a template as a whole: loading, hooks, macros, libraries, refreshes, reloading
 * and disposal. Templates and their scripts are defined as strings, shown through `show`, and then
 * driven through their context or through data changes made with `vanto.utils.Json`. Hooks and
 * macros call a global `note` function, and the order of entries in `calls` is what several tests
 * compare. Logged messages count as results too: `takeErrors` hands over the errors so far, so its
 * calls have to follow the steps they check. Contexts that are still alive are disposed after each
 * test.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import { createBundle, serve } from '../core/bundles';
import { defineTemplate, type ShownTemplate, show, sourceOf, store } from './screen';

let calls: string[];

beforeAll(() => startFramework());
beforeEach(() => {
  calls = [];
  // Template scripts are compiled from strings and cannot see this module's variables, so they
  // reach `calls` through a global function.
  Object.assign(globalThis, { note: (call: string) => calls.push(call) });
});
afterEach(() => {
  for (const context of [...vanto.templates.TemplateCtxtManager.getRootCtxts()]) context.$dispose();
  document.body.textContent = '';
});

const hooks = ['$dataReady', '$beforeRefresh', '$displayReady', '$afterRefresh', '$viewReady'];
/**
 * Source text for a script in which every hook records its own name, as in `$dataReady() {
 * note('$dataReady'); }`.
 */
const notingHooks = hooks.map((hook) => `${hook}() { note('${hook}'); }`).join(',');

test('a template runs its hooks and its main macro in order, when it is first shown and at each refresh', async () => {
  // The variable exists only to call `note` each time the macro runs. `${0}` checks that zero is
  // printed and not treated as a missing value.
  defineTemplate(
    'page.Hello',
    `{macro main(name)}
      {var text = note('main')/}{if $width || $height}sized{/if}<p {id "greeting"/} {on click greet/}>\${name}, \${data.greeting}, \${0}</p>
    {/macro}`,
    '',
    `${notingHooks}, greet(event) { note(event.type + ' on ' + event.target.tagName); }`,
  );
  const { div, context } = await show('page.Hello', { id: 'hello', args: ['Ann'], data: { greeting: 'hi' } });
  expect(calls).toEqual(['$dataReady', '$beforeRefresh', 'main', '$displayReady', '$afterRefresh', '$viewReady']);
  const container = div.firstElementChild as HTMLElement;
  expect(container.className).toBe('xTplContent xPrintAdaptX xPrintAdaptY');
  expect(container.querySelector('#hello_greeting')?.textContent).toBe('Ann, hi, 0');

  // A refresh runs the macro and the hooks around it again, but not `$dataReady` and `$viewReady`,
  // which belong to the first display.
  calls = [];
  container.querySelector('p')?.click();
  context.$refresh();
  expect(calls).toEqual(['click on P', '$beforeRefresh', 'main', '$displayReady', '$afterRefresh']);
  expect(takeErrors()).toEqual([]);

  Vanto.disposeTemplate(div);
  expect(div.innerHTML).toBe('');
  // Refreshing a disposed context has to be harmless: it logs no error.
  context.$refresh();
  expect(takeErrors()).toEqual([]);
});

test('exceptions in macros and hooks are logged, and the rest of the template is shown', async () => {
  defineTemplate(
    'page.Faulty',
    `{macro main()}[{call broken()/}{call after()/}\${data.missing}]{/macro}
    {macro broken()}before \${data.missing.name} never{/macro}
    {macro after()}, after{/macro}`,
    '',
    "$dataReady() { throw new Error('no'); }, $displayReady() { throw new Error('no'); }",
  );
  const { div, context } = await show('page.Faulty', { data: {} });
  // What `broken` wrote before its exception is kept, its remainder is dropped, and the calling
  // macro continues with `after`. The missing value prints nothing, which gives '[before ,
  // after]'.
  expect(div.textContent?.trim()).toBe('[before , after]');
  expect(logged.filter(({ level }) => level === 'warn').map(({ message }) => message)).toEqual([
    'Template page.Faulty \nLine 2: expression is null or undefined.',
  ]);
  expect(takeErrors()).toEqual([
    'Error in template page.Faulty: an exception happened in $dataReady.',
    "Uncaught exception in macro 'broken', line 3",
    'Error in template page.Faulty: an exception happened in $displayReady.',
  ]);
  // An unknown section ends the refresh before any hook. An unknown macro does not:
  // `$displayReady` still runs and throws, which is why its error closes the list below.
  context.$refresh({ section: 'nowhere' });
  context.$refresh({ macro: 'nothing' });
  expect(takeErrors()).toEqual([
    "Error while refreshing template 'page.Faulty': output section 'nowhere' was not found.",
    "Missing macro 'nothing' in template 'page.Faulty'.",
    "Error while calling macro 'nothing' in template 'page.Faulty'.",
    'Error in template page.Faulty: an exception happened in $displayReady.',
  ]);
});

test('changing a value refreshes only the section that is bound to it', async () => {
  defineTemplate(
    'page.Form',
    `{macro main()}
      <input {id "name"/}>
      {foreach trip inArray data.trips}
        {section { id: 'trip' + trip_index, type: 'p', macro: { name: 'trip', args: [trip] }, bindRefreshTo: [{ inside: trip }] }/}
      {/foreach}
    {/macro}
    {macro trip(trip)}<b>\${trip.city}</b>{/macro}`,
  );
  // Each trip has a nested record, needed below to show that a binding to the trip also reacts to
  // changes deeper inside it.
  const trips = ['Oslo', 'Rome', 'Bern'].map((city) => ({ city, hotel: { stars: 3 } }));
  const { div } = await show('page.Form', { data: { trips } });
  const [first, second, third] = div.querySelectorAll('p');
  const [firstCity, secondCity] = div.querySelectorAll('b');
  // The input lies outside the trip sections, so it has to keep the focus when one of them is
  // redrawn.
  div.querySelector('input')?.focus();

  vanto.utils.Json.setValue(trips[1], 'city', 'Paris');
  expect([...div.querySelectorAll('p')]).toEqual([first, second, third]);
  expect([first.firstChild, second.textContent]).toEqual([firstCity, 'Paris']);
  expect(second.firstChild).not.toBe(secondCity);
  expect(document.activeElement).toBe(div.querySelector('input'));

  // A plain assignment notifies nobody, so 'Paris' stays on the page. The change to the nested
  // `stars` then redraws the section, which picks up 'Lima' on the way.
  trips[1].city = 'Lima';
  expect(second.textContent).toBe('Paris');
  vanto.utils.Json.setValue(trips[1].hotel, 'stars', 4);
  expect(second.textContent).toBe('Lima');
  expect(takeErrors()).toEqual([]);
});

test('the macros of a library write into the template that uses the library', async () => {
  // `content` is a macro of the library and not of the template using it, so the section names the
  // library as its scope with `this`. The ids it writes still get the prefix of the template, as
  // in 'boxed_label'.
  store({
    'page/Boxes.tml': `{Library { $classpath: 'page.Boxes', $macrolibs: { inner: 'page.Lines' } }}
      {macro box(label)}
        {section { id: 'box', macro: { name: 'content', args: [label], scope: this } }/}{call inner.line()/}
      {/macro}
      {macro content(label)}<i {id 'label'/} title="\${$getId('label')}">\${label}</i>{/macro}
    {/Library}`,
    'page/Lines.tml': `{Library { $classpath: 'page.Lines' }}{macro line()}<hr>\${null}{/macro}{/Library}`,
  });
  // 'again' repeats a library that is already loaded, which gives a warning. 'taken' collides with
  // a variable of the template, which gives an error, and the variable keeps its value 'mine'.
  const libraries = "$macrolibs: { boxes: 'page.Boxes', again: 'page.Boxes', taken: 'page.Lines' }";
  defineTemplate('page.Boxed', "{var taken = 'mine'/}{macro main()}{call boxes.box(taken)/}{/macro}", `, ${libraries}`);
  const { div, context } = await show('page.Boxed', { id: 'boxed' });
  expect(div.querySelector('#boxed_box #boxed_label[title=boxed_label]')?.textContent).toBe('mine');
  expect(div.querySelector('hr')).not.toBeNull();
  expect(logged.filter(({ level }) => level === 'warn').map(({ message }) => message)).toEqual([
    "Template error: library at classpath 'page.Boxes' has already been loaded.",
    'Template page.Lines \nLine 1: expression is null or undefined.',
  ]);
  const conflict = "can't load shared macro library 'taken'";
  expect(takeErrors()).toEqual([expect.stringContaining(conflict)]);
  // The refresh starts from the template, but has to find the macro in the library again and pass
  // it the same argument.
  context.$refresh({ section: 'box' });
  expect(div.querySelector('#boxed_label')?.textContent).toBe('mine');
  // The second display logs no error, so the conflict is reported only for the first one.
  await show('page.Boxed');
  expect(takeErrors()).toEqual([]);
});

test('the `$displayReady` hook of a template waits for an embedded template that is still loading', async () => {
  // The embedded template is delivered with a delay, so the outer one is rendered while its
  // content is still on the way.
  serve(
    'late',
    createBundle({ 'late/Inner.tpl': sourceOf('late.Inner', '{macro main()}${data.name}{/macro}') }),
    '&delay=50',
  );
  defineTemplate(
    'page.Outer',
    `{macro main()}
      {section { id: 'side', macro: 'side' }/}
      {section { id: 'place', macro: 'inner' }/}
    {/macro}
    {macro side()}side{/macro}
    {macro inner()}{@html:Template { classpath: 'late.Inner' }/}{/macro}`,
    ", $wlibs: { html: 'vanto.html.HtmlLibrary' }",
    notingHooks,
  );
  const { div, context } = await show('page.Outer', { data: { name: 'Ann' } });
  // The rest of the page does not wait: 'side' is visible, and the other hooks have run. Only
  // `$displayReady` is held back.
  expect([div.textContent?.trim(), calls]).toEqual([
    'side',
    ['$dataReady', '$beforeRefresh', '$afterRefresh', '$viewReady'],
  ]);
  expect(context.isReady()).toBe(false);
  await new Promise((resolve) => context.$onOnce({ Ready: resolve, scope: context }));
  expect(div.querySelector('[_template="late.Inner"]')?.textContent).toBe('Ann');
  expect(calls.slice(4)).toEqual(['$displayReady']);

  // The embedded template is loaded by now, so its content is there as soon as the call returns,
  // and `$displayReady` takes its usual place before `$afterRefresh`.
  context.$refresh({ section: 'place' });
  expect(div.querySelector('[_template="late.Inner"]')?.textContent).toBe('Ann');
  expect(calls.slice(5)).toEqual(['$beforeRefresh', '$displayReady', '$afterRefresh']);
  expect(takeErrors()).toEqual([]);
});

test('showing and disposing pages does not accumulate style elements, contexts or listeners', async () => {
  store({
    'page/RichStyle.tpl.css': `{CSSTemplate { $classpath: 'page.RichStyle' }}
      {macro main()}.rich { color: red; }{/macro}{/CSSTemplate}`,
  });
  defineTemplate(
    'page.Rich',
    `{macro main()}
      {section { id: 'list', type: 'ul', macro: 'list', bindRefreshTo: [{ inside: data, to: 'items' }], on: { click: 'count' } }/}
    {/macro}
    {macro list()}{foreach item inArray data.items}
      {section { type: 'li', macro: { name: 'item', args: [item] } }/}
    {/foreach}{/macro}
    {macro item(item)}<a {on click count/} {on submit count/}>\${item}</a>{/macro}`,
    ", $css: ['page.RichStyle']",
    'count() {}',
  );
  const data = { items: ['a', 'b'] };
  // One full visit to a page: show, change, dispose. The measurements come after the disposal, so
  // they reveal what a visit leaves behind.
  const count = async (): Promise<unknown[]> => {
    const { div } = await show('page.Rich', { data });
    // A copy with equal items is still a different list, so the bound section is redrawn.
    // Listeners left over from the replaced items would then show up in the counts.
    vanto.utils.Json.setValue(data, 'items', [...data.items]);
    const shown = div.querySelectorAll('li a').length;
    Vanto.disposeTemplate(div);
    div.remove();
    const { TemplateCtxtManager } = vanto.templates;
    return [
      shown,
      document.querySelectorAll('style[id^=xCss]').length,
      TemplateCtxtManager.getSize(),
      vanto.utils.Delegate.__delegateMapping?.size,
      Object.keys(data).filter((key) => key.includes('listener')),
      vanto.utils.VantoWindow._windowUsages,
    ];
  };
  const first = await count();
  // Nine more visits have to give exactly the same figures as the first; a leak of one entry per
  // visit would already show at the second.
  for (let page = 2; page <= 10; page++) expect(await count()).toEqual(first);
  // Two links shown, two style elements that stay in the page, no contexts, no delegates, no
  // listener keys and one remaining use of the window.
  expect(first).toEqual([2, 2, 0, 0, [], 1]);
  expect(takeErrors()).toEqual([]);
});

test('the persistent storage of a template is kept when the template is reloaded', async () => {
  defineTemplate('page.Kept', '{macro main()}one{/macro}');
  const data = {};
  const { div, context } = await show('page.Kept', { data });
  const storage = context.getPersistentStorage();
  await new Promise((resolve) => {
    const source = "{Template { $classpath: 'page.Kept' }}{macro main()}two{/macro}{/Template}";
    context.$reload(source, { fn: resolve, scope: Vanto });
  });
  expect(div.textContent?.trim()).toBe('two');
  const reloaded = vanto.templates.TemplateCtxtManager.getFromDom(div) as ShownTemplate['context'];
  // Reloading creates a new context but hands over the same storage object, so whatever a script
  // has put into it survives.
  expect(reloaded).not.toBe(context);
  expect(reloaded.getPersistentStorage()).toBe(storage);
  // The old context has been replaced, so reloading through it only logs an error.
  context.$reload();
  expect(takeErrors()).toEqual(['Could not reload template: page.Kept']);
});

test('`$beforeRefresh` and `$afterRefresh` receive a record even if the refresh has no parameters', async () => {
  // The hooks destructure their argument, which would throw if a refresh without parameters passed
  // undefined. With a record, `section` is merely undefined and 'all' is noted.
  const script = ['$beforeRefresh', '$afterRefresh'].map((hook) => `${hook}({ section }) { note(section ?? 'all'); }`);
  defineTemplate('page.Told', "{macro main()}{section 'box'}{/section}{/macro}", '', script.join());
  await show('page.Told');
  expect([calls, takeErrors()]).toEqual([['all', 'all'], []]);
});

test('a template that is disposed in its `$beforeRefresh` hook is not rendered', async () => {
  // `leave` is absent at first, so the first display goes through; only the later refresh disposes
  // the template from within the hook.
  defineTemplate('page.Leaving', '{macro main()}here{/macro}', '', '$beforeRefresh() { this.data.leave?.(); }');
  const data: { leave?(): void } = {};
  const { div, context } = await show('page.Leaving', { data });
  data.leave = () => Vanto.disposeTemplate(div);
  context.$refresh();
  // The delegate count of 0 shows that the abandoned refresh registered no event callbacks after
  // the disposal.
  expect([div.innerHTML, vanto.utils.Delegate.__delegateMapping?.size, takeErrors()]).toEqual(['', 0, []]);
});

test('ids are escaped, and automatic ids are written only in test mode', async () => {
  // The quote in the first id would end the attribute if it were written unescaped. The ids ending
  // in '+' ask for a number, so the same statement can be used twice.
  defineTemplate('page.Named', '{macro main()}<p {id data.id/}></p><i {id "row+"/}></i><i {id "row+"/}></i>{/macro}');
  const { div, context } = await show('page.Named', { id: 'named', data: { id: 'a" title="b' } });
  const ids = (): string[] => [...div.querySelectorAll('p, i')].map(({ id }) => id);
  expect(ids()).toEqual(['named_a" title="b', '', '']);
  Vanto.testMode = true;
  context.$refresh();
  // Switched off before the assertion, so that a failure does not leave test mode on for other
  // tests.
  Vanto.testMode = false;
  expect(ids().slice(1)).toEqual(['named_row_auto_1', 'named_row_auto_2']);
});

// Each row holds the description, the name of the template, its variables, its script and the text
// left on the page. The first row fails by an exception, the other two because a hook disposes the
// template during loading.
test.each([
  ['whose variable throws', 'Throwing', '{var name = data.nobody.name/}', '', '#TEMPLATE ERROR#'],
  ['that is disposed when its data is ready', 'Early', '', '$dataReady() { Vanto.disposeTemplate("frame"); }', ''],
  ['that is disposed before it is rendered', 'Late', '', '$beforeRefresh() { Vanto.disposeTemplate("frame"); }', ''],
])('loading a template %s calls back once, with a failure', async (_fault, name, variables, script, text) => {
  defineTemplate(`page.${name}`, `${variables}{macro main()}drawn{/macro}`, '', script);
  // The element needs a fixed id because the scripts in the table refer to it as "frame".
  document.body.innerHTML = '<div id="frame"></div>';
  const results: unknown[] = [];
  Vanto.loadTemplate({ classpath: `page.${name}`, div: 'frame', data: {} }, (result) => results.push(result));
  // Loading is asynchronous, so the result is polled for. A disposed template also has to report a
  // failure, as the caller would otherwise wait forever.
  await expect.poll(() => results).toEqual([{ success: false, tplCtxt: null }]);
  expect(document.body.textContent).toBe(text);
  // Only the row with a variable logs an error; disposal during loading is a failure for the
  // caller but not an error in the log.
  expect(takeErrors()).toEqual(variables ? [expect.stringContaining('initializing global variables')] : []);
});
