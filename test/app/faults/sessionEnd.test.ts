import { expect, test, vi } from 'vitest';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import general from '../../../src/resources/en/sections/application.json';
import { createTestApplication } from '../application';
import { transports } from '../variants';
import { createRecoveryChecks } from './aftermath';
import { simulateConnection } from './connection';
import { createPatientTraveller } from './patientTraveller';
import { isShown, type Step } from './walk';

const application = createTestApplication();
const { openMenuEntry, waitForPage } = application;
const tap = (selector: string) => (): Promise<void> => application.page.tap(selector);

interface Place {
  loginName: string;
  /** True if the search is the first page after the login. Otherwise, it is a trip list. */
  searches?: true;
  /** The steps from the first page to this place. Missing if the place is the first page. */
  goThere?: Step;
  /** What the traveller does after the session has ended. */
  next: Step;
  /**
   * The action that the next step sends, and the page or element that it leads to. Missing if the page closes when the
   * session ends.
   */
  outcome?: [action: ActionName, sign: string];
  /** True if the application ignores the end of the session until the traveller's next step. */
  isLeftAlone?: true;
}

const trip = '#upcomingTripsId .card:has-text("Harbour terminal review")';

async function openList(): Promise<void> {
  await openMenuEntry('#home-mytrips-lk');
  await waitForPage('kormex/pnrsList');
}
async function openTrip(): Promise<void> {
  await openList();
  await application.page.tap(trip);
  await waitForPage('kormex/pnr');
}
async function writeMail(): Promise<void> {
  await openTrip();
  await application.page.tap('text=More Options');
  await application.page.tap('text=Share Trip');
  await waitForPage('kormex/composeMail');
  await application.page.fill('#kormex-to-userId', 'finance@example.com');
}
async function deleteTrip(): Promise<void> {
  await application.page.tap('button:has-text("Delete Trip")');
  await application.page.tap('.popupYesNoQuestionYesBtn');
}
async function approve(): Promise<void> {
  await application.page.selectOption('#approveSelection_ID', 'APPROVE');
  await application.page.tap('#buttonID');
  await application.page.tap('#confirmId');
}
async function openApproval(): Promise<void> {
  await application.page.tap('.card:has-text("W2NF7B")');
  await waitForPage('kormex/approval');
}
async function goToLastCheckoutPage(): Promise<void> {
  await application.planFlights();
  await application.page.tap('#rightArrow button');
}

const places: Record<string, Place> = {
  'the trip page': {
    loginName: 'AWHITFIELD',
    goThere: openTrip,
    next: deleteTrip,
    outcome: ['pnrGlobalDelete', 'text=successfully cancelled'],
  },
  'the mail page': {
    loginName: 'AWHITFIELD',
    searches: true,
    goThere: writeMail,
    next: tap('.footerLayout button'),
    outcome: ['tripMail', 'text=successfully sent'],
    isLeftAlone: true,
  },
  'the trip list opened from the menu': {
    loginName: 'AWHITFIELD',
    searches: true,
    goThere: openList,
    next: tap(trip),
    outcome: ['retrieve', 'kormex/pnr'],
  },
  'the list of trips to approve': {
    loginName: 'MFELD',
    next: tap('.card:has-text("W2NF7B")'),
    outcome: ['retrieve', 'kormex/approval'],
  },
  'the last checkout page': {
    loginName: 'AWHITFIELD',
    searches: true,
    goThere: goToLastCheckoutPage,
    next: tap('#confirmButton button'),
  },
  'the trip list as the first page': { loginName: 'AWHITFIELD', next: tap(trip), outcome: ['retrieve', 'kormex/pnr'] },
  'the booking confirmation': {
    loginName: 'AWHITFIELD',
    searches: true,
    goThere: () => application.bookRoom('nice'),
    next: tap('text=Go to Trip List'),
    outcome: ['getPnrsList', 'kormex/pnrsList'],
    isLeftAlone: true,
  },
  'the approval page': {
    loginName: 'MFELD',
    goThere: openApproval,
    next: approve,
    outcome: ['approve', '#confirmed button'],
  },
  'the search form': { loginName: 'AWHITFIELD', searches: true, next: () => application.searchFor('nice') },
};

/** The moment at which the traveller takes the next step. */
interface Moment {
  /** The phone has woken up, and the response to this action is still pending. */
  awaits?: ActionName;
  /** The phone has woken up while a message was open, which the traveller has just closed. */
  isRead?: true;
  /** The session has ended at the booking site, but the phone doesn't know yet. */
  isUnnoticed?: true;
}

const moments: Record<string, Moment> = {
  'after the inactivity limit': {},
  'before the application notices': { isUnnoticed: true },
  'during the automatic login': { awaits: 'mobileLogin' },
  'while the trip list is loading': { awaits: 'getPnrsList' },
  'after closing an earlier message': { isRead: true },
};

/**
 * With INTERRUPTIONS=all, every place is combined with every moment and both transports. Otherwise, each of the first
 * five places is tested with one moment.
 */
const cases = Object.keys(places).flatMap((place, row) =>
  Object.keys(moments).flatMap((moment, column) =>
    transports
      .map(([sender, setupScript]) => ({ place, moment, sender, setupScript }))
      .filter(
        (_, transportIndex) => process.env.INTERRUPTIONS === 'all' || (column === row && transportIndex === row % 2),
      ),
  ),
);

test.each(cases)(
  'if the session ends on $place, the traveller can continue $moment (requests sent by $sender)',
  async (testCase) => {
    const { page, site } = application;
    const { loginName, searches, goThere, next, outcome, isLeftAlone } = places[testCase.place];
    const { awaits, isRead, isUnnoticed } = moments[testCase.moment];
    await page.addInitScript(`document.addEventListener('deviceready', () => { ${testCase.setupScript} }, true)`);
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = !!searches;
    const connection = simulateConnection(page.context(), page, () => {});
    const traveller = createPatientTraveller(application, application, connection);
    const { seenMessages, waitUntilIdle, attempt, closeAllDialogs } = traveller;
    const { faults, checkPage, checkForDuplicates } = createRecoveryChecks(application, traveller);
    const loader = page.locator('#loader');
    await connection.interceptRequests();
    await application.logInAs(loginName);
    const firstPage = await traveller.getCurrentPageId();
    await goThere?.();
    await waitUntilIdle();

    if (isRead) {
      const unread = { name: 'error.display', messages: [{ localizedMessage: 'Unread', code: 'xxx' }] };
      await page.evaluate((event) => kormex.appCtrl.getCtrl().raiseEvent(event as never), unread);
    }
    site.sessions.endAllSessions();
    await page.context().clearCookies();
    if (!isUnnoticed) await application.simulateIdleTime(60);
    const isAwaited = !!awaits && !isLeftAlone;
    if (isAwaited) connection.holdNextResponse(awaits);
    if (awaits || isRead) await application.resume();
    if (isAwaited) await vi.waitUntil(connection.isHolding);
    if (isRead) await application.closeMessage();

    // If the search is the first page, it opens right after the login, before the trip list has arrived.
    const isReplaced = isAwaited && awaits === 'getPnrsList' && searches;
    if (outcome && !isReplaced) {
      const [action, sign] = outcome;
      if (!isAwaited) connection.holdNextResponse(action);
      await next();
      if (isAwaited) {
        await loader.waitFor();
        connection.holdNextResponse(action);
        connection.release(true);
      }
      await vi.waitUntil(connection.isHolding);
      // The loader stays until the response to the step itself has arrived.
      expect(await loader.isVisible()).toBe(true);
      connection.release(true);
      await vi.waitUntil(() => isShown(application, sign));
      await closeAllDialogs();
      // The message asks the traveller to start over. It appears only if the login had already begun before the step,
      // and not if the step changes something, because such a step must not be repeated.
      const hasExpiryMessage = seenMessages.some((text) => text.includes(general.label.SessionTimeout));
      expect(hasExpiryMessage).toBe(isAwaited && !actionRules[action].changes);
    } else {
      if (!isRead) await attempt(next);
      connection.release(true);
      await page.waitForSelector(`text=${general.label.SessionTimeout}`);
      await closeAllDialogs();
      expect(await traveller.getCurrentPageId()).toBe(firstPage);
    }
    await checkPage();
    checkForDuplicates();
    expect(faults).toEqual([]);
  },
);
