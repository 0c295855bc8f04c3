/*
 * Checks in a running page how the error message, the loader, the yes/no question and the menu
 * cover or close one another, and whether long texts fit small screens. The tests raise events in
 * the page's current controller, then look at the result: which element lies on top, whether the
 * menu counts as displayed, or where an element's box lies. They share one application, so each
 * test calls application.start() before it raises anything.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';

const application = createTestApplication();

/**
 * The event travels as JSON inside an expression, so it can hold plain data but no functions. The
 * callbacks of a question are given as names.
 */
const raise = (event: object): Promise<unknown> =>
  application.page.evaluate(`kormex.appCtrl.getCtrl().raiseEvent(${JSON.stringify(event)})`);

test('a message, the loader and a question each cover what was shown before', async () => {
  const { page } = application;
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  /** Returns what covers the screen in two corners and in the middle, without duplicates. */
  const getTopmostOverlays = (): Promise<string[]> =>
    page.evaluate(`[...new Set([[10, 10], [195, 350], [380, 690]].map(([x, y]) => {
      const top = document.elementFromPoint(x, y).closest('.errorDialog, #loader, .popupYesNoQuestionContainer, body');
      return top.id || top.className;
    }))]`);

  const message = { name: 'error.display', messages: [{ localizedMessage: 'No such trip', code: 'xxx', type: 'E' }] };
  await raise(message);
  // A list with one entry means that the same overlay lies at all three points. A second entry
  // would mean that it leaves a part uncovered.
  expect(await getTopmostOverlays()).toEqual(['filter dialog errorDialog']);
  await raise({ name: 'search.loading', messages: ['Searching'] });
  expect(await getTopmostOverlays()).toEqual(['loader']);
  await raise({ name: 'popupYesNoQuestion.display', message: 'Leave?', callbackYes: 'load', callbackNo: 'load' });
  expect(await getTopmostOverlays()).toEqual(['popupYesNoQuestionContainer']);
  // The same event as at the beginning now ends up above the question: the order of the events
  // decides what is on top, not the kind of overlay.
  await raise(message);
  expect(await getTopmostOverlays()).toEqual(['filter dialog errorDialog']);
  await application.closeMessage();
  expect(await getTopmostOverlays()).toEqual(['popupYesNoQuestionContainer']);
  await raise({ name: 'close.message' });
  // Of the selectors in closest, body is the one that is left, so the loader from before the
  // question has gone too.
  expect(await getTopmostOverlays()).toEqual(['viewport-wrapper']);
});

test('a message that appears while the menu is open closes the menu, and can be closed itself', async () => {
  const { page } = application;
  await application.start();
  await application.openMenu();
  await raise({ name: 'error.display', messages: [{ localizedMessage: 'No such trip', code: 'xxx', type: 'E' }] });
  expect(await page.evaluate('kormex.appCtrl.getIsMenuDisplayed()')).toBe(false);
  await application.closeMessage();
  await application.openMenuEntry('#home-settings-lk');
  await application.waitForPage('kormex/settings');
});

test('a page that is rendered while the menu is open closes the menu, and its back button works', async () => {
  const { page } = application;
  await application.start();
  await application.openMenu();
  await page.evaluate("kormex.appCtrl.load('kormex/settings')");
  await application.waitForPage('kormex/settings');
  expect(await page.evaluate('kormex.appCtrl.getIsMenuDisplayed()')).toBe(false);
  await page.tap('#pagecontent [aria-label=Back]');
  await application.waitForPage('kormex/login');
});

test.each([
  [320, 568],
  [640, 360],
])('on a screen of %i by %i, a long message or question shows its beginning and its buttons', async (width, height) => {
  const { page } = application;
  await page.setViewportSize({ width, height });
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  const text = 'No fare is available for this itinerary on the days that you ask for. '.repeat(30);
  const expectOnScreen = async (selector: string): Promise<void> => {
    // An element that isn't visible has no box, and the comparisons then fail as well. With a
    // height of 360, a box from 300 to 350 passes and one from 330 to 380 fails.
    const box = await page.locator(selector).boundingBox();
    expect(box?.y, selector).toBeGreaterThanOrEqual(0);
    expect(box && box.y + box.height, selector).toBeLessThanOrEqual(height);
  };

  await raise({ name: 'error.display', messages: [{ localizedMessage: text, code: 'xxx', type: 'E' }] });
  for (const selector of ['.svgOnErr > svg', '.closeError']) await expectOnScreen(selector);
  await page.tap('.closeError');
  await raise({ name: 'popupYesNoQuestion.display', message: text, callbackYes: 'load', callbackNo: 'load' });
  // The box of the whole message element must fit, so its 2100 characters (30 times 70) must not
  // stretch it past the screen.
  for (const selector of ['.popupYesNoQuestionMessage', '.popupYesNoQuestionYesBtn']) await expectOnScreen(selector);
});
