/*
 * Tests where the back button leads from each page, and what happens when the network comes or
 * goes. Page loads, events and the replaced controller methods all write to one list, steps, so a
 * test can check the order of different kinds of actions. The current page is set through a stub
 * page engine, and the situation is written directly into the controller's data before handleBack
 * is called.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const steps: string[] = [];
const page = { currentPageId: '', $dispose() {} };

beforeAll(async () => {
  await startMainController();
  globalThis.operatingSystem = { iphone: false, android: true, blackberry: false };
});

beforeEach(() => {
  sessionStorage.clear();
  localStorage.clear();
  document.body.innerHTML = '';
  globalThis.plugins = undefined;
  main = createMainController();
  // Emptied in place, because the functions below keep writing to this same array.
  steps.length = 0;
  kormex.appCtrl.pageEngine = page as never;
  kormex.appCtrl.load = (pageId) => steps.push(`load ${pageId}`);
  kormex.appCtrl.retrievePnrsList = () => steps.push('ask for trips');
  // The real method would navigate the test page, so it is only recorded.
  vi.spyOn(history, 'back').mockImplementation(() => steps.push('back'));
  main.controller.deleteTripPlan = () => steps.push('delete');
  main.controller.callOfflineSelect = () => steps.push('read');
  main.controller.__loadLandingPage = () => steps.push('land');
  const recordEvent = ({ name }: { name: string }): number => steps.push(name);
  main.wrapper.registerListener({ fn: recordEvent, scope: steps });
});

/**
 * Controller data that decides between several targets for the same page. A row sets only what
 * differs from a new controller.
 */
interface Situation {
  pnrsList?: object[];
  isRebooking?: boolean;
  tripRight?: 'CHANGE' | 'APPROVE';
  summaryToPnr?: boolean;
  isNoHotelJustificationFlow?: boolean;
  isDialogOpen?: boolean;
  ClassicSearchAvailability?: object;
  tmpFilter?: object;
}

const change = { summaryToPnr: true };

// Pages appear more than once where the data matters. For "filter", stored classic results lead to
// classicsearch, a filter for bound 1 leads to inbound, and otherwise outbound opens. An empty
// list means that nothing recorded here may happen.
test.each<[string, Situation, string[]]>([
  ['settings', {}, ['land']],
  ['justification', { isNoHotelJustificationFlow: true }, ['load kormex/summary']],
  ['justification', change, ['load kormex/summary']],
  ['justification', {}, ['justification.showWarning']],
  ['summary', {}, ['summary.showWarning']],
  ['summary', change, ['delete', 'load kormex/pnrsList']],
  ['pnr', { pnrsList: [] }, ['load kormex/pnrsList']],
  ['pnr', {}, ['ask for trips']],
  ['approval', {}, ['load kormex/approverPnrsList']],
  ['outbound', {}, ['load kormex/search']],
  ['inbound', {}, ['load kormex/outbound']],
  ['filter', { ClassicSearchAvailability: {} }, ['load kormex/classicsearch']],
  ['filter', { tmpFilter: { bound: 1 } }, ['load kormex/inbound']],
  ['filter', {}, ['load kormex/outbound']],
  ['webBookingDetails', {}, ['load kormex/tripFinish']],
  ['packageshopper', {}, ['load kormex/packageshoppersearch']],
  ['checkin', {}, ['load kormex/segmentDetails']],
  ['segmentDetails', { tripRight: 'CHANGE' }, ['load kormex/pnr']],
  ['segmentDetails', { tripRight: 'APPROVE' }, ['back']],
  ['search', change, ['load kormex/summary']],
  ['search', { isRebooking: true }, ['popupYesNoQuestion.display']],
  ['search', {}, []],
  ['packageshoppersearch', {}, []],
  ['contact', {}, ['back']],
  ['privacy', {}, ['back']],
  ['contact', { isDialogOpen: true }, []],
  ['tripConfirmation', {}, []],
])('going back on the page "%s" with %o leads to %j', (name, situation, expected) => {
  page.currentPageId = `kormex/${name}`;
  Object.assign(main.controller.data, situation);
  main.wrapper.handleBack();
  expect(steps).toEqual(expected);
});

test.each(['summary', 'packageshopper', 'search'])('going back on the page "%s" closes open dialogs first', (name) => {
  page.currentPageId = `kormex/${name}`;
  // Both elements can be dismissed, but only the one inside the modal dialog may be clicked. The
  // text "Close" in the result tells them apart.
  document.body.innerHTML = '<div data-dismiss>Under it</div><div aria-modal="true"><b data-dismiss>Close</b></div>';
  const closed: string[] = [];
  // Clicks bubble up to the body, so one handler records whichever element was clicked.
  document.body.onclick = ({ target }) => closed.push((target as Element).innerHTML);
  main.wrapper.handleBack(true);
  // The dialog uses up the back action: steps stays empty, so no page is left and no question is
  // asked.
  expect([closed, steps]).toEqual([['Close'], []]);
  // The body outlives the test, and resetting its content would not remove this handler.
  document.body.onclick = null;
});

test('going back from a change that began on the trip page returns to that page', () => {
  page.currentPageId = 'kormex/search';
  main.wrapper.setSummaryToPnr(true);
  // With summaryToPnr alone, the search page leads back to the summary, as in the table above.
  // This flag changes the target to the trip page, and summaryToPnr is reset on the way.
  kormex.appCtrl.firstClickFromPnr = true;
  main.wrapper.handleBack();
  expect(steps).toEqual(['load kormex/pnr']);
  expect(main.wrapper.getSummaryToPnr()).toBeNull();
});

test('going back does nothing while the back button is disabled', () => {
  page.currentPageId = 'kormex/contact';
  main.wrapper.disableBackButton = true;
  main.wrapper.handleBack();
  expect(steps).toEqual([]);
});

test('going back on a root page asks whether to close the application, unless a message or the menu is open', () => {
  page.currentPageId = 'kormex/pnrsList';
  main.wrapper.handleBack(true);
  expect(steps).toEqual(['popupYesNoQuestion.display']);
  document.body.innerHTML = '<div class="errorDialog"></div>';
  main.wrapper.handleBack(true);
  kormex.appCtrl.setIsMenuDisplayed(true);
  main.wrapper.handleBack(true);
  // The list covers three calls. The first asks the question, the second adds nothing because of
  // the error message, and the third closes the menu, although the error message is still in the
  // document.
  expect(steps).toEqual(['popupYesNoQuestion.display', 'toggleMenu']);
});

test('pages are notified when the device goes offline or online, and a login that waits for the network continues', () => {
  page.currentPageId = 'kormex/pnrsList';
  main.wrapper.changeOnlineStatus(false);
  // splice(0) returns the steps so far and empties the list, so each change of status is checked
  // on its own.
  expect(steps.splice(0)).toEqual(['mainRefresh', 'offline.pnrlist', 'read', 'login.loaded', 'error.display', 'read']);
  main.controller.sessionExpired = () => steps.push('log in');
  // A login that is due has to start before the pages are refreshed, so "log in" comes first in
  // the next list.
  Object.assign(main.controller.data, { user: {}, loginState: 'due' });
  main.wrapper.changeOnlineStatus(true);
  expect(steps.splice(0)).toEqual(['log in', 'mainRefresh', 'online.pnrlist']);
  // The loader that covers the page during a booking stays, so "login.loaded" isn't raised.
  main.controller.__setRequests([{ action: 'checkout' } as never]);
  main.wrapper.changeOnlineStatus(false);
  // Compared with the first time offline, the error message is missing too, while both reads still
  // take place.
  expect(steps).toEqual(['mainRefresh', 'offline.pnrlist', 'read', 'read']);
});
