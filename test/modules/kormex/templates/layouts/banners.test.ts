/*
 * Renders the offline and rebooking banners with a mocked connection state and page, and checks
 * when they appear and disappear. The mocks read the variables `isOnline` and `page` at call time,
 * so a test changes the situation by assignment. It then raises an event or refreshes the context,
 * because an assignment alone renders nothing.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';
import { type ShownTemplate, show } from '#test/vanto/templates/screen';
import { prepareScreen, touch } from '#test/vanto/touch/fingers';

let main: ReturnType<typeof createMainController>;
let isOnline: boolean;
let page: string;

beforeAll(async () => {
  await prepareScreen();
  await startMainController();
});
beforeEach(() => {
  main = createMainController();
  isOnline = false;
  page = 'kormex/pnrsList';
  vi.spyOn(kormex.appCtrl, 'isOnline').mockImplementation(() => isOnline);
  vi.spyOn(main.controller, 'getCurrentLayout').mockImplementation(() => page as PageId);
  // Set again for each test, because one of them switches it off and `restoreAllMocks` does not
  // undo plain assignments.
  JSONData.isApp = true;
  Object.assign(globalThis, { operatingSystem: { iphone: false } });
});
afterEach(() => {
  vi.restoreAllMocks();
  // The list is copied before the loop, so that a context which leaves it on disposal cannot make
  // the loop skip the next one.
  for (const context of [...vanto.templates.TemplateCtxtManager.getRootCtxts()]) context.$dispose();
  document.body.innerHTML = '';
});

const showBanner = (name: string): Promise<ShownTemplate> =>
  show(`modules.kormex.templates.layouts.${name}`, { moduleCtrl: main.wrapper as never });

async function tap(selector: string): Promise<void> {
  const { x, y, width, height } = (document.querySelector(selector) as HTMLElement).getBoundingClientRect();
  await touch('touchStart', [x + width / 2, y + height / 2]);
  await touch('touchEnd');
}

test('a banner shows what works offline, until the traveller taps it or the connection changes', async () => {
  const { div } = await showBanner('OfflineMessages');
  // Looks the banner up anew on each call, since a refresh may replace the element or remove it.
  const banner = (): HTMLElement => div.querySelector('.overlayText') as HTMLElement;
  expect(banner().textContent).toContain(texts.application.label.OfflineMesg);
  await tap('.overlayText');
  expect(banner().style.display).toBe('none');
  // Nothing has changed since the tap, so this refresh must not bring the banner back. On the
  // login page below it returns with another text.
  main.wrapper.raiseEvent({ name: 'refresh.Iscroller' });
  expect(banner().style.display).toBe('none');
  page = 'kormex/login';
  main.wrapper.raiseEvent({ name: 'mainRefresh' });
  expect([banner().style.display, banner().textContent?.trim()]).toEqual([
    '',
    texts.application.label.OfflineLoginMesg,
  ]);
  isOnline = true;
  main.wrapper.raiseEvent({ name: 'refresh.Iscroller' });
  expect(banner()).toBeNull();
});

test('shows no offline banner outside the phone application', async () => {
  JSONData.isApp = false;
  const { div } = await showBanner('OfflineMessages');
  main.wrapper.raiseEvent({ name: 'mainRefresh' });
  expect(div.querySelector('.overlayText')).toBeNull();
});

test('hides the splash screen of an iPhone so that the offline banner is visible', async () => {
  const hide = vi.fn();
  // The spread keeps the plugins that exist already and replaces the splash screen alone.
  Object.assign(globalThis, { plugins: { ...globalThis.plugins, splashScreen: { hide } } });
  operatingSystem.iphone = true;
  kormex.autoLogin = true;
  // While online, the first rendering leaves the splash screen alone. Going offline then hides it
  // once and also switches `kormex.autoLogin` off.
  isOnline = true;
  await showBanner('OfflineMessages');
  expect(hide).not.toHaveBeenCalled();
  isOnline = false;
  main.wrapper.raiseEvent({ name: 'mainRefresh' });
  expect([hide.mock.calls.length, kormex.autoLogin]).toEqual([1, false]);
});

test('the booking pages have a button that leads back to the trip summary while a trip is changed', async () => {
  const load = vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  // Rebooking and summary data are both present from the start, so the page is what decides: no
  // button on kormex/pnrsList, but one on kormex/inbound.
  main.wrapper.setIsRebooking(true);
  vi.spyOn(main.controller, 'getSummaryData').mockReturnValue({} as never);
  const { context } = await showBanner('ReBookingMessage');
  expect(document.querySelector('.rebookLabel')).toBeNull();
  page = 'kormex/inbound';
  context.$refresh();
  expect(document.querySelector('.rebookLabel')?.textContent).toBe(texts.summary.label.backToTripSummary);
  await tap('.rebookButton');
  expect(load).toHaveBeenCalledExactlyOnceWith('kormex/summary');
});
