import { expect, test, vi } from 'vitest';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { createState } from '#site/SiteState';
import general from '../../../src/resources/en/sections/application.json';
import { expectErrors, noteError } from '../../errors';
import type { Application } from '../application';
import { openMailClient } from '../mailClient';
import { transports } from '../variants';
import { doubts, useAftermath } from './aftermath';
import { useLine } from './line';
import { message, question, usePatientTraveller } from './patientTraveller';
import { type Road, roads } from './roads';
import { createTraveller, isThere, type Step, type Walk } from './walk';

/** An interruption while the traveller takes a step: the network fails, or the phone sleeps. */
interface Event {
  /** The network fails before the request is sent. Otherwise, the booking site receives and processes the request. */
  isBefore?: true;
  /** The phone sleeps until the session has expired. Otherwise, the network fails. */
  sleeps?: true;
  /** The response arrives after the traveller's next step. Otherwise, it is lost, unless `isUnread` is set. */
  isLate?: true;
  /** The response has arrived before the interruption, but the traveller hasn't read the result yet. */
  isUnread?: true;
}

const events: Record<string, Event> = {
  'no network': { isBefore: true },
  'the network gone, and the answer lost': {},
  'the network gone, and the answer late': { isLate: true },
  'the phone asleep, and the answer lost': { sleeps: true },
  'the phone asleep, and the answer late': { sleeps: true, isLate: true },
  'the phone asleep, the answer unread': { sleeps: true, isUnread: true },
};

const nextSteps = ['OK', 'back', 'trips', 'the same'] as const;

/** All combinations of the traveller's next step and the transport that sends the requests. */
const ways = transports.flatMap(([sender, prepare]) => nextSteps.map((next) => ({ next, sender, prepare })));

type Case = (typeof ways)[number] & { action: ActionName; event: string };

/**
 * Lists the test cases for one path through the application. Each action that changes a trip or makes a booking is
 * tested with every event, and any other action with one event. The traveller's next steps and the transports alternate
 * between the cases. With INTERRUPTIONS=all, every combination is tested, which takes an hour.
 */
function listCases(road: Road): Case[] {
  const isWhole = process.env.INTERRUPTIONS === 'all';
  const pairs = (Object.keys(roads) as ActionName[]).flatMap((action, place) => {
    const { changes } = actionRules[action];
    const meetsAll = isWhole || changes === 'trip' || changes === 'booking';
    const names = Object.keys(events);
    return names.filter((_, index) => meetsAll || index === place % names.length).map((event) => ({ action, event }));
  });
  const cases = pairs.flatMap((pair, place) =>
    ways.filter((_, index) => isWhole || index === place % ways.length).map((way) => ({ ...pair, ...way })),
  );
  return cases.filter(({ action }) => roads[action] === road);
}

/** Thrown to stop a walk after the step that was interrupted. */
const isOver = new Error('The rest of the road is not walked');

/** For each action, the position of the step that sends it. */
type Senders = Map<ActionName, number>;

async function useInterruptedTraveller(application: Application, road: Road, senders: Senders) {
  const phone = road === 'mailClient' ? await openMailClient(application) : application;
  const { page, site } = phone;
  const context = application.page.context();
  let position: number | null = null;
  const line = useLine(context, page, (name) => {
    // The login (step 0) also sends actions by itself. If a later step sends the same action, that step counts.
    if (position !== null && !senders.get(name)) senders.set(name, position);
  });
  const traveller = usePatientTraveller(application, phone, line);
  const { told, settle, look, read, attempt, close, closeAll, findPage, take } = traveller;
  const { faults, openTrips, checkPage, checkWays, checkSite } = useAftermath(phone, traveller);

  /**
   * Starts a step and waits until the booking site has processed its request. Doesn't wait for the end of the step,
   * which may need the response.
   */
  async function ask(action: ActionName, step: Step): Promise<void> {
    line.hold(action);
    let isTaken = false;
    const end = (): void => {
      isTaken = true;
    };
    void step().then(end, end);
    await vi.waitUntil(async () => {
      if (!line.isHolding() && isTaken && (await page.isVisible(message))) await attempt(phone.closeMessage);
      return line.isHolding();
    });
  }

  async function sleep(): Promise<void> {
    site.sessions.endAll();
    await context.clearCookies();
    await phone.leaveAlone(60);
    await phone.resume();
  }

  async function takeNextStep(next: Case['next'], step: Step, start: string, isWaiting: boolean): Promise<void> {
    if (next === 'OK') {
      await close('Yes');
    } else if (next === 'back') {
      await phone.pressBack();
    } else {
      await close('No');
      await settle(isWaiting);
      if (next === 'trips') await attempt(openTrips);
      else if (await isThere(phone, start)) await attempt(step);
    }
  }

  /** Repeats the step if it is still possible on the page, and checks that it succeeds or shows a message. */
  async function takeAgain(step: Step, sign: string): Promise<void> {
    if (!(await attempt(step))) return;
    const isHeard = async (): Promise<boolean> =>
      (await isThere(phone, sign)) || (await page.isVisible(`${message}, ${question}`));
    await vi.waitUntil(isHeard).catch(() => faults.push(`In the end the step does not lead to ${sign}`));
    await closeAll();
    await checkPage();
  }

  async function interrupt({ action, event, next }: Case, sign: string, step: Step): Promise<void> {
    const { isBefore, sleeps, isLate, isUnread } = events[event];
    const { changes, isLoginAction } = actionRules[action];
    const start = await findPage();
    let unread: string[] = [];
    /** True if the page shows the result of a change. It must then stay on the screen. */
    let isResult = false;
    if (isBefore) {
      await line.setOffline(true);
      await attempt(step);
    } else {
      await ask(action, step);
      if (isUnread) {
        line.release(true);
        await settle();
        unread = await look();
        isResult = unread.length === 0 && (changes === 'trip' || changes === 'booking');
      }
      if (sleeps) await sleep();
      else await line.setOffline(true);
      if (isLate) await line.setOffline(false);
      else line.release(false);
    }
    const isLeftAlone = start === 'kormex/composeMail';
    // A mail client doesn't inform the embedded application when the network fails, so the request stays pending.
    const isAwaited = sleeps ? isLoginAction || isLeftAlone : changes === 'booking' || road === 'mailClient';
    const isWaiting = line.isHolding() && !!isAwaited;
    if (sleeps && !isLoginAction && !isResult && !isLeftAlone) await page.waitForSelector(message);
    await settle(isWaiting);
    await read();
    if (isResult && !(await isThere(phone, sign))) faults.push(`What was done is gone: ${sign}`);
    const isLost = (text: string): boolean => !told.some((known) => known.includes(text));
    faults.push(...unread.filter(isLost).map((text) => `Nobody has read "${text}"`));
    await takeNextStep(next, step, start, isWaiting);
    await settle(isWaiting);
    await read();
    await line.setOffline(false);
    line.release(true);
    await settle();

    const isSeen = await isThere(phone, sign);
    await closeAll();
    // When a session ends, the booking site discards its trip plan. The traveller then only reads that the session has
    // expired.
    const expected = changes === 'plan' && sleeps ? [general.label.SessionTimeout] : changes && doubts[changes];
    const isTold = expected?.some((doubt) => told.some((text) => text.includes(doubt)));
    if (expected && !isBefore && !isUnread && !isSeen && !isTold)
      faults.push(`Nothing tells that a ${changes} may have been changed`);
    await checkPage();
    if (/login$/i.test(await findPage())) await take(step, sign);
    else if (!isSeen && (await isThere(phone, start))) await takeAgain(step, sign);
    await checkWays();
    checkSite();
  }

  /** Walks as far as the step that the case interrupts, or to the end without a case. */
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
    const goOften = async (sign: string, open: Step, closeAgain: Step): Promise<void> => {
      await go(sign, open);
      await closeAgain();
    };
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await line.begin();
    await walk(createTraveller(phone, { go, goOften })).catch((error) => {
      if (error !== isOver) throw error;
    });
  }

  return { follow, faults, told };
}

/**
 * Defines a test for each case. It walks the same path through the application, interrupts one of the actions, and
 * checks that the traveller can continue.
 */
export function testInterruptions(application: Application, road: Road, walk: Walk): void {
  const senders: Senders = new Map();
  let isKnown = false;

  test.each(listCases(road))('$action sent by $sender, "$event": travellers can go on with "$next"', async (given) => {
    const { site, page } = application;
    await page.addInitScript(`document.addEventListener('deviceready', () => { ${given.prepare} }, true)`);
    // Not every page reports a lost response. Note the error here, because `expectErrors` requires it to occur.
    expectErrors('ERR_FAILED');
    noteError('ERR_FAILED');
    if (!isKnown) {
      const scout = await useInterruptedTraveller(application, road, senders);
      await scout.follow(walk);
      isKnown = true;
      Object.assign(site, createState());
      await page.context().clearCookies();
      await page.evaluate('localStorage.clear()');
    }
    expect(senders.get(given.action), 'No step of the road sends it').toBeDefined();
    const { follow, faults, told } = await useInterruptedTraveller(application, road, senders);
    await follow(walk, given);
    expect(faults, `${faults.join('; ')}, after the messages "${told.join('", "')}"`).toHaveLength(0);
  });
}
