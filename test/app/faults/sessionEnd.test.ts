import { expect, test, vi } from 'vitest';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import general from '../../../src/resources/en/sections/application.json';
import { useApplication } from '../application';
import { transports } from '../variants';
import { useAftermath } from './aftermath';
import { useLine } from './line';
import { usePatientTraveller } from './patientTraveller';
import { isThere, type Step } from './walk';

const application = useApplication();
const { openMenuEntry, waitForPage } = application;
const tap = (selector: string) => (): Promise<void> => application.page.tap(selector);

interface Place {
  loginName: string;
  /** The first page is the search. */
  searches?: true;
  /** From the first page to the place. */
  come?: Step;
  /** The next tap. */
  next: Step;
  /** What it asks the site, and what it leads to. Without them the place ends with its session. */
  outcome?: [action: ActionName, sign: string];
  /** The end of the session is left for the next tap to find. */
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
async function planToTheEnd(): Promise<void> {
  await application.planFlights();
  await application.page.tap('#rightArrow button');
}

const places: Record<string, Place> = {
  'a trip': {
    loginName: 'AWHITFIELD',
    come: openTrip,
    next: deleteTrip,
    outcome: ['pnrGlobalDelete', 'text=successfully cancelled'],
  },
  'a mail': {
    loginName: 'AWHITFIELD',
    searches: true,
    come: writeMail,
    next: tap('.footerLayout button'),
    outcome: ['tripMail', 'text=successfully sent'],
    isLeftAlone: true,
  },
  'the list behind the search': {
    loginName: 'AWHITFIELD',
    searches: true,
    come: openList,
    next: tap(trip),
    outcome: ['retrieve', 'kormex/pnr'],
  },
  'the list of an approver': {
    loginName: 'MFELD',
    next: tap('.card:has-text("W2NF7B")'),
    outcome: ['retrieve', 'kormex/approval'],
  },
  'the last form': { loginName: 'AWHITFIELD', searches: true, come: planToTheEnd, next: tap('#confirmButton button') },
  'the first list': { loginName: 'AWHITFIELD', next: tap(trip), outcome: ['retrieve', 'kormex/pnr'] },
  'a confirmation': {
    loginName: 'AWHITFIELD',
    searches: true,
    come: () => application.bookRoom('nice'),
    next: tap('text=Go to Trip List'),
    outcome: ['getPnrsList', 'kormex/pnrsList'],
    isLeftAlone: true,
  },
  'an approval': { loginName: 'MFELD', come: openApproval, next: approve, outcome: ['approve', '#confirmed button'] },
  'the search form': { loginName: 'AWHITFIELD', searches: true, next: () => application.searchFor('nice') },
};

/** When the next tap comes. */
interface Moment {
  /** The phone has woken up, and the answer to this action is on its way. */
  awaits?: ActionName;
  /** The phone has woken up under a message that nobody had closed yet. */
  isRead?: true;
  /** Only the site knows that the session is over. */
  isUnnoticed?: true;
}

const moments: Record<string, Moment> = {
  'past the limit': {},
  'before the phone knows': { isUnnoticed: true },
  'during the login': { awaits: 'mobileLogin' },
  'before the first page': { awaits: 'getPnrsList' },
  'after an unread message': { isRead: true },
};

/** With INTERRUPTIONS=all each place meets each moment, by both transports; else the first five a moment each. */
const cases = Object.keys(places).flatMap((place, row) =>
  Object.keys(moments).flatMap((moment, column) =>
    transports
      .map(([sender, prepare]) => ({ place, moment, sender, prepare }))
      .filter((_, way) => process.env.INTERRUPTIONS === 'all' || (column === row && way === row % 2)),
  ),
);

test.each(cases)('the session ends on $place; the next tap comes $moment, by $sender', async (given) => {
  const { page, site } = application;
  const { loginName, searches, come, next, outcome, isLeftAlone } = places[given.place];
  const { awaits, isRead, isUnnoticed } = moments[given.moment];
  await page.addInitScript(`document.addEventListener('deviceready', () => { ${given.prepare} }, true)`);
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = !!searches;
  const line = useLine(page.context(), page, () => {});
  const traveller = usePatientTraveller(application, application, line);
  const { told, settle, attempt, closeAll } = traveller;
  const { faults, checkPage, checkSite } = useAftermath(application, traveller);
  const loader = page.locator('#loader');
  await line.begin();
  await application.logInAs(loginName);
  const firstPage = await traveller.findPage();
  await come?.();
  await settle();

  if (isRead) {
    const unread = { name: 'error.display', messages: [{ localizedMessage: 'Unread', code: 'xxx' }] };
    await page.evaluate((event) => kormex.appCtrl.getCtrl().raiseEvent(event as never), unread);
  }
  site.sessions.endAll();
  await page.context().clearCookies();
  if (!isUnnoticed) await application.leaveAlone(60);
  const isAwaited = !!awaits && !isLeftAlone;
  if (isAwaited) line.hold(awaits);
  if (awaits || isRead) await application.resume();
  if (isAwaited) await vi.waitUntil(line.isHolding);
  if (isRead) await application.closeMessage();

  // The search comes at once, before the list
  const isReplaced = isAwaited && awaits === 'getPnrsList' && searches;
  if (outcome && !isReplaced) {
    const [action, sign] = outcome;
    if (!isAwaited) line.hold(action);
    await next();
    if (isAwaited) {
      await loader.waitFor();
      line.hold(action);
      line.release(true);
    }
    await vi.waitUntil(line.isHolding);
    // Until the step itself is answered
    expect(await loader.isVisible()).toBe(true);
    line.release(true);
    await vi.waitUntil(() => isThere(application, sign));
    await closeAll();
    // Who has woken the phone is told, but not who has changed something: that is not to be started over
    const isTold = told.some((text) => text.includes(general.label.SessionTimeout));
    expect(isTold).toBe(isAwaited && !actionRules[action].changes);
  } else {
    if (!isRead) await attempt(next);
    line.release(true);
    await page.waitForSelector(`text=${general.label.SessionTimeout}`);
    await closeAll();
    expect(await traveller.findPage()).toBe(firstPage);
  }
  await checkPage();
  checkSite();
  expect(faults).toEqual([]);
});
