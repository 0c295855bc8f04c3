/*
 * Checks how a page id becomes a page definition with its animation, address, data and templates,
 * and how an unknown id is reported. All tests share one provider and one stub of the application
 * controller, and the provider changes the settings in that stub. The animation test must
 * therefore run first, since it expects the very first page.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { PageDefinition } from '#vanto/pageEngine/PageDefinition';

/**
 * These settings control the animation. The provider reads them from the global kormex object, so
 * the test can change them between two pages.
 */
const appCtrl = {
  html5History: true,
  transitionBackward: true,
  noAnimation: false,
  // Allows each page as requested, so no redirection affects the results.
  getAllowedPage: (id: string) => id,
};
let provider: modules.kormex.pageEngine.KormExPageProvider;

beforeAll(async () => {
  await startFramework();
  Object.assign(globalThis, { kormex: { appCtrl } });
  await load('modules.kormex.pageEngine.KormExPageProvider');
  provider = new modules.kormex.pageEngine.KormExPageProvider({ siteConfigLocation: '', homePageId: 'kormex/login' });
});

function loadPageDefinition(pageId?: string): PageDefinition {
  const onsuccess = vi.fn();
  // A null request stands for the start of the application, for which the provider uses its
  // homePageId.
  provider.loadPageDefinition(pageId ? { pageId } : null, { onsuccess });
  // The result is read right after the call, so the provider has to call onsuccess synchronously.
  return { ...onsuccess.mock.calls[0][0] };
}

test('the first page slides down, and the others follow the settings of the application controller', () => {
  // The first page slides down although transitionBackward is set; that setting takes effect on
  // the next page, which slides right.
  expect(loadPageDefinition()).toMatchObject({ pageId: 'kormex/login', animation: { animateIn: 'slide down' } });
  expect(loadPageDefinition('kormex/search').animation).toEqual({
    animateIn: 'slide right',
    animateOut: 'slide right',
  });
  // The provider clears the flag once it has used it, so one step back does not reverse later
  // transitions.
  expect(appCtrl.transitionBackward).toBe(false);
  appCtrl.noAnimation = true;
  expect(loadPageDefinition('kormex/login').animation).toBeUndefined();
  // The test does not reset noAnimation, and yet this page is animated again: the setting lasts
  // for one page. The direction is now left because the backward flag was cleared above.
  expect(loadPageDefinition('kormex/search').animation).toEqual({ animateIn: 'slide left', animateOut: 'slide left' });
});

test('places the template of a page in the common layout', () => {
  const { url, pageComposition } = loadPageDefinition('kormex/tripFinish');
  expect(url).toBe('#kormex/tripFinish');
  expect(pageComposition.pageData).toEqual({ myId: 'kormex-tripFinish', bundle: 'tripFinish', key: 'TripFinish' });
  expect(pageComposition.placeholders).toMatchObject({
    main: {
      template: 'modules.kormex.templates.pages.tripfinish.TripFinish',
      module: 'common:kormex',
      args: ['kormex-tripFinish'],
    },
    navigation: { args: ['back'] },
  });
  // The slash in a nested page id is kept in the element id, and the main template comes from
  // another module than that of the ordinary pages.
  expect(loadPageDefinition('kormex/hotel/single').pageComposition.placeholders.main).toMatchObject({
    template: 'modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperLoader',
    args: ['kormex-hotel/single'],
  });
});

// Every plain object inherits a property named "constructor", so a lookup that does not check for
// own properties would find an entry for this id.
test.each(['kormex/unknown', 'constructor'])('reports a failure for the unknown page "%s"', (pageId) => {
  const [onsuccess, onfailure] = [vi.fn(), vi.fn()];
  provider.loadPageDefinition({ pageId }, { onsuccess, onfailure });
  expect([onsuccess.mock.calls.length, onfailure.mock.calls.length]).toEqual([0, 1]);
});
