import type { Route } from 'playwright-core';
import { addDays, getCalendarDay } from '#kormex/js/dates/days';
import { findTraveller, password } from '#site/data/travellers';
import type { Phone } from './application';

interface LoginFields {
  activationCode?: string;
  userId?: string;
  password?: string;
}

/** Returns an expression to evaluate in the browser. It is true once the given page of the application is shown. */
export const createPageCondition = (pageId: string): string =>
  `globalThis.kormex?.appCtrl?.pageEngine?.currentPageId === '${pageId}' && !kormex.appCtrl._updatingLayout`;

/** Creates the steps that many tests share. For a new screen, add its steps here, and the way to it to `lastSteps`. */
export function createSteps(phone: Phone) {
  /** Fills in the given fields of the login page and submits them. */
  async function submitLogin(fields: LoginFields = {}): Promise<void> {
    for (const [name, value] of Object.entries(fields)) await phone.page.fill(`#kormex-login-${name}`, value);
    await phone.page.tap('.footerLayout button');
  }

  /** Starts the application, activates it for a user of the sample booking site, and waits for the first page. */
  async function logInAs(loginName: string): Promise<void> {
    const { activationCode, singleSignOn, traveller, site } = findTraveller(loginName);
    const { SITE_MOB_FDISPLAY_SVBOOK: searches, SITE_MOB_FDISPLAY_PSBOOK: sellsPackages } = phone.site.parameters[site];
    const searchPage = sellsPackages ? 'kormex/packageshoppersearch' : 'kormex/search';
    await phone.start();
    await submitLogin(singleSignOn ? { activationCode } : { activationCode, userId: loginName, password });
    const ownPage = searches ? searchPage : 'kormex/pnrsList';
    await phone.waitForPage(traveller ? ownPage : 'kormex/approverPnrsList');
  }

  async function openMenu(): Promise<void> {
    await phone.page.tap('.headerMenuButton');
    await phone.page.waitForFunction('document.getElementById("pagecontent").offsetLeft > 200');
  }

  async function openMenuEntry(selector: string): Promise<void> {
    await openMenu();
    await phone.page.tap(selector);
  }

  const closeMessage = (): Promise<void> => phone.page.tap('.errorDialog .closeError');

  /** Pulls the list down and releases it, which refreshes the list. */
  async function pullToRefresh(): Promise<void> {
    await phone.page.waitForSelector('#loginWrapper.touchScroller');
    const finger = await phone.page.context().newCDPSession(phone.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', { x: 200, y: 300 });
    for (let y = 310; y <= 400; y += 10) await touch('touchMove', { x: 200, y });
    await touch('touchEnd');
  }

  /** Simulates that the phone hasn't been used for the given time. */
  async function simulateIdleTime(minutes: number): Promise<void> {
    await phone.page.evaluate((time) => localStorage.setObject('sleepTimestamp', Date.now() - time), minutes * 60_000);
  }

  /** Simulates that the phone wakes up. */
  const resume = (): Promise<unknown> => phone.page.evaluate("document.dispatchEvent(new Event('resume'))");

  /** Takes a step, and waits until the condition has been true in the page, even if only briefly. */
  async function waitForConditionDuring(condition: string, step: () => Promise<void>): Promise<void> {
    await phone.page.evaluate(`hasPassed = false; new MutationObserver((_changes, observer) => {
      hasPassed = !!(${condition});
      if (hasPassed) observer.disconnect();
    }).observe(document, { subtree: true, childList: true, attributes: true })`);
    await step();
    await phone.page.waitForFunction('hasPassed');
  }

  const pressBack = (): Promise<unknown> => phone.page.evaluate("document.dispatchEvent(new Event('backbutton'))");

  /** Taps the same position twice. The booking site receives no request until both taps are done. */
  async function tapTwice(selector: string): Promise<void> {
    const element = phone.page.locator(selector);
    // Doesn't tap yet, but waits until a tap is possible.
    await element.tap({ trial: true });
    const box = await element.boundingBox();
    if (!box) throw new Error(`No visible element to tap: ${selector}`);
    const context = phone.page.context();
    let release = (): void => {};
    const tapped = new Promise<void>((resolve) => {
      release = resolve;
    });
    const hold = async (route: Route): Promise<void> => {
      await tapped;
      await route.fallback();
    };
    await context.route('**/korm/qvb/**', hold);
    for (let taps = 0; taps < 2; taps++) await phone.page.touchscreen.tap(box.x + 20, box.y + 20);
    release();
    await context.unroute('**/korm/qvb/**', hold);
  }

  /** On a search form, selects the first place suggested for the text as the destination. */
  async function selectArrival(typed: string, searchPage = 'kormex/search'): Promise<void> {
    const { page } = phone;
    await page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
    await phone.waitForPage('kormex/to');
    await page.locator('#writtenLocation').pressSequentially(typed);
    // Until the suggestions arrive, the page lists places of earlier searches, so look for the typed text.
    const place = `.OnerowInput:has-text("${typed}")`;
    await page.tap(`#sectionSuggestions ${place}, #wrapper ${place}`);
    await phone.waitForPage(searchPage);
  }

  /** On the search form, searches for trips to the first place suggested for the text. */
  async function searchFor(typed: string): Promise<void> {
    await selectArrival(typed);
    await phone.page.selectOption('#tripReason', { index: 1 });
    await phone.page.tap('.footerLayout button');
  }

  /**
   * In a list of flights, opens the card of the first price with the given mark, such as "In policy", and selects it.
   */
  async function selectPrice(mark = ''): Promise<void> {
    await phone.page.tap(mark ? `[data-index]:has([aria-label="${mark}"])` : '[data-index]');
    await phone.page.tap('.sliderContentAlignSub .cardButtons button:last-child');
  }

  /**
   * After a search with separate lists for outbound and return flights, selects a price with the given mark in each
   * list, and confirms the selection.
   */
  async function selectFlights(mark: string): Promise<void> {
    for (const list of ['kormex/outbound', 'kormex/inbound']) {
      await phone.waitForPage(list);
      await selectPrice(mark);
    }
    await phone.page.tap('#mySelectionDetailsTab .cardButtons button:last-child');
  }

  /** On the hotel tab, selects a room in the first place suggested for the text, and adds it to the trip plan. */
  async function selectRoom(typed: string, hotel = ''): Promise<void> {
    const { page } = phone;
    await page.fill('[name=city]', typed);
    await page.tap('[data-city="0"]');
    await page.tap('.footerLayout button');
    await page.tap(`[data-hotel]:has-text("${hotel}")`);
    await page.tap('[data-room="0"]');
    await phone.waitForPage('kormex/summary');
  }

  /** On the justification page, selects the first reason. If the booking site provides no reasons, enters a comment. */
  async function enterJustification(): Promise<void> {
    await phone.waitForPage('kormex/justification');
    if (await phone.page.isVisible('#reason')) await phone.page.selectOption('#reason', { index: 1 });
    else await phone.page.fill('#comments', 'The site visit decides');
    await phone.page.tap('.footerLayout button');
  }

  /** Accepts the conditions of the trip plan and continues. */
  async function acceptPlan(): Promise<void> {
    await phone.page.tap('.conditionsToAccept .onoffswitch');
    await phone.page.tap('#summaryConfirmButton');
  }

  /** On the search form, plans flights within the policy, and continues to the checkout form. */
  async function planFlights(): Promise<void> {
    await searchFor('nice');
    await selectFlights('In policy');
    await phone.waitForPage('kormex/summary');
    await acceptPlan();
    await phone.waitForPage('kormex/tripFinish');
  }

  /**
   * On the hotel tab, plans a room in the first place suggested for the text, and continues to the end of the checkout
   * form.
   */
  async function planRoom(typed: string): Promise<void> {
    await selectRoom(typed);
    await acceptPlan();
    await phone.waitForPage('kormex/tripFinish');
    await phone.page.tap('.hotelCardCollect button');
    await phone.page.tap('#rightArrow button');
  }

  /** On the search form, books a room in the first place suggested for the text. */
  async function bookRoom(typed: string): Promise<void> {
    await phone.page.tap('#hotel');
    await planRoom(typed);
    await phone.page.tap('#confirmButton button');
    await phone.waitForPage('kormex/tripConfirmation');
  }

  /** Opens a booked trip from the trip list, adds a hotel to it, and continues to the end of the checkout form. */
  async function addHotelTo(trip: string, place: string): Promise<void> {
    const { page } = phone;
    await openMenuEntry('#home-mytrips-lk');
    await phone.waitForPage('kormex/pnrsList');
    await page.tap(`#upcomingTripsId .card:has-text("${trip}")`);
    await phone.waitForPage('kormex/pnr');
    await page.tap('[aria-label="Add a hotel"]');
    await phone.waitForPage('kormex/search');
    await planRoom(place);
  }

  /** Fills in the long checkout form of the company Kestrel, with the traveller's own credit card. */
  async function fillCheckoutForm(cardNumber: string): Promise<void> {
    const { page } = phone;
    await page.selectOption('#airMOPSelect', 'AIR_1');
    await page.fill('#CCNumber', cardNumber);
    await page.selectOption('#CCExpYear', { index: 3 });
    await page.fill('#CCName', 'E BRANDT');
    await page.selectOption('#airMODSelect1', 'PICK');
    await page.tap('.footerLayout button:has-text("Others")');
    await page.fill('#tripReasonDescription', 'Weir');
    await page.selectOption('#approverSelect', { index: 1 });
    await page.fill('#customField_3', 'C-4410');
    await page.selectOption('#customField_4', 'OWN');
    await page.selectOption('#customField_PROVIDER_1', 'A');
  }

  /** On a search form, selects a stay of three nights that begins in ten days. */
  async function selectTravelDates(searchPage = 'kormex/packageshoppersearch'): Promise<void> {
    const { page } = phone;
    const day = (days: number): string => `td[data-time="${addDays(getCalendarDay(), days)}"]`;
    await page.tap('.dateFileds > div');
    await phone.waitForPage('kormex/outboundcalendar');
    await page.tap(day(10));
    await page.tap(day(13));
    await phone.waitForPage(searchPage);
  }

  /** Logs in as Daniel Okafor, and searches for packages with three nights in Chicago. */
  async function searchForPackages(): Promise<void> {
    const { page } = phone;
    await logInAs('DOKAFOR');
    await selectArrival('ord', 'kormex/packageshoppersearch');
    await selectTravelDates();
    await page.selectOption('#tripReason', { index: 1 });
    await page.tap('.footerLayout button');
    await phone.waitForPage('kormex/packageshopper');
  }

  /**
   * For each page, the last step that leads to it. The step starts on the page `from`, or else on the first page after
   * the login.
   */
  const lastSteps = {
    'kormex/settings': { step: () => openMenuEntry('#home-settings-lk') },
    'kormex/contact': { step: () => openMenuEntry('.leftMenuActionLine:has-text("Contact")') },
  };

  /** Logs in and opens a page by the steps in `lastSteps`. */
  async function logInAndOpen(pageId: keyof typeof lastSteps, loginName = 'SLINDGREN'): Promise<void> {
    const lastStep: { from?: keyof typeof lastSteps; step(): Promise<void> } = lastSteps[pageId];
    await (lastStep.from ? logInAndOpen(lastStep.from, loginName) : logInAs(loginName));
    await lastStep.step();
    await phone.waitForPage(pageId);
  }

  return {
    submitLogin,
    logInAs,
    openMenu,
    openMenuEntry,
    closeMessage,
    pullToRefresh,
    simulateIdleTime,
    resume,
    waitForConditionDuring,
    pressBack,
    tapTwice,
    selectArrival,
    searchFor,
    selectPrice,
    selectFlights,
    selectRoom,
    enterJustification,
    acceptPlan,
    planFlights,
    bookRoom,
    addHotelTo,
    fillCheckoutForm,
    selectTravelDates,
    searchForPackages,
    logInAndOpen,
  };
}
