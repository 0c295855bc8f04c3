/*
 * Shows templates that contain other templates, and checks when each becomes ready and what stays
 * on the page if the inner one is late, removed early or impossible to show. Most tests define an
 * inner template, wrap it in an outer one that ends with the word 'after', and compare the text of
 * the page with the errors taken from the log. That final word proves that rendering went on
 * behind the widget. Template scripts note their hooks in an array that is shared through the
 * window.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { Callback } from '#types/definitions';
import { create, defineController, type Loose } from '../templates/controllers';
import { defineSlowTemplate, defineTemplate, loadTemplate, show } from '../templates/screen';

const steps: string[] = [];

beforeAll(async () => {
  await startFramework();
  await load('vanto.html.HtmlLibrary', 'vanto.templates.ModuleCtrl', 'vanto.templates.ModuleCtrlFactory');
  Object.assign(window, { steps });
});
beforeEach(() => {
  steps.length = 0;
});

const withHtml = `, $wlibs: { html: 'vanto.html.HtmlLibrary' }`;
const hooks = ['$dataReady', '$beforeRefresh', '$displayReady', '$afterRefresh', '$viewReady'];
/**
 * Builds the source of one script with a method for each hook. The name is put in now, but
 * this.$class is read when the hook runs, so the same script gives 'Outer.$dataReady' in one
 * template and 'Inner.$dataReady' in another. The comma that join() puts between the methods
 * separates them as object members.
 */
const notingHooks = hooks.map((name) => `${name}() { steps.push(this.$class + '.${name}'); }`).join();

function defineOuter(classpath: string, widget: string, script?: string): void {
  defineTemplate(classpath, `{macro main()}{@html:Template ${widget} /}<i>after</i>{/macro}`, withHtml, script);
}

test('an inner template whose class is loaded is rendered in place and is ready before the outer one', async () => {
  defineTemplate('loaded.Inner', '{macro main(word)}<b {id "x"/}>${word} ${data.name}</b>{/macro}', '', notingHooks);
  defineOuter(
    'loaded.Outer',
    `{ classpath: 'loaded.Inner', id: 'w', type: 'p', attributes: { title: 'a"b' }, data: data.person, args: ['Hi'] }`,
    notingHooks,
  );
  // The inner class has to be loaded beforehand. Otherwise its text would be missing when the
  // outer template is shown, as in the next test.
  await loadTemplate('loaded.Inner');
  const { div, context } = await show('loaded.Outer', { data: { person: { name: 'Ann' } } });
  expect([div.textContent, takeErrors()]).toEqual(['Hi Annafter', []]);
  const element = div.querySelector('p') as HTMLElement;
  expect([element.id, element.title]).toEqual([context.$getId('w'), 'a"b']);
  // Ids of the inner template are built on the id of the element around it, so the same 'x' can be
  // used in several inner templates without a clash.
  expect(element.firstElementChild?.id).toBe(`${element.id}_x`);
  // The inner hooks run between $beforeRefresh and $displayReady of the outer template, so code in
  // the outer $displayReady can count on a finished inner template. The inner one has no
  // $beforeRefresh when it is shown for the first time.
  expect(steps).toEqual([
    'Outer.$dataReady',
    'Outer.$beforeRefresh',
    'Inner.$dataReady',
    'Inner.$displayReady',
    'Inner.$afterRefresh',
    'Inner.$viewReady',
    'Outer.$displayReady',
    'Outer.$afterRefresh',
    'Outer.$viewReady',
  ]);
});

test('an inner template that is loaded later fills its element, and the outer one is ready after it', async () => {
  // The nested quotes keep the expression as text for the template; written directly, it would be
  // evaluated by this test. The widget is given no data of its own, so the value 'Ann' proves that
  // the inner template uses the data of the outer one.
  defineSlowTemplate('Inner', `{macro main()}<input {id "field"/} value="${'${data.name}'}"/>{/macro}`);
  defineOuter('loaded.Waiting', `{ classpath: 'late.Inner', id: 'w' }`, notingHooks);
  const { div, context } = await show('loaded.Waiting', { data: { name: 'Ann' } });
  expect([div.textContent, steps]).toEqual(['after', expect.not.arrayContaining(['Waiting.$displayReady'])]);
  // The field does not exist yet. The request for the focus must be kept and carried out once the
  // inner template has filled its element.
  context.$focus(['w', 'field']);
  await vi.waitUntil(() => context.isReady());
  expect([div.querySelector('input')?.value, takeErrors()]).toEqual(['Ann', []]);
  expect(steps.at(-1)).toBe('Waiting.$displayReady');
  expect(document.activeElement).toBe(div.querySelector('input'));
});

test('a template that is removed before its inner template is loaded leaves nothing behind', async () => {
  const disposed = vi.fn();
  let finishInit = (): void => {};
  defineController('Slow', {
    $destructor(this: Loose) {
      disposed();
      this.$ModuleCtrl.$destructor.call(this);
    },
    $prototype: {
      init(this: Loose, _args: unknown, callback: Callback) {
        // Keeps the answer of init back, so that the test decides when the controller is ready.
        finishInit = () => this.$callback(callback);
      },
    },
  });
  defineSlowTemplate('Never', '{macro main()}never{/macro}');
  defineOuter('loaded.Left', `{ classpath: 'late.Never', moduleCtrl: { classpath: 'sample.Slow' } }`);
  // The first removal comes while the template class is still being loaded. Loading it afterwards
  // must not write anything into the removed page.
  const early = await show('loaded.Left');
  Vanto.disposeTemplate(early.div);
  await loadTemplate('late.Never');

  // Now the class is loaded, and the removal comes while the controller is still waiting in its
  // init. It must not be disposed in that state, but exactly once as soon as init has answered.
  const later = await show('loaded.Left');
  Vanto.disposeTemplate(later.div);
  expect(disposed).not.toHaveBeenCalled();
  finishInit();
  expect(disposed).toHaveBeenCalledOnce();
  expect([early.div.textContent, later.div.textContent, takeErrors()]).toEqual(['', '', []]);
});

test('an inner template uses the module controller of the outer one, or gets its own', async () => {
  const disposed = vi.fn();
  defineController('Around', { $prototype: { getData: () => ({ name: 'around' }) } });
  defineController('Own', {
    $destructor(this: Loose) {
      disposed(this.getData());
      this.$ModuleCtrl.$destructor.call(this);
    },
    $prototype: { getData: () => ({ name: 'own' }) },
  });
  // Templates get the public interface of a controller, so the class path printed for sample.Own
  // is sample.IOwn.
  defineTemplate('loaded.Named', '{macro main()}${data.name} ${moduleCtrl.$classpath};{/macro}');
  defineTemplate(
    'loaded.Controllers',
    `{macro main()}
      {@html:Template { classpath: 'loaded.Named' } /}
      {@html:Template { classpath: 'loaded.Named', moduleCtrl: { classpath: 'sample.Own' } } /}
    {/macro}`,
    withHtml,
  );
  const { div } = await show('loaded.Controllers', { moduleCtrl: { classpath: 'sample.Around' } });
  expect([div.textContent?.trim().split(/;\s*/), takeErrors()]).toEqual([
    ['around sample.IAround', 'own sample.IOwn', ''],
    [],
  ]);
  Vanto.disposeTemplate(div);
  // Only the controller that was created for the inner template is noted here. The destructor of
  // the outer one records nothing, so this line tells nothing about it.
  expect(disposed.mock.calls).toEqual([[{ name: 'own' }]]);
});

test('if an inner template cannot be shown, the rest of the page is still rendered', async () => {
  // With an empty data object, data.none is undefined and reading a property of it throws, so this
  // template fails before its macro is run.
  defineTemplate('loaded.Unready', '{var x = data.none.none/}{macro main()}never{/macro}');
  defineOuter('loaded.Missing', '');
  defineOuter('loaded.Misled', `{ classpath: 'loaded.Unready', moduleCtrl: 'none' }`);
  defineOuter('loaded.Failing', `{ classpath: 'loaded.Unready' }`);
  expect((await show('loaded.Missing')).div.textContent).toBe('after');
  expect(takeErrors()).toEqual([expect.stringContaining('classpath')]);
  // A wrong configuration leaves the place of the widget empty, whereas a template that fails by
  // itself is replaced by an error text, as the last case shows.
  expect((await show('loaded.Misled')).div.textContent).toBe('after');
  expect(takeErrors()).toEqual([expect.stringContaining('InitModuleCtrl')]);
  expect((await show('loaded.Failing', { data: {} })).div.textContent).toBe('#ERROR IN SUBTEMPLATE#after');
  expect(takeErrors()).not.toEqual([]);
});

test('a missing class path does not delay the page, even if configurations are not checked', async () => {
  const options = vanto.core.JsonValidator._options;
  // The options belong to the validator that all tests share, so the check has to be switched on
  // again at the end. While it is off, neither the missing class path nor the empty controller
  // record may be reported or keep the page waiting. The second case names the template that the
  // first test has defined.
  options.checkEnabled = false;
  for (const [name, widget] of Object.entries({ A: '{}', B: "{ classpath: 'loaded.Inner', moduleCtrl: {} }" })) {
    defineOuter(`unchecked.${name}`, widget);
    const { div, context } = await show(`unchecked.${name}`);
    expect([div.textContent, context.isReady(), takeErrors()]).toEqual(['after', true, []]);
  }
  options.checkEnabled = true;
});

test('an inner template is not rendered if its controller cannot be created', async () => {
  // This class extends nothing, so it loads without trouble but cannot serve as a module
  // controller.
  Vanto.classDefinition({ $classpath: 'sample.NoController' });
  defineTemplate('loaded.Orphan', '{macro main()}shown{/macro}');
  defineOuter('loaded.Guardian', `{ classpath: 'loaded.Orphan', moduleCtrl: { classpath: 'sample.NoController' } }`);
  expect((await show('loaded.Guardian')).div.textContent).toBe('#ERROR IN SUBTEMPLATE#after');
  expect(takeErrors()).toEqual([expect.stringContaining('sample.NoController')]);
});

test('shows an inner template whose controller becomes ready while the outer one is still being rendered', async () => {
  const data = { finishInit: (): unknown => null };
  defineController('Prompt', {
    $prototype: {
      init(this: Loose, _args: unknown, callback: Callback) {
        data.finishInit = () => this.$callback(callback);
      },
    },
  });
  defineTemplate('loaded.Meanwhile', '{macro main()}shown{/macro}');
  // The expression behind the widget answers the controller's init in the middle of the outer
  // rendering. Its dollar sign is escaped to keep it for the template, and the eat modifier keeps
  // its result off the page, so the text is just 'shown'.
  defineTemplate(
    'loaded.Hasty',
    `{macro main()}{@html:Template { classpath: 'loaded.Meanwhile', moduleCtrl: { classpath: 'sample.Prompt' } } /}\${data.finishInit()|eat}{/macro}`,
    withHtml,
  );
  // With the class already loaded, the controller is the only thing the widget has to wait for.
  await loadTemplate('loaded.Meanwhile');
  const { div, context } = await show('loaded.Hasty', { data });
  expect([div.textContent, context.isReady(), takeErrors()]).toEqual(['shown', true, []]);
});

test('an inner template is removed with its controller, and disposing its widget later removes no other callbacks', async () => {
  defineController('Brief');
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Brief');
  defineTemplate('loaded.Card', '{macro main()}card{/macro}');
  defineOuter('loaded.Holder', `{ classpath: 'loaded.Card', moduleCtrl: data.moduleCtrl }`);
  await loadTemplate('loaded.Card');
  const { div } = await show('loaded.Holder', { data: { moduleCtrl } });
  // The controller goes first, while its widget is still on the page. The inner template must
  // vanish with it, and the outer one stays.
  moduleCtrlPrivate.$dispose();
  expect(div.textContent).toBe('after');

  const { Delegate } = vanto.utils;
  // These callbacks are added after those of the inner template were removed. If the widget kept
  // the old ids and some had been given out again, disposing it would remove callbacks of others.
  // Fifty new ones make such a clash likely to show.
  const others = Array.from({ length: 50 }, () => Delegate.add(() => {}));
  Vanto.disposeTemplate(div);
  expect([others.filter((id) => !Delegate.__delegateMapping?.has(id)), takeErrors()]).toEqual([[], []]);
});
