import type { Route } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { createState } from '#site/SiteState';
import general from '../../../src/resources/en/sections/application.json';
import summary from '../../../src/resources/en/sections/summary.json';
import tripFinish from '../../../src/resources/en/sections/tripFinish.json';
import { expectErrors, noteError } from '../../errors';
import type { Application } from '../application';
import { openMailClient } from '../mailClient';
import { transports } from '../variants';
import { type Road, roads } from './roads';
import { findDoubles, listTrips } from './siteChecks';
import { isBusy, readName } from './stubborn';
import { createTraveller, type Step, type Walk } from './walk';

/** Has every case run: each event, next step and transport with each action. */
const isWhole = process.env.INTERRUPTIONS === 'all';

/** What happens when the traveller takes a step. But for the first event the site has done what it was asked for. */
interface Event {
  /** The phone sleeps past the session's limit. Without it, the network is gone. */
  sleeps?: true;
  isBefore?: true;
  /** The answer comes after the traveller's next step. Without it, it never does. */
  isLate?: true;
}

const events: Record<string, Event> = {
  'no network': { isBefore: true },
  'the network gone, and the answer lost': {},
  'the network gone, and the answer late': { isLate: true },
  'the phone asleep, and the answer lost': { sleeps: true },
  'the phone asleep, and the answer late': { sleeps: true, isLate: true },
};

const nextSteps = ['OK', 'back', 'trips', 'the same'] as const;

/** What tells that something may have been done. A plan ends with its session. */
const doubts = {
  plan: [summary.label.openChange, summary.label.openTripChange, summary.label.planDropped],
  trip: [general.label.NotAnswered],
  booking: [tripFinish.label.mayBeChanged, tripFinish.label.notConfirmed],
};

interface Case {
  action: ActionName;
  event: string;
  next: (typeof nextSteps)[number];
  sender: string;
  prepare: string;
}

/** Each action with each event; the traveller's next steps and the transports in turns. */
function listCases(road: Road): Case[] {
  const own = (Object.keys(roads) as ActionName[]).filter((name) => roads[name] === road);
  const all = own.flatMap((action) => Object.keys(events).map((event) => ({ action, event })));
  return all.flatMap((pair, index) =>
    nextSteps.flatMap((next, step) =>
      transports
        .filter((_, place) => isWhole || (index % nextSteps.length === step && (index >> 2) % 2 === place))
        .map(([sender, prepare]) => ({ ...pair, next, sender, prepare })),
    ),
  );
}

/** Ends a walk. */
const isOver = new Error('The rest of the road is not walked');

/** How long a traveller tries to tap what is not in reach, in milliseconds. */
const impatience = 2000;
const patience = 30_000;

/** In the page: the texts of its pop-ups, and what else lies over it. */
function readLayers(): { popUps: string[]; covers: string[] } {
  const find = (selector: string, root: ParentNode = document): HTMLElement[] =>
    [...root.querySelectorAll<HTMLElement>(selector)].filter((element) => element.getClientRects().length > 0);
  const describe = ({ id, className, textContent }: HTMLElement): string =>
    `#${id}.${className}: ${textContent.trim()}`;
  const popUps = find('[aria-modal=true], .modal');
  const closed = popUps.filter((popUp) => find('button, [role=button]', popUp).length === 0);
  const veils = popUps.length > 0 ? [] : find('.popupMask, .popupMaskWin');
  return { popUps: popUps.map(describe), covers: [...find('#loader'), ...closed, ...veils].map(describe) };
}

/** By action, the step of a road on which it leaves. */
type Senders = Map<ActionName, number>;

function useTraveller(application: Application, phone: Application, road: Road, senders: Senders) {
  const { page } = phone;
  const context = application.page.context();
  const { site } = application;
  /** What was wrong, and what the messages have said. */
  const faults: string[] = [];
  const told: string[] = [];
  let position: number | null = null;
  let open = 0;
  let isOffline = false;
  /** The request that meets the event. */
  let held: ActionName | null = null;
  let hasArrived = false;
  let release: (isAnswered: boolean) => void = () => {};

  async function answerLate(route: Route): Promise<void> {
    held = null;
    const released = new Promise<boolean>((resolve) => {
      release = resolve;
    });
    const response = await route.fetch({ url: route.request().url().replace('https:', 'http:') });
    const { 'set-cookie': _, ...headers } = response.headers();
    hasArrived = true;
    // The page may have given up
    if (await released) await route.fulfill({ response, headers }).catch(() => {});
    else await route.abort().catch(() => {});
  }

  async function begin(): Promise<void> {
    context.setDefaultTimeout(patience);
    await context.route('**/korm/qvb/**', async (route) => {
      const name = readName(route.request().url());
      // What the first step, the login, sends by itself is asked for later
      if (position !== null && !senders.get(name)) senders.set(name, position);
      if (isOffline) await route.abort();
      else if (name === held) await answerLate(route);
      else await route.fallback();
    });
    await context.route('**/modules/shopper/**', (route) => (isOffline ? route.abort() : route.fallback()));
    const count = (change: number) => (request: { url(): string }) => {
      if (request.url().includes('/korm/qvb/')) open += change;
    };
    context.on('request', count(1));
    context.on('requestfinished', count(-1));
    context.on('requestfailed', count(-1));
  }

  /** Waits until nothing is under way but what is held; with the flag, the application may be waiting for that. */
  async function settle(isWaiting = false): Promise<void> {
    let times = 0;
    const condition = isWaiting ? 'kormex.appCtrl._updatingLayout' : isBusy;
    // While a page starts anew there is none
    const isAtWork = (): Promise<unknown> => page.evaluate(condition).catch(() => !application.page.isClosed());
    await vi
      .waitUntil(
        async () => {
          times = open > Number(hasArrived) || (await isAtWork()) ? 0 : times + 1;
          return times > 2;
        },
        { timeout: 30_000, interval: 20 },
      )
      .catch(() => {
        throw new Error(`The application waits for ever, after "${told.join('", "')}"`);
      });
  }

  const message = '.errorDialog .popup';
  const question = '.popupYesNoQuestionDialog';

  async function read(): Promise<boolean> {
    const texts = await page.locator(`${message}, ${question}`).allInnerTexts();
    told.push(...texts.map((text) => text.replace(/\s+/g, ' ').trim()));
    return texts.length > 0;
  }

  /** Closes the top message. */
  async function close(answer: 'Yes' | 'No'): Promise<void> {
    const buttons = ['.errorDialog .closeError', `.popupYesNoQuestion${answer}Btn`, '#confirmed button'];
    for (const button of buttons) {
      if (!(await page.isVisible(button))) continue;
      await attempt(() => page.tap(button));
      return;
    }
  }

  async function closeAll(): Promise<void> {
    for (let times = 0; times < 8; times++) {
      await settle();
      if (!(await read()) && !(await page.isVisible('#confirmed button'))) return;
      await close('No');
    }
    faults.push(`A message comes again and again: ${told.at(-1)}`);
  }

  /** Whether the step could be taken. What is not in reach is left. */
  async function attempt(step: Step): Promise<boolean> {
    context.setDefaultTimeout(impatience);
    const isTaken = await step().then(
      () => true,
      (error) => {
        if (error.name !== 'TimeoutError') throw error;
        return false;
      },
    );
    context.setDefaultTimeout(patience);
    return isTaken;
  }

  /** As a phone tells it. Its package is on the phone, and stays in reach. */
  async function setOffline(isOff: boolean): Promise<void> {
    isOffline = isOff;
    await page.evaluate((isOnline) => {
      Object.defineProperty(navigator, 'onLine', { configurable: true, value: isOnline });
      dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
    }, !isOff);
  }

  const findPage = (): Promise<string> => page.evaluate('kormex.appCtrl.pageEngine.currentPageId');
  const isThere = async (sign: string): Promise<boolean> =>
    sign.startsWith('kormex/') ? (await findPage()) === sign : page.isVisible(sign);

  async function openTrips(): Promise<void> {
    await phone.openMenu();
    const entry = page.locator('#home-mytrips-lk, #home-review-lk').first();
    // Who is not logged in has none
    if (await entry.isVisible()) await entry.tap();
    else await phone.pressBack();
  }

  /** Whether this is a trip list, which then has what the site has. */
  async function checkList(): Promise<boolean> {
    const [pageId, loginName] = await page.evaluate<[string, string]>(
      '[kormex.appCtrl.pageEngine.currentPageId, kormex.appCtrl.getCtrl().getUser()?.userId]',
    );
    const isOwn = pageId === 'kormex/pnrsList';
    if (!loginName || !(isOwn || pageId === 'kormex/approverPnrsList')) return false;
    const expected = listTrips(site, loginName, isOwn ? 'PLANNED' : 'REQUESTING_APPROVAL').length;
    const cards = page.locator(isOwn ? '#upcomingTripsId .card' : '#central-page .card');
    await vi
      .waitUntil(async () => (await cards.count()) === expected, { timeout: 5000, interval: 50 })
      .catch(async () => void faults.push(`${pageId} has ${await cards.count()} of ${expected} trips`));
    return true;
  }

  /** Presses back until the application asks whether to close it. */
  async function leaveByBack(): Promise<void> {
    const look = async (): Promise<string> => JSON.stringify([await findPage(), await page.evaluate(readLayers)]);
    for (let times = 0; times < 12; times++) {
      const before = await look();
      // Nobody leaves a mail client so, nor what has just been booked
      if (before.includes('kormex/tripConfirmation')) return;
      if (road === 'mailClient' && /kormex.(search|outlookLogin|pnrsList)/.test(before)) return;
      await phone.pressBack();
      const isChanged = await vi
        .waitUntil(async () => (await look()) !== before, { timeout: 5000, interval: 50 })
        .catch(() => false);
      if (!isChanged) {
        faults.push(`Back does nothing on ${before}`);
        return;
      }
      await settle();
      if (await page.isVisible(message)) await closeAll();
      if (!(await page.isVisible(question))) continue;
      const isExit = (await page.innerText(question)).includes(general.label.ExitConfirmMsg);
      await page.tap(`.popupYesNoQuestion${isExit ? 'No' : 'Yes'}Btn`);
      await settle();
      if (isExit) return;
    }
    faults.push('Back leads nowhere');
  }

  async function interrupt({ action, event: name, next }: Case, sign: string, step: Step): Promise<void> {
    const event = events[name];
    const { changes, isOfLogin } = actionRules[action];
    const start = await findPage();
    if (event.isBefore) {
      await setOffline(true);
      await attempt(step);
    } else {
      held = action;
      // A part of the step may have to wait for the answer
      const taken = step().catch(() => {});
      const isAsked = async (): Promise<boolean> => {
        if (!hasArrived && (await page.isVisible(message))) await attempt(phone.closeMessage);
        return hasArrived;
      };
      await Promise.race([taken.then(() => vi.waitUntil(isAsked)), vi.waitUntil(() => hasArrived)]);
      if (event.sleeps) {
        site.sessions.endAll();
        await context.clearCookies();
        await phone.leaveAlone(60);
        const hadSession = await page.evaluate('!!kormex.appCtrl.getCtrl().getUser()');
        await page.evaluate("document.dispatchEvent(new Event('resume'))");
        if (hadSession && !isOfLogin) await page.waitForSelector(message);
      } else {
        await setOffline(true);
        if (event.isLate) await setOffline(false);
      }
      if (!event.isLate) {
        release(false);
        hasArrived = false;
      }
    }
    const isAwaited = event.sleeps ? !!isOfLogin : changes === 'booking' || road === 'mailClient';
    const isWaiting = hasArrived && isAwaited;
    await settle(isWaiting);
    await read();
    if (next === 'OK') {
      await close('Yes');
    } else if (next === 'back') {
      await phone.pressBack();
    } else {
      await close('No');
      await settle(isWaiting);
      if (next === 'trips') await attempt(openTrips);
      else if (await isThere(start)) await attempt(step);
    }
    await settle(isWaiting);
    await read();
    if (isOffline) await setOffline(false);
    release(true);
    hasArrived = false;
    await settle();
    const isSeen = await isThere(sign);
    await closeAll();
    const { covers } = await page.evaluate(readLayers);
    if (covers.length > 0) faults.push(`The page is covered by ${covers}`);

    const isDoubted = (doubt: string): boolean => told.some((text) => text.includes(doubt));
    const expected = changes === 'plan' && event.sleeps ? [general.label.SessionTimeout] : changes && doubts[changes];
    if (expected && !event.isBefore && !isSeen && !expected.some(isDoubted)) faults.push(`Not told of ${changes}`);
    if (/login$/i.test(await findPage())) await take(step, sign);
    else if (!isSeen && (await isThere(start))) await takeAgain(step, sign);
    await checkList();
    await leaveByBack();
    // A message may lead elsewhere
    let isListed = false;
    for (let times = 0; times < 2 && !isListed; times++) {
      await openTrips();
      await closeAll();
      isListed = await checkList();
    }
    if (!isListed) faults.push('The menu does not lead to the trips');
    faults.push(...findDoubles(site).map((part) => `Twice at the site: ${part}`));
  }

  /** Who is still on the page can take the step, or is told why not. */
  async function takeAgain(step: Step, sign: string): Promise<void> {
    if (!(await attempt(step))) return;
    await vi
      .waitUntil(async () => (await isThere(sign)) || (await page.isVisible(`${message}, ${question}`)), {
        timeout: 10_000,
      })
      .catch(() => faults.push(`After all that the step does not lead to ${sign}`));
    await closeAll();
  }

  /** Takes the step until the sign is there. A message may have to be closed, and may lead elsewhere. */
  async function take(step: Step, sign: string): Promise<void> {
    let isTold = true;
    while (isTold) {
      await step();
      isTold = false;
      await vi.waitUntil(
        async () => {
          await settle();
          if (!(await page.isVisible(message))) return isTold || isThere(sign);
          isTold = true;
          await phone.closeMessage();
          return false;
        },
        { timeout: patience },
      );
      if (await isThere(sign)) return;
    }
  }

  /** Walks as far as the case, or to the end. */
  async function follow(walk: Walk, interrupted?: Case): Promise<void> {
    let steps = 0;
    const go = async (sign: string, step: Step): Promise<void> => {
      const place = steps++;
      if (interrupted && senders.get(interrupted.action) === place) {
        await interrupt(interrupted, sign, step);
        throw isOver;
      }
      position = place;
      await take(step, sign);
      position = null;
    };
    const goOften = async (sign: string, open: Step, close: Step): Promise<void> => {
      await go(sign, open);
      await close();
    };
    await walk(createTraveller(phone, { go, goOften }));
  }
  return { begin, follow, faults, told };
}

/** Walks a road again and again, and each time something else happens to one of its actions. */
export function testInterruptions(application: Application, road: Road, walk: Walk): void {
  const senders: Senders = new Map();
  let isKnown = false;

  test.each(listCases(road))('$action, $event, then $next, by $sender', async (given) => {
    const { site, page } = application;
    await page.addInitScript(`document.addEventListener('deviceready', () => { ${given.prepare} }, true)`);
    expectErrors('ERR_FAILED');
    noteError('ERR_FAILED');
    const start = async (): Promise<ReturnType<typeof useTraveller>> => {
      site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
      const phone = road === 'mailClient' ? await openMailClient(application) : application;
      const traveller = useTraveller(application, phone, road, senders);
      await traveller.begin();
      return traveller;
    };
    if (!isKnown) {
      await (await start()).follow(walk);
      isKnown = true;
      Object.assign(site, createState());
      await page.context().clearCookies();
      await page.evaluate('localStorage.clear()');
    }
    expect(senders.get(given.action), 'No step of the road sends it').toBeDefined();
    const { follow, faults, told } = await start();
    await follow(walk, given).catch((error) => {
      if (error !== isOver) throw error;
    });
    expect(faults, `${faults.join('; ')}, after the messages "${told.join('", "')}"`).toHaveLength(0);
  });
}
