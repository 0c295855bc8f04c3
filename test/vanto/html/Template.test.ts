import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { Callback } from '#types/definitions';
import { create, defineController, type Loose } from '../templates/controllers';
import { defineLate, defineTemplate, loadTemplate, show } from '../templates/screen';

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
const notingHooks = hooks.map((name) => `${name}() { steps.push(this.$class + '.${name}'); }`).join();

function defineOuter(classpath: string, widget: string, script?: string): void {
  defineTemplate(classpath, `{macro main()}{@html:Template ${widget} /}<i>after</i>{/macro}`, withHtml, script);
}

test('a loaded template stands inside the markup and is ready before the one around it', async () => {
  defineTemplate('loaded.Inner', '{macro main(word)}<b {id "x"/}>${word} ${data.name}</b>{/macro}', '', notingHooks);
  defineOuter(
    'loaded.Outer',
    `{ classpath: 'loaded.Inner', id: 'w', type: 'p', attributes: { title: 'a"b' }, data: data.person, args: ['Hi'] }`,
    notingHooks,
  );
  await loadTemplate('loaded.Inner');
  const { div, context } = await show('loaded.Outer', { data: { person: { name: 'Ann' } } });
  expect([div.textContent, takeErrors()]).toEqual(['Hi Annafter', []]);
  const element = div.querySelector('p') as HTMLElement;
  expect([element.id, element.title]).toEqual([context.$getId('w'), 'a"b']);
  expect(element.firstElementChild?.id).toBe(`${element.id}_x`);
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

test('a template that arrives late fills its element, and the one around it is ready after it', async () => {
  defineLate('Inner', `{macro main()}<input {id "field"/} value="${'${data.name}'}"/>{/macro}`);
  defineOuter('loaded.Waiting', `{ classpath: 'late.Inner', id: 'w' }`, notingHooks);
  const { div, context } = await show('loaded.Waiting', { data: { name: 'Ann' } });
  expect([div.textContent, steps]).toEqual(['after', expect.not.arrayContaining(['Waiting.$displayReady'])]);
  context.$focus(['w', 'field']);
  await vi.waitUntil(() => context.isReady());
  expect([div.querySelector('input')?.value, takeErrors()]).toEqual(['Ann', []]);
  expect(steps.at(-1)).toBe('Waiting.$displayReady');
  expect(document.activeElement).toBe(div.querySelector('input'));
});

test('a template that goes before its inner one is there leaves nothing behind', async () => {
  const disposed = vi.fn();
  let finishInit = (): void => {};
  defineController('Slow', {
    $destructor(this: Loose) {
      disposed();
      this.$ModuleCtrl.$destructor.call(this);
    },
    $prototype: {
      init(this: Loose, _args: unknown, callback: Callback) {
        finishInit = () => this.$callback(callback);
      },
    },
  });
  defineLate('Never', '{macro main()}never{/macro}');
  defineOuter('loaded.Left', `{ classpath: 'late.Never', moduleCtrl: { classpath: 'sample.Slow' } }`);
  const early = await show('loaded.Left');
  Vanto.disposeTemplate(early.div);
  await loadTemplate('late.Never');

  const later = await show('loaded.Left');
  Vanto.disposeTemplate(later.div);
  expect(disposed).not.toHaveBeenCalled();
  finishInit();
  expect(disposed).toHaveBeenCalledOnce();
  expect([early.div.textContent, later.div.textContent, takeErrors()]).toEqual(['', '', []]);
});

test('the module controller is that of the template around, a given one, or one made for the template', async () => {
  const disposed = vi.fn();
  defineController('Around', { $prototype: { getData: () => ({ name: 'around' }) } });
  defineController('Own', {
    $destructor(this: Loose) {
      disposed(this.getData());
      this.$ModuleCtrl.$destructor.call(this);
    },
    $prototype: { getData: () => ({ name: 'own' }) },
  });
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
  expect(disposed.mock.calls).toEqual([[{ name: 'own' }]]);
});

test('a widget that cannot show its template leaves a mark or nothing, and the page goes on', async () => {
  defineTemplate('loaded.Unready', '{var x = data.none.none/}{macro main()}never{/macro}');
  defineOuter('loaded.Missing', '');
  defineOuter('loaded.Misled', `{ classpath: 'loaded.Unready', moduleCtrl: 'none' }`);
  defineOuter('loaded.Failing', `{ classpath: 'loaded.Unready' }`);
  expect((await show('loaded.Missing')).div.textContent).toBe('after');
  expect(takeErrors()).toEqual([expect.stringContaining('classpath')]);
  expect((await show('loaded.Misled')).div.textContent).toBe('after');
  expect(takeErrors()).toEqual([expect.stringContaining('InitModuleCtrl')]);
  expect((await show('loaded.Failing', { data: {} })).div.textContent).toBe('#ERROR IN SUBTEMPLATE#after');
  expect(takeErrors()).not.toEqual([]);
});

test('without a class path nothing is waited for, also where configurations are not checked', async () => {
  const options = vanto.core.JsonValidator._options;
  options.checkEnabled = false;
  for (const [name, widget] of Object.entries({ A: '{}', B: "{ classpath: 'loaded.Inner', moduleCtrl: {} }" })) {
    defineOuter(`unchecked.${name}`, widget);
    const { div, context } = await show(`unchecked.${name}`);
    expect([div.textContent, context.isReady(), takeErrors()]).toEqual(['after', true, []]);
  }
  options.checkEnabled = true;
});

test('a template whose controller cannot be made does not take that of the template around', async () => {
  Vanto.classDefinition({ $classpath: 'sample.NoController' });
  defineTemplate('loaded.Orphan', '{macro main()}shown{/macro}');
  defineOuter('loaded.Guardian', `{ classpath: 'loaded.Orphan', moduleCtrl: { classpath: 'sample.NoController' } }`);
  expect((await show('loaded.Guardian')).div.textContent).toBe('#ERROR IN SUBTEMPLATE#after');
  expect(takeErrors()).toEqual([expect.stringContaining('sample.NoController')]);
});

test('a template is shown whose controller gets ready while the one around is still being written', async () => {
  const data = { finishInit: (): unknown => null };
  defineController('Prompt', {
    $prototype: {
      init(this: Loose, _args: unknown, callback: Callback) {
        data.finishInit = () => this.$callback(callback);
      },
    },
  });
  defineTemplate('loaded.Meanwhile', '{macro main()}shown{/macro}');
  defineTemplate(
    'loaded.Hasty',
    `{macro main()}{@html:Template { classpath: 'loaded.Meanwhile', moduleCtrl: { classpath: 'sample.Prompt' } } /}\${data.finishInit()|eat}{/macro}`,
    withHtml,
  );
  await loadTemplate('loaded.Meanwhile');
  const { div, context } = await show('loaded.Hasty', { data });
  expect([div.textContent, context.isReady(), takeErrors()]).toEqual(['shown', true, []]);
});

test('a template goes with its controller, and its widget later takes nothing of others with it', async () => {
  defineController('Brief');
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Brief');
  defineTemplate('loaded.Card', '{macro main()}card{/macro}');
  defineOuter('loaded.Holder', `{ classpath: 'loaded.Card', moduleCtrl: data.moduleCtrl }`);
  await loadTemplate('loaded.Card');
  const { div } = await show('loaded.Holder', { data: { moduleCtrl } });
  moduleCtrlPrivate.$dispose();
  expect(div.textContent).toBe('after');

  const { Delegate } = vanto.utils;
  const others = Array.from({ length: 50 }, () => Delegate.add(() => {}));
  Vanto.disposeTemplate(div);
  expect([others.filter((id) => !Delegate.__delegateMapping?.has(id)), takeErrors()]).toEqual([[], []]);
});
