/*
 * Checks what the base page template does for the pages that extend it: it looks after a scroller
 * and runs timers that end with the page. A small template with its own hooks is defined once and
 * shown with a fresh controller in each test. The page's script and a fake scroller write to the
 * same steps array, so the tests can compare the order of their actions.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { takeErrors } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { defineTemplate, show } from '#test/vanto/templates/screen';

let main: ReturnType<typeof createMainController>;
/** A log of the calls to the scrollers and of the steps that the page's script records. */
let steps: string[];

beforeAll(async () => {
  await startMainController();
  // The hooks have names that the base template may use as well, so the tests show that both run.
  // What they do is decided by the data passed to show().
  const script = `
    $afterRefresh() { this.data.steps.push('own redraw'); },
    onModuleEvent({ name }) { this.data.onEvent?.(this, name); },
    getScrollAreaId() { return this.data.area; }`;
  const parent = ', $extends: "modules.kormex.templates.pages.Page"';
  defineTemplate('test.OwnPage', '{macro main()}<div id="list"></div>{/macro}', parent, script);
  // Loading is asynchronous, and the template can't be shown until it has finished.
  await new Promise((oncomplete) => Vanto.load({ templates: ['test.OwnPage'], oncomplete }));
});
beforeEach(() => {
  main = createMainController();
  steps = [];
  class Scroller {
    constructor(area: string) {
      steps.push(`made on ${area}`);
    }
    refresh = () => steps.push('measured');
    destroy = () => steps.push('ended');
  }
  // The scroller is looked up as a global, so the fake one has to be in place before a page is
  // shown.
  vi.stubGlobal('TouchScroller', Scroller);
});
afterEach(() => {
  vi.useRealTimers();
});

type OnEvent = (page: vanto.templates.Template, name: string) => void;

/**
 * Shows the page and waits until its scroller has been created, if it has a scroll area. Then switches to fake timers.
 */
async function showPage(area: string | null, onEvent?: OnEvent): Promise<vanto.templates.TemplateCtxt> {
  const { context } = await show('test.OwnPage', { data: { steps, area, onEvent }, moduleCtrl: main.wrapper as never });
  // A page with a scroll area logs its redraw and the new scroller, a page without one just the
  // redraw.
  await vi.waitFor(() => expect(steps).toHaveLength(area ? 2 : 1));
  vi.useFakeTimers();
  return context;
}

test('creates, measures and destroys the scroller of a page that has its own hooks', async () => {
  const context = await showPage('list');
  context.$refresh();
  main.wrapper.raiseEvent('refresh.Iscroller');
  main.wrapper.raiseEvent('update');
  context.$dispose();
  // The page's own redraw hook runs both times, and a single scroller serves the page until it is
  // disposed of.
  expect(steps).toEqual(['own redraw', 'made on list', 'own redraw', 'measured', 'measured', 'ended']);
});

test.each([
  ['list', ['ended', 'made on list']],
  [null, []],
])('after the application starts, the scroller is created again if there is one: %s', async (area, expected) => {
  const context = await showPage(area);
  // The array is emptied in place because the page holds a reference to it. A new array would no
  // longer receive the steps.
  steps.length = 0;
  kormex.appCtrl.forceIscrollCreation = true;
  main.wrapper.raiseEvent('refresh.Iscroller');
  vi.runAllTimers();
  // The flag is reset when the scroller is created again. Without a scroll area it stays set.
  expect([steps, kormex.appCtrl.forceIscrollCreation]).toEqual([expected, !area]);
  context.$dispose();
});

test('a page that is removed by its own event handler creates no further scroller', async () => {
  // The page disposes of itself while the event is still being handled, so the work that follows
  // the handler must notice this.
  const context = await showPage('list', () => context.$dispose());
  main.wrapper.raiseEvent('refresh.Iscroller');
  vi.runAllTimers();
  expect(steps.slice(2)).toEqual(['ended']);
});

test('timers end with their page, can be cancelled, and log their errors', async () => {
  let page = {} as vanto.templates.Template;
  // The event handler is the way to get hold of the template itself, which is why an event is
  // raised before the timers are started.
  const context = await showPage(null, (template) => {
    page = template;
  });
  main.wrapper.raiseEvent('update');
  page.$wait(10, () => steps.push('in time'));
  // $wait() returns a function that cancels the timer, and it is called at once here.
  page.$wait(10, () => steps.push('taken back'))();
  page.$wait(10, () => JSON.parse('{'));
  page.$wait(30, () => steps.push('too late'));
  // After 20 ms, the timers of 10 ms have run and the one of 30 ms is still waiting when the page
  // ends. The broken JSON accounts for the one logged error.
  vi.advanceTimersByTime(20);
  context.$dispose();
  page.$wait(10, () => steps.push('asked for too late'));
  vi.runAllTimers();
  expect([steps.slice(1), takeErrors().length]).toEqual([['in time'], 1]);
});
