/*
 * Raises module events and checks whether the loader appears, which text it shows and when the
 * splash screen ends. Each test gets a new main controller, whose wrapper is passed to the
 * template and also receives the events. The global settings and the splash element must exist
 * before showLoader renders the template. The visible state and kormex.appCtrl.isLoading have to
 * agree, so isShown compares them each time it is called.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';
import { type ShownTemplate, show } from '#test/vanto/templates/screen';

let main: ReturnType<typeof createMainController>;
let loader: ShownTemplate;

beforeAll(startMainController);
beforeEach(async () => {
  main = createMainController();
  // autoLogin starts as true, so that a test can tell whether an event has ended the splash phase.
  Object.assign(kormex, { screenHeight: 700, autoLogin: true });
  document.body.innerHTML = '<div id="androidSplash">Splash</div>';
  await showLoader();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // The loader is tied to the controller of this test, so it is disposed before the next test
  // creates another one.
  loader.context.$dispose();
});

async function showLoader(): Promise<void> {
  loader = await show('modules.kormex.templates.layouts.Loader', { moduleCtrl: main.wrapper as never });
}

/**
 * Without texts, the event has no messages property at all, which is a different case from an
 * empty list.
 */
const raise = (name: string, ...messages: string[]): void =>
  main.wrapper.raiseEvent((messages.length > 0 ? { name, messages } : { name }) as ModuleEvent);
const find = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;
/**
 * Comparing with true lets an isLoading that was never set count as hidden.
 */
const isShown = (): boolean => {
  const isVisible = getComputedStyle(find('loader')).display !== 'none';
  expect(kormex.appCtrl.isLoading === true).toBe(isVisible);
  return isVisible;
};

test('shows the texts of a loading event line by line, in place of the previous ones', () => {
  expect(isShown()).toBe(false);
  raise('search.loading', 'PAR&nbsp;>&nbsp;LON', '<i>Round trip</i>', '28/12/2026');
  expect([isShown(), find('loader').style.height]).toEqual([true, '700px']);
  // Entities such as &nbsp; are kept, while tags are escaped and shown as text. Each message
  // starts a new line.
  expect(find('loaderMessages').innerHTML).toBe(
    'PAR&nbsp;&gt;&nbsp;LON<br>&lt;i&gt;Round trip&lt;/i&gt;<br>28/12/2026',
  );
  raise('pnrsList.loading', 'Fetching Trips');
  expect(find('loaderMessages').textContent).toBe('Fetching Trips');
  // An event without messages must clear the text of the previous one, not leave it in place.
  raise('login.loading');
  expect([isShown(), find('loaderMessages').textContent]).toEqual([true, '']);
  raise('pnrsList.loaded');
  expect(isShown()).toBe(false);
});

// An error or a question needs the traveller's attention, so it hides the splash screen and resets
// autoLogin as well. The last three events leave the loader visible.
test.each<[event: string, isHidden: boolean, endsSplash: boolean]>([
  ['search.loaded', true, false],
  ['navigation.loaded', true, false],
  ['error.display', true, true],
  ['popupYesNoQuestion.display', true, true],
  ['login.loaded', false, false],
  ['purchaseCondition.conditionLoaded', false, false],
  ['refresh.Iscroller', false, false],
])('after the event "%s", the loader is hidden: %s, and the splash screen: %s', (event, isHidden, endsSplash) => {
  raise('login.loading');
  raise(event);
  expect(isShown()).toBe(!isHidden);
  expect([find('androidSplash').style.display === 'none', !kormex.autoLogin]).toEqual([endsSplash, endsSplash]);
});

test('the event "login.loaded" hides the loader if the session has expired, but not if it is open', () => {
  for (const isExpired of [true, false]) {
    // The state of the session must be set before login.loaded is raised, because it decides how
    // that event is handled.
    main.wrapper.setSessionExpiredBoolean(isExpired);
    raise('login.loading');
    raise('login.loaded');
    expect(isShown()).toBe(!isExpired);
  }
});

test('a page that opens while loading shows the loader without its text', async () => {
  raise('search.loading', 'Searching');
  // isLoading is kept outside the template, so the new loader starts visible. The text isn't
  // restored.
  loader.context.$dispose();
  await showLoader();
  expect([isShown(), find('loaderMessages').textContent]).toEqual([true, '']);
});

test("reports that the traveller's location is being determined", () => {
  // On this page, the location text replaces the event's own message until a nearest airport is
  // set. Even an empty object counts as one.
  vi.spyOn(main.controller, 'getCurrentLayout').mockReturnValue('kormex/from');
  raise('search.loading', 'Searching');
  expect(find('loaderMessages').textContent).toBe(texts.location.label.LocationFetch);
  main.wrapper.setNearestAirport({} as never);
  raise('search.loading', 'Searching');
  expect(find('loaderMessages').textContent).toBe('Searching');
});

test('the hotel search can still load after a failure, and later errors are then ignored', () => {
  vi.useFakeTimers();
  // Emptying the list means that each check sees only the events raised since the previous one.
  const drainEventNames = (): string[] => main.events.splice(0).map(({ name }) => name);
  raise('hotelShopper.loading');
  raise('hotelShopper.initialization.error');
  expect([kormex.appCtrl.hotelShopperLoaded, isShown()]).toEqual(['fail', false]);
  expect(main.events).toContainEqual({
    name: 'error.display',
    messages: [{ localizedMessage: texts.modules.label.ShopperLoadErrorMsg, code: 'xxx', type: 'E' }],
  });
  drainEventNames();
  raise('hotelShopper.initialization.success');
  // The refresh event follows after a delay, which the fake timers skip.
  vi.advanceTimersByTime(500);
  expect([kormex.appCtrl.hotelShopperLoaded, drainEventNames()]).toEqual([
    'yes',
    ['hotelShopper.initialization.success', 'refresh.Iscroller'],
  ]);
  // Once loading has succeeded, a later error must neither change "yes" back to "fail" nor hide
  // the loader.
  raise('hotelShopper.loading');
  raise('hotelShopper.initialization.error');
  expect([kormex.appCtrl.hotelShopperLoaded, isShown()]).toEqual(['yes', true]);
});
