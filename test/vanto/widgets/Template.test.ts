/*
 * Checks the widget that embeds one template in another: rendering, waiting for a source that is
 * still loading, errors, controllers and reloading. Most tests define an inner template, wrap it
 * with `defineOuter`, show the outer one and compare the text of the page. The outer templates
 * report through the shared `steps` array when they are displayed, which shows whether they waited
 * for the inner one. Classpaths stay defined for the whole run, so each test uses names of its
 * own.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { addScript, load, startFramework, takeErrors } from '#test/framework';
import type { Callback } from '#types/definitions';
import { create, defineController, type Loose } from '../templates/controllers';
import { defineSlowTemplate, defineTemplate, loadTemplate, show } from '../templates/screen';

/**
 * Templates reach this very array through `window`, so it has to be emptied in place; assigning a
 * new array would separate the two.
 */
const steps: string[] = [];

beforeAll(async () => {
  await startFramework();
  await addScript('/source/css/vtdefskin.js');
  await load('vanto.templates.ModuleCtrl', 'vanto.templates.ModuleCtrlFactory');
  // The `$displayReady` hooks are given as source text and cannot see the variables of this
  // module, hence the global.
  Object.assign(window, { steps });
});
beforeEach(() => {
  steps.length = 0;
});

/**
 * Defines a template that embeds another one with a template widget. Its `$displayReady` hook adds the template's class
 * name to `steps`.
 */
function defineOuter(classpath: string, widget: string): void {
  // The word "after" follows the widget in the markup, so its presence in the page shows that the
  // widget did not disturb what comes behind it.
  defineTemplate(
    classpath,
    `{macro main()}{@vanto:Template ${widget} /}<i>after</i>{/macro}`,
    `, $wlibs: { vanto: 'vanto.widgets.VantoLib' }`,
    `$displayReady() { steps.push(this.$class); }`,
  );
}

test('a loaded template is rendered inside its widget, and its ids start with the id of the widget', async () => {
  defineTemplate('classic.Inner', '{macro main(word)}<b {id "x"/}>${word} ${data.name}</b>{/macro}');
  const widget = `{ id: 'w', defaultTemplate: 'classic.Inner', width: 200, data: data.person, args: ['Hi'] }`;
  defineOuter('classic.Outer', widget);
  // Because the inner template is loaded beforehand, the widget can render it at once, and no
  // loading indicator gets in the way of the expected text.
  await loadTemplate('classic.Inner');
  const { div, context } = await show('classic.Outer', { data: { person: { name: 'Ann' } } });
  const span = div.querySelector('span') as HTMLElement;
  expect([div.textContent, steps]).toEqual(['Hi Annafter', ['Outer']]);
  expect([span.className, span.style.cssText]).toEqual([
    'xWidget xOverflowXAuto xPrintAdaptX xPrintAdaptY',
    'width: 200px; margin: 0px;',
  ]);
  // The inner template writes only "x"; the prefix is the complete id of the widget in the outer
  // template, which keeps ids apart when a template is embedded several times.
  expect(span.querySelector('b')?.id).toBe(`${context.$getId('w')}_x`);
  expect(span.firstElementChild?.className).toContain('xTplContent');

  // A refresh of the outer template includes the inner one, so the separate refresh of the inner template is dropped.
  const inner = context.getBehaviorById('w')?.subTplCtxt;
  const refreshed = vi.fn();
  inner?.$on({ SectionRefreshed: refreshed, scope: {} });
  const { RefreshManager } = vanto.templates;
  // Both refreshes are requested while the manager is stopped, so they are handled together on
  // `resume`. Otherwise the inner one would run before the outer one was requested.
  RefreshManager.stop();
  inner?.$refresh();
  context.$refresh();
  RefreshManager.resume();
  expect([refreshed.mock.calls, div.textContent, takeErrors()]).toEqual([[], 'Hi Annafter', []]);
});

test('a widget shows a loading indicator until its template is loaded, and the outer template waits for it', async () => {
  defineSlowTemplate('Classic', '{macro main()}<input {id "field"/}/>here{/macro}');
  defineOuter('classic.Waiting', `{ id: 'w', defaultTemplate: 'late.Classic' }`);
  const { div, context } = await show('classic.Waiting');
  const indicator = div.querySelector('.xLDI') as HTMLElement;
  expect(getComputedStyle(indicator).backgroundImage).toContain('/css/vtdefskin/imgs/loading.gif');
  // The outer markup is already visible, but the empty `steps` shows that its `$displayReady` is
  // held back.
  expect([indicator.offsetHeight > 20, div.textContent, steps]).toEqual([true, 'after', []]);
  // The input does not exist yet. The path leads from the widget's id to an id inside its
  // template, and the request has to be remembered until that template is shown.
  context.$focus(['w', 'field']);
  await vi.waitUntil(() => context.isReady());
  expect([div.textContent, steps, div.querySelector('.xLDI')]).toEqual(['hereafter', ['Waiting'], null]);
  expect([document.activeElement, takeErrors()]).toEqual([div.querySelector('input'), []]);
});

test('if a template cannot be loaded or initialised, its widget shows an error, and the rest of the page is shown', async () => {
  defineOuter('classic.Missing', `{ defaultTemplate: 'nowhere.Template' }`);
  // `data` is an empty object here, so `data.none` is undefined and reading a property of it
  // throws. The source itself loads without trouble; only the initialisation fails.
  defineSlowTemplate('Unready', '{var x = data.none.none/}{macro main()}never{/macro}');
  defineOuter('classic.Failing', `{ defaultTemplate: 'late.Unready' }`);
  for (const name of ['Missing', 'Failing']) {
    const { div, context } = await show(`classic.${name}`, { data: {} });
    await vi.waitUntil(() => context.isReady());
    // `steps` keeps growing during the loop, so only its last entry belongs to the current
    // template. It also shows that the outer template becomes ready despite the error.
    expect([div.textContent, steps.at(-1)]).toEqual(['#ERROR WHILE LOADING TEMPLATE#after', name]);
    expect(takeErrors()).not.toEqual([]);
  }
  // The source of the faulty template has been loaded by now, so the error is shown immediately.
  const { div } = await show('classic.Failing', { data: {} });
  expect([div.textContent, takeErrors().length > 0]).toEqual(['#ERROR IN SUBTEMPLATE#after', true]);
});

test('a widget with an invalid controller configuration does not load its template', async () => {
  defineSlowTemplate('Unwanted', '{macro main()}never{/macro}');
  defineOuter('classic.Misled', `{ defaultTemplate: 'late.Unwanted', moduleCtrl: { classpath: 'no path' } }`);
  const { div } = await show('classic.Misled');
  expect(div.textContent).toMatch(/^#ERROR#Widget: vanto.widgets.TemplateTpl:classic.MisledLine: \d+after$/);
  // The undefined class reference shows that the source of the inner template was not loaded,
  // although the outer template was displayed.
  expect([steps, Vanto.getClassRef('late.Unwanted' as string)]).toEqual([['Misled'], undefined]);
  expect(takeErrors()).toEqual([expect.stringContaining('InitModuleCtrl'), expect.stringContaining('was not found')]);
});

test('a controller that was created for a template is disposed with it, unless `autoDispose` is false', async () => {
  // This counter is not reset within the test, so the expected numbers below add up over all the
  // pages shown.
  const disposed = vi.fn();
  const initCallbacks: (() => void)[] = [];
  defineController('Guest', {
    $destructor(this: Loose) {
      disposed();
      // Overriding the destructor replaces the inherited one, so the parent's has to be called
      // explicitly after counting.
      this.$ModuleCtrl.$destructor.call(this);
    },
    $prototype: {
      init(this: Loose, args: Loose, callback: Callback) {
        this._data = { name: 'guest' };
        // With `late`, the end of the initialisation is put aside for the test to trigger; without
        // it, the controller is ready before `init` returns.
        if (args?.late) initCallbacks.push(() => this.$callback(callback));
        else this.$callback(callback);
      },
    },
  });
  defineTemplate('classic.Named', '{macro main()}${data.name}{/macro}');
  const describe = (more: string): string =>
    `{ id: 'w', defaultTemplate: 'classic.Named', moduleCtrl: { classpath: 'sample.Guest', ${more} } }`;
  defineOuter('classic.Host', describe(''));
  defineOuter('classic.Keeper', describe('autoDispose: false'));
  defineOuter('classic.Slow', describe('initArgs: { late: true }'));
  await loadTemplate('classic.Named');

  // Disposing `Host` raises the count to 1. `Keeper` leaves its controller alone, so the count is
  // still 1 afterwards.
  for (const [name, count] of [
    ['Host', 1],
    ['Keeper', 1],
  ]) {
    const { div } = await show(`classic.${name}`);
    expect(div.textContent).toBe('guestafter');
    Vanto.disposeTemplate(div);
    expect(disposed).toHaveBeenCalledTimes(count as number);
  }
  const late = await show('classic.Slow');
  const gone = await show('classic.Slow');
  // This page goes away while its controller is still initialising; the other one stays.
  Vanto.disposeTemplate(gone.div);
  // Both controllers finish only now. The remaining page shows its text, the disposed one stays
  // empty, and its controller is disposed all the same, which brings the count from 1 to 2.
  for (const end of initCallbacks) end();
  expect([late.div.textContent, gone.div.textContent, disposed.mock.calls.length]).toEqual(['guestafter', '', 2]);
  expect(takeErrors()).toEqual([]);
});

test('a template is shown even if its controller gets ready while the outer template is being rendered', async () => {
  // The placeholder is replaced when the controller's `init` runs, so the call in the template
  // must come after the widget to reach the real callback.
  const data = { finishInit: (): unknown => null };
  defineController('Prompt', {
    $prototype: {
      init(this: Loose, _args: unknown, callback: Callback) {
        data.finishInit = () => this.$callback(callback);
      },
    },
  });
  defineTemplate('classic.Meanwhile', '{macro main()}shown{/macro}');
  // The expression behind the widget ends the controller's initialisation while the outer template
  // is still producing markup, at a moment when the widget's element is not yet in the page. The
  // backslash leaves the expression for the template engine instead of the string literal, and
  // `eat` keeps its result out of the text.
  defineTemplate(
    'classic.Hasty',
    `{macro main()}{@vanto:Template { defaultTemplate: 'classic.Meanwhile', moduleCtrl: { classpath: 'sample.Prompt' } } /}\${data.finishInit()|eat}{/macro}`,
    `, $wlibs: { vanto: 'vanto.widgets.VantoLib' }`,
  );
  await loadTemplate('classic.Meanwhile');
  const { div, context } = await show('classic.Hasty', { data });
  expect([div.textContent, context.isReady(), takeErrors()]).toEqual(['shown', true, []]);
});

// The two libraries name the template by different properties, hence the third column.
test.each([
  ['vanto', 'vanto.widgets.VantoLib', 'defaultTemplate'],
  ['html', 'vanto.html.HtmlLibrary', 'classpath'],
])(
  'a reloaded template replaces the old one in its %s widget, and the markup after it is kept',
  async (prefix, library, key) => {
    defineController('Steady', { $prototype: { getData: () => ({ name: 'one' }) } });
    const { moduleCtrl } = await create('sample.Steady');
    defineTemplate('classic.Renewed', '{macro main()}${data.name}{/macro}');
    defineTemplate(
      `${prefix}.Around`,
      `{macro main()}{@${prefix}:Template { id: 'w', ${key}: 'classic.Renewed', moduleCtrl: data.moduleCtrl } /}<i>after</i>{/macro}`,
      `, $wlibs: { ${prefix}: '${library}' }`,
    );
    await loadTemplate('classic.Renewed');
    const { div, context } = await show(`${prefix}.Around`, { data: { moduleCtrl } });
    const widget = context.getBehaviorById('w');
    const first = widget?.subTplCtxt;
    // The new source is passed as text and contains a fixed word instead of the controller's data,
    // so "two" can only come from the reloaded template. The promise resolves when the reload
    // calls back.
    await new Promise<void>((resolve) =>
      first?.$reload(`{Template { $classpath: 'classic.Renewed' }}{macro main()}two{/macro}{/Template}`, () =>
        resolve(),
      ),
    );
    // Reloading gives the widget a new context, so `first` must not be used as the current one
    // after this point.
    expect([div.textContent, widget?.subTplCtxt === first, takeErrors()]).toEqual(['twoafter', false, []]);
  },
);
