import { expect, test, vi } from 'vitest';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { createState } from '#site/SiteState';
import general from '../../../src/resources/en/sections/application.json';
import { expectErrors, recordError } from '../../errors';
import type { Application } from '../application';
import { openMailClient } from '../mailClient';
import { transports } from '../variants';
import { changeMessages, createRecoveryChecks } from './aftermath';
import { simulateConnection } from './connection';
import { createPatientTraveller, message, question } from './patientTraveller';
import { type Scenario, scenarioByAction } from './scenarios';
import { createTraveller, isShown, type Step, type Walk } from './walk';

/** An interruption while the traveller takes a step: the network fails, or the phone sleeps. */
interface Event {
  /** The network fails before the request is sent. Otherwise, the booking site receives and processes the request. */
  isOfflineBefore?: true;
  /** The phone sleeps until the session has expired. Otherwise, the network fails. */
  sleeps?: true;
  /** The response arrives after the traveller's next step. Otherwise, it is lost, unless `isUnread` is set. */
  isLate?: true;
  /** The response has arrived before the interruption, but the traveller hasn't read the result yet. */
  isUnread?: true;
}

const events: Record<string, Event> = {
  'the device is offline': { isOfflineBefore: true },
  'the network fails (response lost)': {},
  'the network fails (response delayed)': { isLate: true },
  'the phone sleeps (response lost)': { sleeps: true },
  'the phone sleeps (response delayed)': { sleeps: true, isLate: true },
  'the phone sleeps (result unread)': { sleeps: true, isUnread: true },
};

const nextSteps = ['the OK button', 'the back button', 'the trip list', 'the same step'] as const;

/** All combinations of the traveller's next step and the transport that sends the requests. */
const continuations = transports.flatMap(([sender, setupScript]) =>
  nextSteps.map((next) => ({ next, sender, setupScript })),
);

type Case = (typeof continuations)[number] & { action: ActionName; event: string };

/**
 * Lists the test cases for one path through the application. Each action that changes a trip or makes a booking is
 * tested with every event, and any other action with one event. The traveller's next steps and the transports alternate
 * between the cases. With INTERRUPTIONS=all, every combination is tested, which takes an hour.
 */
function listCases(scenario: Scenario): Case[] {
  const isExhaustive = process.env.INTERRUPTIONS === 'all';
  const pairs = (Object.keys(scenarioByAction) as ActionName[]).flatMap((action, position) => {
    const { changes } = actionRules[action];
    const needsAllEvents = isExhaustive || changes === 'trip' || changes === 'booking';
    const names = Object.keys(events);
    return names
      .filter((_, index) => needsAllEvents || index === position % names.length)
      .map((event) => ({ action, event }));
  });
  const cases = pairs.flatMap((pair, position) =>
    continuations
      .filter((_, index) => isExhaustive || index === position % continuations.length)
      .map((continuation) => ({ ...pair, ...continuation })),
  );
  return cases.filter(({ action }) => scenarioByAction[action] === scenario);
}

/** Thrown to stop a walk after the step that was interrupted. */
const endOfWalk = new Error('The walk ends after the interrupted step');

/** For each action, the position of the step that sends it. */
type StepsByAction = Map<ActionName, number>;

async function createInterruptedTraveller(application: Application, scenario: Scenario, stepsByAction: StepsByAction) {
  const phone = scenario === 'mailClient' ? await openMailClient(application) : application;
  const { page, site } = phone;
  const context = application.page.context();
  let position: number | null = null;
  const connection = simulateConnection(context, page, (name) => {
    // The login (step 0) also sends actions by itself. If a later step sends the same action, that step counts.
    if (position !== null && !stepsByAction.get(name)) stepsByAction.set(name, position);
  });
  const traveller = createPatientTraveller(application, phone, connection);
  const {
    seenMessages,
    waitUntilIdle,
    readVisibleMessages,
    recordMessages,
    attempt,
    close,
    closeAllDialogs,
    getCurrentPageId,
    repeatUntilShown,
  } = traveller;
  const { faults, openTripList, checkPage, checkNavigation, checkForDuplicates } = createRecoveryChecks(
    phone,
    traveller,
  );

  /**
   * Starts a step and waits until the booking site has processed its request. Doesn't wait for the end of the step,
   * which may need the response.
   */
  async function startStep(action: ActionName, step: Step): Promise<void> {
    connection.holdNextResponse(action);
    let isStepDone = false;
    const end = (): void => {
      isStepDone = true;
    };
    void step().then(end, end);
    await vi.waitUntil(async () => {
      if (!connection.isHolding() && isStepDone && (await page.isVisible(message))) await attempt(phone.closeMessage);
      return connection.isHolding();
    });
  }

  async function simulateSleep(): Promise<void> {
    site.sessions.endAllSessions();
    await context.clearCookies();
    await phone.simulateIdleTime(60);
    await phone.resume();
  }

  async function takeNextStep(next: Case['next'], step: Step, start: string, isWaiting: boolean): Promise<void> {
    if (next === 'the OK button') {
      await close('Yes');
    } else if (next === 'the back button') {
      await phone.pressBack();
    } else {
      await close('No');
      await waitUntilIdle(isWaiting);
      if (next === 'the trip list') await attempt(openTripList);
      else if (await isShown(phone, start)) await attempt(step);
    }
  }

  /** Repeats the step if it is still possible on the page, and checks that it succeeds or shows a message. */
  async function repeatStep(step: Step, sign: string): Promise<void> {
    if (!(await attempt(step))) return;
    const hasReacted = async (): Promise<boolean> =>
      (await isShown(phone, sign)) || (await page.isVisible(`${message}, ${question}`));
    await vi
      .waitUntil(hasReacted)
      .catch(() => faults.push(`After the step was repeated, neither ${sign} nor a message appeared`));
    await closeAllDialogs();
    await checkPage();
  }

  async function interrupt({ action, event, next }: Case, sign: string, step: Step): Promise<void> {
    const { isOfflineBefore, sleeps, isLate, isUnread } = events[event];
    const { changes, isLoginAction } = actionRules[action];
    const start = await getCurrentPageId();
    let unread: string[] = [];
    /** True if the page shows the result of a change. It must then stay on the screen. */
    let isResult = false;
    if (isOfflineBefore) {
      await connection.setOffline(true);
      await attempt(step);
    } else {
      await startStep(action, step);
      if (isUnread) {
        connection.release(true);
        await waitUntilIdle();
        unread = await readVisibleMessages();
        isResult = unread.length === 0 && (changes === 'trip' || changes === 'booking');
      }
      if (sleeps) await simulateSleep();
      else await connection.setOffline(true);
      if (isLate) await connection.setOffline(false);
      else connection.release(false);
    }
    // On the mail page, the application ignores the end of the session until the traveller's next step.
    const isLeftAlone = start === 'kormex/composeMail';
    // A mail client doesn't inform the embedded application when the network fails, so the request stays pending.
    const isAwaited = sleeps ? isLoginAction || isLeftAlone : changes === 'booking' || scenario === 'mailClient';
    const isWaiting = connection.isHolding() && !!isAwaited;
    if (sleeps && !isLoginAction && !isResult && !isLeftAlone) await page.waitForSelector(message);
    await waitUntilIdle(isWaiting);
    await recordMessages();
    if (isResult && !(await isShown(phone, sign)))
      faults.push(`The page no longer shows the result of the change: ${sign}`);
    const isUnseen = (text: string): boolean => !seenMessages.some((known) => known.includes(text));
    faults.push(
      ...unread.filter(isUnseen).map((text) => `A message disappeared before the traveller had read it: "${text}"`),
    );
    await takeNextStep(next, step, start, isWaiting);
    await waitUntilIdle(isWaiting);
    await recordMessages();
    await connection.setOffline(false);
    connection.release(true);
    await waitUntilIdle();

    const isSeen = await isShown(phone, sign);
    await closeAllDialogs();
    // When a session ends, the booking site discards its trip plan. The traveller then only reads that the session has
    // expired.
    const expected = changes === 'plan' && sleeps ? [general.label.SessionTimeout] : changes && changeMessages[changes];
    const isReported = expected?.some((expectedText) => seenMessages.some((text) => text.includes(expectedText)));
    if (expected && !isOfflineBefore && !isUnread && !isSeen && !isReported)
      faults.push(`No message informed the traveller about the interrupted change (${changes})`);
    await checkPage();
    if (/login$/i.test(await getCurrentPageId())) await repeatUntilShown(step, sign);
    else if (!isSeen && (await isShown(phone, start))) await repeatStep(step, sign);
    await checkNavigation();
    checkForDuplicates();
  }

  /** Walks as far as the step that the case interrupts, or to the end without a case. */
  async function follow(walk: Walk, interrupted?: Case): Promise<void> {
    let steps = 0;
    const go = async (sign: string, step: Step): Promise<void> => {
      const stepIndex = steps++;
      if (interrupted && stepsByAction.get(interrupted.action) === stepIndex) {
        await interrupt(interrupted, sign, step);
        throw endOfWalk;
      }
      position = stepIndex;
      await repeatUntilShown(step, sign);
      position = null;
    };
    const goOften = async (sign: string, open: Step, closeAgain: Step): Promise<void> => {
      await go(sign, open);
      await closeAgain();
    };
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await connection.interceptRequests();
    await walk(createTraveller(phone, { go, goOften })).catch((error) => {
      if (error !== endOfWalk) throw error;
    });
  }

  return { follow, faults, told: seenMessages };
}

/**
 * Defines a test for each case. It walks the same path through the application, interrupts one of the actions, and
 * checks that the traveller can continue.
 */
export function testInterruptions(application: Application, scenario: Scenario, walk: Walk): void {
  const stepsByAction: StepsByAction = new Map();
  let hasScouted = false;

  test.each(listCases(scenario))(
    '$action sent by $sender: when $event, the traveller can continue with $next',
    async (testCase) => {
      const { site, page } = application;
      await page.addInitScript(`document.addEventListener('deviceready', () => { ${testCase.setupScript} }, true)`);
      // Not every page reports a lost response. Note the error here, because `expectErrors` requires it to occur.
      expectErrors('ERR_FAILED');
      recordError('ERR_FAILED');
      // Walk the path once without an interruption, to find out which step sends which action.
      if (!hasScouted) {
        const scout = await createInterruptedTraveller(application, scenario, stepsByAction);
        await scout.follow(walk);
        hasScouted = true;
        Object.assign(site, createState());
        await page.context().clearCookies();
        await page.evaluate('localStorage.clear()');
      }
      expect(stepsByAction.get(testCase.action), 'No step of the path sends this action').toBeDefined();
      const { follow, faults, told } = await createInterruptedTraveller(application, scenario, stepsByAction);
      await follow(walk, testCase);
      expect(faults, `${faults.join('; ')}. Messages shown: "${told.join('", "')}"`).toHaveLength(0);
    },
  );
}
