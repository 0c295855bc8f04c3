import { vi } from 'vitest';
import general from '../../../src/resources/en/sections/application.json';
import composeMail from '../../../src/resources/en/sections/composeMail.json';
import summary from '../../../src/resources/en/sections/summary.json';
import tripFinish from '../../../src/resources/en/sections/tripFinish.json';
import type { Application } from '../application';
import { message, type PatientTraveller, question } from './patientTraveller';
import { countTrips, findDoubles, listTotals } from './siteChecks';

/** What tells that something may have been done. */
export const doubts = {
  plan: [summary.label.openChange, summary.label.openTripChange, summary.label.planDropped],
  trip: [general.label.NotAnswered],
  mail: [general.label.RequestExpired, composeMail.label.successMessage],
  booking: [tripFinish.label.mayBeChanged, tripFinish.label.notConfirmed],
};

/** How long the page may take to follow, in milliseconds. */
const delay = 5000;

/** More steps back than any page needs. */
const mostSteps = 12;

/** In the page: whether back has nowhere to lead to, and asks nothing. */
const isLast = `kormex.appCtrl.getIsOutlookContext()
  ? kormex.appCtrl.findTraits(kormex.appCtrl.pageEngine.currentPageId).isRoot
  : kormex.appCtrl.pageEngine.currentPageId === 'kormex/tripConfirmation'`;

/** In the page: its pop-ups, and what lies over it without a way out. */
function readLayers(): { popUps: string[]; covers: string[] } {
  const find = (selector: string, root: ParentNode = document): HTMLElement[] =>
    [...root.querySelectorAll<HTMLElement>(selector)].filter((element) => element.getClientRects().length > 0);
  const describe = ({ id, className, textContent }: HTMLElement): string => `#${id}.${className}: ${textContent}`;
  const popUps = find('[aria-modal=true], .modal');
  const closed = popUps.filter((popUp) => find('button, [role=button]', popUp).length === 0);
  const veils = popUps.length > 0 ? [] : find('.popupMask, .popupMaskWin');
  return { popUps: popUps.map(describe), covers: [...find('#loader'), ...closed, ...veils].map(describe) };
}

/** What is wrong once the network is back and the application is quiet. */
export function useAftermath({ page, site, pressBack, openMenu }: Application, traveller: PatientTraveller) {
  const { told, settle, closeAll, findPage } = traveller;
  const faults: string[] = [];

  const expectSoon = (isTrue: () => Promise<boolean>, describe: () => Promise<string>): Promise<unknown> =>
    vi.waitUntil(isTrue, { timeout: delay, interval: 50 }).catch(async () => faults.push(await describe()));

  /** Whether this is a trip list, which then has what the site has. */
  async function checkList(): Promise<boolean> {
    const pageId = await findPage();
    const isOwn = pageId === 'kormex/pnrsList';
    if (!isOwn && pageId !== 'kormex/approverPnrsList') return false;
    const loginName = await page.evaluate<string>('kormex.appCtrl.getCtrl().getUser().userId');
    const count = countTrips(site, loginName, isOwn ? 'PLANNED' : 'REQUESTING_APPROVAL');
    const cards = page.locator(isOwn ? '#upcomingTripsId .card' : '#central-page .card');
    await expectSoon(
      async () => (await cards.count()) === count,
      async () => `${pageId} has ${await cards.count()} of ${count} trips`,
    );
    return true;
  }

  async function checkPlan(): Promise<void> {
    // What may be booked is still shown to who has been told so, but the site may have no plan any more
    const mayBeBooked = doubts.booking.some((doubt) => told.some((text) => text.includes(doubt)));
    if (mayBeBooked || (await findPage()) !== 'kormex/summary') return;
    const total = Number.parseFloat(await page.innerText('.detailsRow.totalPrice > :last-child'));
    const totals = listTotals(site);
    if (!totals.includes(total)) faults.push(`The plan costs ${total} here, and ${totals} at the site`);
  }

  /** Who has logged in finds the trips in the menu. */
  async function openTrips(): Promise<void> {
    await openMenu();
    const entry = page.locator('#home-mytrips-lk, #home-review-lk').first();
    if (await entry.isVisible()) await entry.tap();
    else await pressBack();
  }

  /** Presses back until the application asks whether to close it. */
  async function leaveByBack(): Promise<void> {
    // Without a network the menu may lack the entry of a step, and stay open
    const isMenuOpen = 'kormex.appCtrl.getIsMenuDisplayed()';
    const look = async (): Promise<string> =>
      JSON.stringify([await findPage(), await page.evaluate(readLayers), await page.evaluate(isMenuOpen)]);
    for (let steps = 0; steps < mostSteps; steps++) {
      if (await page.evaluate(isLast)) return;
      const before = await look();
      await pressBack();
      await vi
        .waitUntil(async () => (await look()) !== before, { timeout: delay, interval: 50 })
        .catch(() => {
          throw new Error(`Back does nothing on ${before}`);
        });
      await settle();
      if (await page.isVisible(message)) await closeAll();
      if (!(await page.isVisible(question))) continue;
      const isExit = (await page.innerText(question)).includes(general.label.ExitConfirmMsg);
      await page.tap(`.popupYesNoQuestion${isExit ? 'No' : 'Yes'}Btn`);
      await settle();
      if (isExit) return;
    }
    throw new Error('Back leads nowhere');
  }

  return {
    faults,
    openTrips,

    async checkPage(): Promise<void> {
      const { covers } = await page.evaluate(readLayers);
      faults.push(...covers.map((cover) => `The page is covered by ${cover}`));
      await checkList();
      await checkPlan();
    },

    async checkWays(): Promise<void> {
      await leaveByBack();
      // A message may lead elsewhere
      for (let times = 0; times < 2; times++) {
        await openTrips();
        await closeAll();
        if (await checkList()) return;
      }
      faults.push('The menu does not lead to the trips');
    },

    checkSite(): void {
      faults.push(...findDoubles(site).map((part) => `Twice at the site: ${part}`));
    },
  };
}
