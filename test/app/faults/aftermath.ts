import { vi } from 'vitest';
import general from '../../../src/resources/en/sections/application.json';
import composeMail from '../../../src/resources/en/sections/composeMail.json';
import summary from '../../../src/resources/en/sections/summary.json';
import tripFinish from '../../../src/resources/en/sections/tripFinish.json';
import type { Application } from '../application';
import { message, type PatientTraveller, question } from './patientTraveller';
import { countTrips, findDuplicates, listPlanTotals } from './siteChecks';

/**
 * For each kind of change, the messages that inform the traveller after the request was interrupted. The change may
 * have been made nevertheless.
 */
export const changeMessages = {
  plan: [summary.label.openChange, summary.label.openTripChange, summary.label.planDropped],
  trip: [general.label.NotAnswered],
  mail: [general.label.RequestExpired, composeMail.label.successMessage],
  booking: [tripFinish.label.mayBeChanged, tripFinish.label.notConfirmed],
};

/** The maximum time that the page may take to show a change, in milliseconds. */
const delay = 5000;

/** A limit for the steps back out of the application. No page needs as many. */
const maxSteps = 12;

/** An expression to evaluate in the page. True if the back button neither leads to another page nor asks a question. */
const isBackIgnored = `kormex.appCtrl.getIsOutlookContext()
  ? kormex.appCtrl.getPageTraits(kormex.appCtrl.pageEngine.currentPageId).isRoot
  : kormex.appCtrl.pageEngine.currentPageId === 'kormex/tripConfirmation'`;

/** Runs in the page. Returns the open pop-ups, and the elements that cover the page and can't be closed. */
function readLayers(): { popUps: string[]; covers: string[] } {
  const findVisible = (selector: string, root: ParentNode = document): HTMLElement[] =>
    [...root.querySelectorAll<HTMLElement>(selector)].filter((element) => element.getClientRects().length > 0);
  const describe = ({ id, className, textContent }: HTMLElement): string => `#${id}.${className}: ${textContent}`;
  const popUps = findVisible('[aria-modal=true], .modal');
  const unclosablePopUps = popUps.filter((popUp) => findVisible('button, [role=button]', popUp).length === 0);
  const masks = popUps.length > 0 ? [] : findVisible('.popupMask, .popupMaskWin');
  return {
    popUps: popUps.map(describe),
    covers: [...findVisible('#loader'), ...unclosablePopUps, ...masks].map(describe),
  };
}

/**
 * Provides checks for the time after an interruption, when the device is online again and the application is idle. Most
 * problems are collected in `faults`; the others are thrown as errors.
 */
export function createRecoveryChecks({ page, site, pressBack, openMenu }: Application, traveller: PatientTraveller) {
  const { seenMessages, waitUntilIdle, closeAllDialogs, getCurrentPageId } = traveller;
  const faults: string[] = [];

  const expectSoon = (isTrue: () => Promise<boolean>, describe: () => Promise<string>): Promise<unknown> =>
    vi.waitUntil(isTrue, { timeout: delay, interval: 50 }).catch(async () => faults.push(await describe()));

  /**
   * Returns whether the current page is a trip list. If so, checks that it shows as many trips as the booking site has.
   */
  async function checkTripList(): Promise<boolean> {
    const pageId = await getCurrentPageId();
    const isOwnTripList = pageId === 'kormex/pnrsList';
    if (!isOwnTripList && pageId !== 'kormex/approverPnrsList') return false;
    const loginName = await page.evaluate<string>('kormex.appCtrl.getCtrl().getUser().userId');
    const count = countTrips(site, loginName, isOwnTripList ? 'PLANNED' : 'REQUESTING_APPROVAL');
    const cards = page.locator(isOwnTripList ? '#upcomingTripsId .card' : '#central-page .card');
    await expectSoon(
      async () => (await cards.count()) === count,
      async () => `${pageId} shows ${await cards.count()} trips, but the booking site has ${count}`,
    );
    return true;
  }

  async function checkPlanTotal(): Promise<void> {
    // After a message that the trip plan may have been booked, the page still shows the plan, but the booking site may
    // no longer have it.
    const mayBeBooked = changeMessages.booking.some((doubt) => seenMessages.some((text) => text.includes(doubt)));
    if (mayBeBooked || (await getCurrentPageId()) !== 'kormex/summary') return;
    const total = Number.parseFloat(await page.innerText('.detailsRow.totalPrice > :last-child'));
    const totals = listPlanTotals(site);
    if (!totals.includes(total))
      faults.push(`The page shows the total price ${total}, but the trip plans at the booking site cost [${totals}]`);
  }

  /** Opens the trip list from the menu. If the menu has no such entry, closes the menu. */
  async function openTripList(): Promise<void> {
    await openMenu();
    const entry = page.locator('#home-mytrips-lk, #home-review-lk').first();
    if (await entry.isVisible()) await entry.tap();
    else await pressBack();
  }

  /** Presses the back button until the application asks whether to exit, or until there is no page to go back to. */
  async function goBackUntilEnd(): Promise<void> {
    // The menu may still be open: while the device is offline, it can lack the entry that the traveller wanted to tap.
    const isMenuOpen = 'kormex.appCtrl.getIsMenuDisplayed()';
    const readPageState = async (): Promise<string> =>
      JSON.stringify([await getCurrentPageId(), await page.evaluate(readLayers), await page.evaluate(isMenuOpen)]);
    for (let steps = 0; steps < maxSteps; steps++) {
      if (await page.evaluate(isBackIgnored)) return;
      const before = await readPageState();
      await pressBack();
      await vi
        .waitUntil(async () => (await readPageState()) !== before, { timeout: delay, interval: 50 })
        .catch(() => {
          throw new Error(`The back button had no effect on ${before}`);
        });
      await waitUntilIdle();
      if (await page.isVisible(message)) await closeAllDialogs();
      if (!(await page.isVisible(question))) continue;
      const isExit = (await page.innerText(question)).includes(general.label.ExitConfirmMsg);
      await page.tap(`.popupYesNoQuestion${isExit ? 'No' : 'Yes'}Btn`);
      await waitUntilIdle();
      if (isExit) return;
    }
    throw new Error(
      `After ${maxSteps} steps back, the application neither asks whether to exit nor shows a first page`,
    );
  }

  return {
    faults,
    openTripList,

    async checkPage(): Promise<void> {
      const { covers } = await page.evaluate(readLayers);
      faults.push(...covers.map((cover) => `The page is covered by ${cover}`));
      await checkTripList();
      await checkPlanTotal();
    },

    async checkNavigation(): Promise<void> {
      await goBackUntilEnd();
      // Closing a message may lead to another page, so try twice.
      for (let times = 0; times < 2; times++) {
        await openTripList();
        await closeAllDialogs();
        if (await checkTripList()) return;
      }
      faults.push('The menu did not open the trip list');
    },

    checkForDuplicates(): void {
      faults.push(...findDuplicates(site).map((part) => `Duplicate at the booking site: ${part}`));
    },
  };
}
