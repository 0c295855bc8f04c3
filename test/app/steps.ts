import { findTraveller, password } from '#site/data/travellers';
import type { Phone } from './application';

interface LoginFields {
  activationCode?: string;
  userId?: string;
  password?: string;
}

/** What a traveller does in many tests, by touch. A screen adds its steps here, and its row to `ways`. */
export function createSteps(phone: Phone) {
  /** Fills in those fields of the login page and sends them. */
  async function submitLogin(fields: LoginFields = {}): Promise<void> {
    for (const [name, value] of Object.entries(fields)) await phone.page.fill(`#kormex-login-${name}`, value);
    await phone.page.tap('.footerLayout button');
  }

  /** Starts the application, activates it for that person of the sample site, and waits for the first page. */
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

  /** Draws the list down and lets go. */
  async function pull(): Promise<void> {
    await phone.page.waitForSelector('#loginWrapper.touchScroller');
    const finger = await phone.page.context().newCDPSession(phone.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', { x: 200, y: 300 });
    for (let y = 310; y <= 400; y += 10) await touch('touchMove', { x: 200, y });
    await touch('touchEnd');
  }

  /** As if the phone had lain unused for that long. */
  async function leaveAlone(minutes: number): Promise<void> {
    await phone.page.evaluate((time) => localStorage.setObject('sleepTimestamp', Date.now() - time), minutes * 60_000);
  }

  /** Takes a step, and waits until the condition has held in the page, however briefly. */
  async function seeInPassing(condition: string, step: () => Promise<void>): Promise<void> {
    await phone.page.evaluate(`hasPassed = false; new MutationObserver((_changes, observer) => {
      hasPassed = !!(${condition});
      if (hasPassed) observer.disconnect();
    }).observe(document, { subtree: true, childList: true, attributes: true })`);
    await step();
    await phone.page.waitForFunction('hasPassed');
  }

  /** On the search form: picks the first place that is suggested as the arrival, and searches. */
  async function searchFor(typed: string): Promise<void> {
    const { page } = phone;
    await page.tap('.searchPlaces .OnerowInput >> nth=1');
    await phone.waitForPage('kormex/to');
    await page.locator('#writtenLocation').pressSequentially(typed);
    await page.tap('#sectionSuggestions .OnerowInput, #wrapper .OnerowInput');
    await phone.waitForPage('kormex/search');
    await page.selectOption('#tripReason', { index: 1 });
    await page.tap('.footerLayout button');
  }

  /** The last step to each page, and the page where it is taken; without one, the first after the login. */
  const ways = {
    'kormex/settings': { step: () => openMenuEntry('#home-settings-lk') },
    'kormex/contact': { step: () => openMenuEntry('.leftMenuActionLine:has-text("Contact")') },
  };

  /** Logs in and takes the usual way to a page. */
  async function goAsFarAs(pageId: keyof typeof ways, loginName = 'SLINDGREN'): Promise<void> {
    const way: { from?: keyof typeof ways; step(): Promise<void> } = ways[pageId];
    await (way.from ? goAsFarAs(way.from, loginName) : logInAs(loginName));
    await way.step();
    await phone.waitForPage(pageId);
  }

  return {
    submitLogin,
    logInAs,
    openMenu,
    openMenuEntry,
    closeMessage,
    pull,
    leaveAlone,
    seeInPassing,
    searchFor,
    goAsFarAs,
  };
}
