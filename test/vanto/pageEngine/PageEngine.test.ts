/*
 * Opens a small site in the browser, moves between its pages and checks the text shown, the
 * address, the history and the order of the events. Each test opens the site anew, and afterwards
 * the engine is disposed and the address put back. Steps are recorded by the shared site setup,
 * which can also hold page definitions back so that a test can act while a page is loading. Page
 * definitions outlive a test, so the tests that change one of the standard pages restore it at the
 * end.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { takeErrors } from '#test/framework';
import type { Loose } from '../templates/controllers';
import { defineTemplate } from '../templates/screen';
import {
  definePage,
  delayedPages,
  engine,
  getSiteText,
  mainModule,
  openSite,
  prepareSite,
  recordedSteps,
  releaseDefinitions,
} from './site';

/**
 * The address without its hash. Putting it back after each test keeps the page a test ended on
 * from being taken over by the next one.
 */
const start = location.pathname + location.search;

beforeAll(prepareSite);
beforeEach(() => {
  localStorage.clear();
  recordedSteps.length = 0;
});
afterEach(() => {
  engine.$dispose();
  window.history.replaceState(null, '', start);
});

/**
 * Resolves when the engine calls back. That does not happen for a page that was overtaken by
 * another navigation or could not be loaded, so tests of such cases call the engine directly
 * instead of waiting here.
 */
function navigate(pageId: string): Promise<unknown> {
  return new Promise((resolve) => engine.navigate({ pageId }, resolve));
}

/**
 * A spy that counts new history entries. `history.length` can't show their number, because the browser keeps at most 50
 * entries.
 */
const push = vi.spyOn(window.history, 'pushState');

function move(steps: number): Promise<unknown> {
  // The browser moves through its history asynchronously. The listener is added before the move is
  // asked for, so the event cannot be missed.
  const moved = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  window.history.go(steps);
  return moved;
}

/**
 * Gives the file names of the style sheets whose element ids start with xCss, in document order.
 * Other style sheets of the test page are left out.
 */
const listLinks = (): string[] =>
  [...document.querySelectorAll<HTMLLinkElement>('link[id^=xCss]')].map(({ href }) => href.split('/').pop() ?? '');

test('the first page is shown before the init callback of its module returns', async () => {
  await openSite();
  // The last entry quotes the text of the page at the moment when the callback returned, so the
  // first page was complete by then. There is no previous page yet, hence 'null > one'.
  expect(recordedSteps).toEqual([
    'init',
    'beforePageTransition null > one',
    'pageReady one',
    'contentChange ',
    'init goes on with "one: one of Ida"',
  ]);
  expect(engine.getData()).toMatchObject({
    appData: { menus: {} },
    pageData: { name: 'one' },
    pageInfo: { pageId: 'one', url: '#one', title: 'Page one', replace: true },
  });
  const [layout] = Vanto.rootTemplates as Loose[];
  // The layout gets the public interface of the common module, not the controller object itself.
  expect(layout.moduleCtrl.commonModules.main).toBe(mainModule.$publicInterface());

  recordedSteps.length = 0;
  await new Promise((resolve) => mainModule.pageEngine.navigate({ pageId: 'two' }, resolve));
  expect(recordedSteps).toEqual(['beforePageTransition one > two', 'pageReady two', 'contentChange ']);
  expect(getSiteText()).toBe('two: two of Ida');
  expect(takeErrors()).toEqual([]);
});

test.each([
  [{ containerId: undefined }, 'The configuration object of the application is not valid'],
  [
    { commonModules: { main: { classpath: 'sample.Missing', priority: 1 } } },
    'Unable to download Page Engine dependencies',
  ],
])('a site with %o does not start, and the error is reported', async (site, message) => {
  await expect(openSite(site)).rejects.toThrow(message);
  expect(takeErrors().join()).toContain(message);
});

test('a page that cannot be loaded is reported, and the next page can still be opened', async () => {
  await openSite();
  definePage('broken', { pageComposition: { template: 'sample.Missing', css: ['broken.css'] } });
  definePage('invalid', { pageComposition: { template: 5 } });
  const answered: string[] = [];
  // The third value is given where the logged message differs from the one in the event: the event
  // keeps the placeholder %1, while the log has the page id in it.
  for (const [pageId, message, logged] of [
    ['broken', 'Unable to download Page Engine dependencies'],
    ['nowhere', 'Unable to retrieve page %1', 'Unable to retrieve page nowhere'],
    ['invalid', 'The page definition does not match the bean vanto.pageEngine.CfgBeans.PageDefinition'],
  ]) {
    recordedSteps.length = 0;
    engine.navigate({ pageId }, () => answered.push(pageId));
    await vi.waitFor(() => expect(recordedSteps).toEqual([message]));
    expect(takeErrors().join()).toContain(logged ?? message);
    // The old page stays in place after each failure. The empty list of links also shows that the
    // style sheet of the broken page did not remain.
    expect([getSiteText(), engine.currentPageId, listLinks()]).toEqual(['one: one of Ida', 'one', []]);
  }
  // Only the page with an invalid definition gets its callback. The pages that could not be loaded
  // or found are reported by the event alone.
  expect(answered).toEqual(['invalid']);
  await navigate('two');
  expect(getSiteText()).toBe('two: two of Ida');
});

test('the latest navigation wins, even if the user goes back while a page is loading', async () => {
  await openSite();
  await navigate('two');
  push.mockClear();
  delayedPages.add('three');
  const abandoned = vi.fn();
  engine.navigate({ pageId: 'three' }, abandoned);
  // The user goes back while the definition of page three is held back. When it is released
  // afterwards, it must change neither the text nor the address.
  await move(-1);
  expect(getSiteText()).toBe('one: one of Ida');
  releaseDefinitions();
  expect([getSiteText(), engine.currentPageId, location.hash]).toEqual(['one: one of Ida', 'one', '#one']);

  delayedPages.add('two');
  recordedSteps.length = 0;
  await move(1);
  await move(-1);
  releaseDefinitions();
  expect([getSiteText(), location.hash]).toEqual(['one: one of Ida', '#one']);
  // The way forward to page two was given up before its definition came, and page one was still on
  // display. So there is no transition, only the report that page one is ready.
  expect(recordedSteps).toEqual(['pageReady one']);
  // Moves through the history must not add entries to it. The navigation to page three below adds
  // exactly one.
  expect(push).not.toHaveBeenCalled();
  await navigate('three');
  expect([getSiteText(), location.hash, push.mock.calls.length]).toEqual(['three: three of Ida', '#three', 1]);
  expect(abandoned).not.toHaveBeenCalled();
  expect(takeErrors()).toEqual([]);
});

test('the hashchange event of a page does not cancel the navigation to the next one', async () => {
  await openSite({ navigation: 'hash' });
  definePage('two', { url: 'two' });
  // Setting the hash makes the browser send a hashchange event later on. It can arrive while page
  // three is loading and must not be taken for a wish to return to page two.
  await navigate('two');
  delayedPages.add('three');
  engine.navigate({ pageId: 'three' });
  await vi.waitFor(() => expect(engine.getData().pageInfo).not.toHaveProperty('title'));
  releaseDefinitions();
  expect(getSiteText()).toBe('three: three of Ida');
  // Page two gets its usual definition back, because later tests use it.
  definePage('two');
});

test('a page requested while another one is being rendered is shown right after it', async () => {
  await openSite();
  recordedSteps.length = 0;
  // Asks for page three from within the event that announces page two, so the engine gets a new
  // request in the middle of a page change.
  const redirect = ({ to }: { to?: string }): void => {
    if (to === 'two') engine.navigate({ pageId: 'three' });
  };
  engine.$on({ beforePageTransition: redirect, scope: engine });
  await navigate('two');
  // Page three is already on display when the callback of page two has been answered. Page two is
  // still completed first, so both report that they are ready.
  expect([getSiteText(), location.hash, engine.currentPageId]).toEqual(['three: three of Ida', '#three', 'three']);
  expect(recordedSteps.filter((entry) => entry.startsWith('pageReady'))).toEqual(['pageReady two', 'pageReady three']);
});

test('of the pages requested while refreshes are suspended, only the latest is rendered', async () => {
  await openSite();
  recordedSteps.length = 0;
  const { RefreshManager } = vanto.templates;
  // While refreshes are stopped, both navigations can only be noted. Resuming renders page three
  // at once, and page two must leave neither an event nor a root template.
  RefreshManager.stop();
  for (const pageId of ['two', 'three']) engine.navigate({ pageId });
  RefreshManager.resume();
  expect([getSiteText(), location.hash]).toEqual(['three: three of Ida', '#three']);
  expect(recordedSteps.filter((entry) => entry.startsWith('pageReady'))).toEqual(['pageReady three']);
  expect(Vanto.rootTemplates).toHaveLength(1);
});

test('the current page is loaded again only if its definition has changed', async () => {
  await openSite();
  recordedSteps.length = 0;
  const request = { pageId: 'one', url: '#one', replace: true };
  const answered = vi.fn();
  engine.navigate(request, answered);
  // The page is already shown and its definition is unchanged, so the callback comes before
  // navigate returns and no step is recorded. Still, pageInfo now describes the new request.
  expect([answered.mock.calls.length, engine.getData().pageInfo, recordedSteps]).toEqual([1, request, []]);

  push.mockClear();
  definePage('one', { pageComposition: { pageData: { name: 'new' } } });
  const provider = engine.getPageProvider() as unknown as vanto.core.JsObject;
  // The event is raised for both pages, but only the one for the current page leads to a
  // transition. The page is replaced without a new history entry.
  for (const pageId of ['two', 'one']) provider.$raiseEvent({ name: 'pageDefinitionChange', pageId });
  expect(recordedSteps).toEqual(['beforePageTransition one > one', 'pageReady one', 'contentChange ']);
  expect([getSiteText(), push.mock.calls.length]).toEqual(['new: one of Ida', 0]);
  definePage('one');
});

test('placeholders show texts and templates, and their lazy content after the page is ready', async () => {
  await openSite({ contentProcessors: { loud: 'sample.Loud' } });
  const lazy = { width: 10, color: 'red' };
  const entry = { template: 'sample.Page', module: 'common:main', args: [1], contentId: 'texts' };
  definePage('rich', {
    contents: {
      menus: { main: { entries: 3 } },
      placeholderContents: {
        texts: [{ value: 'a' }, { value: 'b', contentType: 'loud' }, { value: 'c', contentType: 'unknown' }],
        text: { value: 'd' },
      },
    },
    pageComposition: {
      css: ['rich.css'],
      placeholders: {
        main: { template: 'sample.Page', module: 'common:main', args: ['late'], lazy },
        top: ['<b>', { contentId: 'texts' }, { contentId: 'text', lazy }, {}],
        box: entry,
      },
    },
  });
  const seen: unknown[] = [];
  // Notes the text of the page and the contents of 'top' at both events, which gives four entries:
  // two from before the lazy content arrives and two from after it.
  const recordContent = (): unknown => seen.push(getSiteText(), engine.getContent('top'));
  engine.$on({ pageReady: recordContent, contentChange: recordContent, scope: engine });
  await navigate('rich');
  // Stands in for the lazy text until it is there. The width and the colour come from the lazy
  // record, and the height that it lacks becomes null.
  const box = { loading: true, width: 10, height: null, color: 'red', innerHTML: null };
  // 'b' is changed by the processor for its content type, while 'c' has a type without a processor
  // and stays as it is. The empty entry at the end of 'top' adds nothing.
  expect(seen).toEqual(['rich: ', ['<b>', 'a', 'B!', 'c', box], 'rich: late of Ida', ['<b>', 'a', 'B!', 'c', 'd']]);
  expect(recordedSteps.at(-1)).toBe('contentChange main,top');
  // The content is asked for twice, because the texts are added to the arguments of the entry.
  // Doing so on the definition itself would make the list grow with each call.
  for (let time = 0; time < 2; time++) {
    const [content] = engine.getContent('box') as Loose[];
    expect(content).toMatchObject({ classpath: 'sample.Page', args: [1, { contents: ['a', 'B!', 'c'] }] });
    expect(content.moduleCtrl.getData()).toEqual({ owner: 'Ida' });
  }
  expect(mainModule.pageEngine.isModuleInPage(mainModule)).toBe(true);
  expect(engine.getContent('unknown')).toEqual([]);
  expect(engine.getData().appData.menus).toMatchObject({ main: { entries: 3 } });
  expect(listLinks()).toEqual(['rich.css']);
  await navigate('one');
  // The style sheet goes away together with the page that asked for it.
  expect(listLinks()).toEqual([]);
});

test('animated page changes alternate between two elements', async () => {
  await openSite({ animations: true });
  const first = document.getElementById('site') as HTMLElement;
  const second = first.nextElementSibling as HTMLElement;
  const { top, width } = first.getBoundingClientRect();
  const texts = (): (string | null)[] => [first.textContent, second.textContent];
  definePage('there', { animation: { animateIn: 'slide left' } });
  definePage('back', { animation: { animateIn: 'fade reverse' } });

  // This call is not awaited, so the check below sees the moment in which both elements have
  // content. Once the animation is over, the old element is empty.
  const there = navigate('there');
  expect(texts()).toEqual(['one: one of Ida', 'there: there of Ida']);
  await there;
  expect(texts()).toEqual(['', 'there: there of Ida']);
  expect(second.getBoundingClientRect()).toMatchObject({ top, width });
  await navigate('two');
  // Page two has no animation. It is shown in the element in use, and the elements do not change
  // roles.
  expect(texts()).toEqual(['', 'two: two of Ida']);
  await navigate('back');
  expect(texts()).toEqual(['back: back of Ida', '']);
  // Without this option, checkVisibility ignores the visibility style and would return true for an
  // element hidden that way.
  expect(first.checkVisibility({ visibilityProperty: true })).toBe(true);

  await navigate('there');
  // The engine is disposed while the second element holds the page. The added element has to go,
  // and the original one must be visible again for a site without animations.
  engine.$dispose();
  expect(second.isConnected).toBe(false);
  await openSite();
  expect(first.checkVisibility({ visibilityProperty: true })).toBe(true);
});

test('an animated page can set the focus when it is rendered, and the previous page is removed', async () => {
  await openSite({ animations: true });
  defineTemplate(
    'sample.Form',
    '{macro main()}<input id="field">{/macro}',
    '',
    "$viewReady() { document.getElementById('field').focus(); }",
  );
  const placeholders = { main: { template: 'sample.Form' } };
  definePage('form', { animation: { animateIn: 'fade' }, pageComposition: { placeholders } });
  // The focus is checked right after the call, while the animation is still to come. A hidden
  // element cannot take the focus, so the new page has to be visible when its $viewReady runs.
  void navigate('form');
  expect(document.activeElement?.id).toBe('field');
  await navigate('two');
  expect(Vanto.rootTemplates).toHaveLength(1);
});

test('repeated page changes leave no objects or elements behind', async () => {
  await openSite();
  const visitAllPages = async (): Promise<number[]> => {
    for (const pageId of ['two', 'three', 'one']) await navigate(pageId);
    // Counts the objects of the framework that are not disposed yet and all elements of the
    // document. A leak in either would raise its number with every round.
    return [Object.keys(Vanto.__undisposedObjects).length, document.querySelectorAll('*').length];
  };
  // The first round sets the standard, so whatever is created once and kept does not count as a
  // leak.
  const counts = await visitAllPages();
  for (let time = 0; time < 10; time++) expect(await visitAllPages()).toEqual(counts);
});

test('disposing the engine removes its pages, style sheets and contents', async () => {
  const count = (): unknown[] => [
    Vanto.rootTemplates?.length,
    listLinks(),
    getSiteText(),
    vanto.embed.PlaceholderManager.getContent('main').length,
  ];
  await openSite({ css: ['site.css'] });
  definePage('styled', { pageComposition: { css: ['page.css'] } });
  await navigate('styled');
  // The style sheets of the site come before those of the page.
  expect(count()).toEqual([1, ['site.css', 'page.css'], 'styled: styled of Ida', 1]);
  engine.$dispose();
  expect(count()).toEqual([0, [], '', 0]);
  expect(takeErrors()).toEqual([]);

  await openSite();
  // This lazy content needs a template that does not exist, so the engine is still waiting for it
  // when it is disposed.
  definePage('late', { pageComposition: { placeholders: { side: { template: 'sample.Absent', lazy: {} } } } });
  await navigate('late');
  recordedSteps.length = 0;
  engine.$dispose();
  // Asks for the same missing template and waits for the failure. By then the engine's own attempt
  // has failed too, and it must neither raise an event nor log an error.
  await new Promise((onerror) => Vanto.load({ templates: ['sample.Absent'], onerror }));
  expect([recordedSteps, takeErrors().filter((message) => message.includes('Page Engine'))]).toEqual([[], []]);
  window.history.replaceState(null, '', start);
  // The site must start again after that; this engine is disposed by afterEach.
  await openSite();
});
