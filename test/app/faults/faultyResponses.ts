import type { BrowserContext, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { getPageTraits } from '#kormex/cfg/pageTraits';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { expectErrors } from '../../errors';
import type { Application } from '../application';
import { openMailClient } from '../mailClient';
import { readActionName } from './connection';
import { isBusy } from './patientTraveller';
import {
  actionsWithoutTexts,
  commonFirstActions,
  type Scenario,
  scenarioByAction,
  silentlyFailingActions,
} from './scenarios';
import { faults, removeMarkup, stages } from './spoilResponse';
import { createTraveller, isShown, type Step, type Walk } from './walk';

/** The maximum time that the application may take to show a response, in milliseconds. */
const outcomeTimeout = 30_000;

/**
 * Whether the page asks for confirmation when the traveller goes back. This is simplified: the booking confirmation,
 * for example, doesn't ask.
 */
const hasBackConfirmation = (page: PageId): boolean =>
  page === 'kormex/summary' || page === 'kormex/justification' || !!getPageTraits(page).isRoot;

/** For pages that don't ask for confirmation, the page that the back button leads to. */
const previousPages: Partial<Record<PageId, PageId>> = {
  'kormex/to': 'kormex/search',
  'kormex/outbound': 'kormex/search',
  'kormex/inbound': 'kormex/outbound',
  'kormex/tripFinish': 'kormex/summary',
  'kormex/classicsearchdetailspage': 'kormex/classicsearch',
  'kormex/additionalBaggage': 'kormex/summary',
  'kormex/engagement': 'kormex/engagementCode',
  'kormex/customField': 'kormex/tripFinish',
  'kormex/packageshopper': 'kormex/packageshoppersearch',
  'kormex/pnr': 'kormex/pnrsList',
  'kormex/composeMail': 'kormex/pnr',
  'kormex/approval': 'kormex/approverPnrsList',
};

/** Matches the actions that make a booking. A step must send them only once, even if it taps twice. */
const isBooking = /^(checkout|bookPackageShopper@packageshopper)$/;

/** The maximum number of tries for a step. A step may send several actions, and each of them may fail three times. */
const maxTries = 20;

interface ActionProgress {
  stage: number;
  /** True once the application has received a response with valid data. */
  isOver: boolean;
  /**
   * The response of the booking site, and the request that it belongs to. Used again for repeated requests, so that the
   * site processes the request only once.
   */
  response?: { body: string; headers: Record<string, string>; requestBody: string };
}

/** Runs in the page. Records the actions whose markup is in the JSON that the page parses. */
function recordMarkup(): void {
  const { parse } = JSON;
  const foreignNames = new Set<string>();
  JSON.parse = (text, ...others) => {
    for (const [, name] of String(text).matchAll(/data-foreign=(\S+)/g)) foreignNames.add(name);
    return parse(text, ...others);
  };
  Object.assign(globalThis, { foreignNames });
}

/**
 * Runs in the page. Presses the back button without leaving the page, and returns whether it would have left the page
 * or closed an overlay.
 */
function isBackHandled(): boolean {
  const controller = kormex.appCtrl.getCtrl();
  const { handleBack, raiseEvent } = controller;
  const selection = jQuery('#validation:visible, #overlay:visible');
  let isHandled = false;
  controller.handleBack = () => {
    isHandled = !controller.disableBackButton && (!!controller.getData().popUpView || !controller.isDialogOpen());
  };
  // All messages are closed by now, so the event that closes a message has no effect.
  controller.raiseEvent = (event) => {
    isHandled = (typeof event === 'string' ? event : event.name) !== 'close.message';
  };
  document.dispatchEvent(new Event('backbutton'));
  Object.assign(controller, { handleBack, raiseEvent });
  const wasClosed = selection.is(':hidden');
  selection.show();
  return isHandled || wasClosed;
}

/** Simulates a traveller who closes the message after each faulty response, and then repeats the step. */
function createStubbornTraveller(application: Application, scenario: Scenario) {
  const progressByAction = new Map<ActionName, ActionProgress>();
  /** The failed actions for which no message has appeared yet. */
  let unreportedFailures: ActionName[] = [];
  let pendingRequests = 0;
  /** The number of booking requests since the current step began. */
  let bookings = 0;
  /** The actions whose markup has reached the application. */
  const actionsWithMarkup = new Set<string>();
  /** The failed actions after which the traveller has already gone back, if the page allowed it. */
  const left = new Set<ActionName>();

  async function respondWithFault(route: Route): Promise<void> {
    const request = route.request();
    const name = readActionName(request.url());
    const isTestedElsewhere = commonFirstActions.includes(name) && scenarioByAction[name] !== scenario;
    const progress: ActionProgress = progressByAction.get(name) ?? {
      stage: isTestedElsewhere ? stages.length - 1 : 0,
      isOver: false,
    };
    progressByAction.set(name, progress);
    if (isBooking.test(name)) bookings++;
    const spoil = stages[progress.stage];
    const isLast = progress.stage === stages.length - 1;
    if (!isLast) {
      progress.stage++;
      // A response of another shape isn't a failure if the page needs no data from it, so it requires no message.
      if (!silentlyFailingActions.includes(name) && spoil !== faults['of another shape']) unreportedFailures.push(name);
    }
    if (!spoil) {
      await route.fulfill({ status: 500, body: 'Out of order' });
      return;
    }
    const form = new URLSearchParams(request.postData() ?? '');
    form.set('data', removeMarkup(form.get('data') ?? 'null'));
    const requestBody = String(form);
    // The traveller may be repeating this step because a later one has failed.
    const isRepeated = [...progressByAction.values()].some((other) => other.response && !other.isOver);
    let { response: known } = progress;
    // Accept any repeated booking request, because the traveller may fill in the form in a different order.
    const isKnown = known?.requestBody === requestBody || isBooking.test(name);
    if (!known || !isRepeated || !isKnown) {
      const url = request.url().replace('https:', 'http:');
      const response = await route.fetch({ url, postData: requestBody });
      known = { requestBody, body: await response.text(), headers: response.headers() };
      progress.response = known;
    }
    if (isLast) progress.isOver = true;
    await route.fulfill({ headers: known.headers, body: spoil(known.body, name) });
  }

  async function interceptRequests(context: BrowserContext): Promise<void> {
    await context.route('**/korm/qvb/**', async (route) => {
      // After a corrupted response, the application sends this request only to get a new page ticket.
      if (route.request().postData()?.includes('isCached')) {
        await route.fallback();
        return;
      }
      pendingRequests++;
      await respondWithFault(route).finally(() => pendingRequests--);
    });
  }

  /** Confirms that a change should be repeated, although it may already have been made. */
  async function confirmRepeat(): Promise<void> {
    const { page } = application;
    expect(await page.innerText('#questionText'), String(unreportedFailures)).toMatch('may or may not have been made');
    unreportedFailures = [];
    await page.tap('.popupYesNoQuestionYesBtn');
  }

  /**
   * Waits until the application is idle, and returns whether it shows a message, the page or element of `sign`, or
   * neither. With `mustCome`, keeps waiting until one of the two appears.
   */
  async function waitForOutcome(sign: string, mustCome = false): Promise<'message' | 'there' | 'nothing'> {
    const { page } = application;
    const end = Date.now() + outcomeTimeout;
    while (Date.now() < end) {
      if (pendingRequests === 0 && !(await page.evaluate(isBusy))) {
        if (await page.isVisible('.errorDialog .popup')) return 'message';
        if (await page.isVisible('.popupYesNoQuestionDialog')) await confirmRepeat();
        if (unreportedFailures.length === 0 && (await isShown(application, sign))) return 'there';
        if (unreportedFailures.length === 0 && !mustCome) return 'nothing';
      }
      await page.waitForTimeout(50);
    }
    throw new Error(
      `Neither ${sign} nor a message appeared. Failed actions without a message: [${unreportedFailures}]`,
    );
  }

  async function checkMarkup(): Promise<void> {
    const { foreign, names } = await application.page.evaluate<{ foreign: string[]; names: string[] }>(`({
      foreign: [
        ...[...document.querySelectorAll('[data-foreign]')].map(({ parentElement }) => parentElement.outerHTML.slice(0, 300)),
        ...(globalThis.hasRun ? ['a script has run'] : []),
      ],
      names: [...foreignNames],
    })`);
    expect(foreign).toEqual([]);
    for (const name of names) actionsWithMarkup.add(name);
  }

  async function closeMessage(): Promise<void> {
    const { page } = application;
    const message = await page.waitForSelector('.errorDialog .popup');
    const text = await message.innerText();
    expect(text.length, String(unreportedFailures)).toBeGreaterThan(10);
    expect(text).not.toMatch(/HTTP|xml|Server Error/);
    // A refusal may be shown while the next request is still pending.
    await page.waitForFunction('!kormex.appCtrl.isLoading && !kormex.appCtrl.getCtrl().disableBackButton');
    unreportedFailures = [];
    await application.closeMessage();
    // Another message may follow at once, so wait until this one has been removed.
    await page.waitForFunction((element) => !element.isConnected, message);
  }

  /**
   * Checks that the back button still works after a failure, then returns to the page. Does nothing if the traveller
   * couldn't return.
   */
  async function goBack(comeAgain?: Step): Promise<void> {
    const { page, pressBack, waitForPage } = application;
    const pageId = await page.evaluate(() => kormex.appCtrl.pageEngine?.currentPageId as PageId);
    const previous = previousPages[pageId];
    if (!hasBackConfirmation(pageId) && !(previous && comeAgain)) return;
    await pressBack();
    if (previous && comeAgain) {
      await waitForPage(previous);
      await go(pageId, comeAgain);
    } else if (comeAgain) {
      // The back button has closed an overlay of the page, so open it again.
      await comeAgain();
    } else {
      await page.tap('.popupYesNoQuestionNoBtn');
      await page.waitForSelector('.popupYesNoQuestionNoBtn', { state: 'detached' });
    }
  }

  /**
   * Repeats the step until `sign`, a page id or a selector, is shown. After the first failure of an action, the
   * traveller goes back, and returns with `comeAgain`.
   */
  async function go(sign: string, step: Step, comeAgain?: Step): Promise<void> {
    for (let tries = 0; tries < maxTries; tries++) {
      bookings = 0;
      await step();
      let state = await waitForOutcome(sign, true);
      expect(bookings).toBeLessThan(2);
      await checkMarkup();
      const failed = new Set(unreportedFailures);
      while (state === 'message') {
        await closeMessage();
        state = await waitForOutcome(sign);
      }
      if (state === 'there') return;
      await application.page.waitForFunction(isBackHandled);
      const isNew = [...failed].some((name) => !left.has(name));
      for (const name of failed) left.add(name);
      if (isNew) await goBack(comeAgain);
    }
    throw new Error(`${sign} did not appear after ${maxTries} tries`);
  }

  /**
   * Like `go`, for an element that opens even if the response is faulty. Opens and closes it once for each kind of
   * response.
   */
  async function goOften(sign: string, open: Step, close: Step): Promise<void> {
    for (let times = 0; times < stages.length; times++) {
      await go(sign, open);
      await close();
    }
  }

  return { progressByAction, actionsWithMarkup, interceptRequests, go, goOften };
}

/** Defines a test that walks through the application while the responses to its actions are corrupted in every way. */
export function testFaultyResponses(application: Application, scenario: Scenario, walk: Walk): void {
  test(`${scenario}: faulty responses show a message, and the traveller can continue`, async () => {
    await application.page.context().addInitScript(recordMarkup);
    const phone = scenario === 'mailClient' ? await openMailClient(application) : application;
    const { progressByAction, actionsWithMarkup, interceptRequests, go, goOften } = createStubbornTraveller(
      phone,
      scenario,
    );
    expectErrors(/./);
    phone.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await interceptRequests(application.page.context());
    await walk(createTraveller(phone, { go, goOften }));
    const scenarioActions = (Object.keys(scenarioByAction) as ActionName[]).filter(
      (name) => scenarioByAction[name] === scenario,
    );
    const hasMetAllFaults = (name: ActionName): boolean => {
      const { stage = 0, isOver = false } = progressByAction.get(name) ?? {};
      return isOver || (stage === stages.length - 1 && actionsWithoutTexts.includes(name));
    };
    expect(
      scenarioActions.filter((name) => !hasMetAllFaults(name)),
      'These actions did not receive every kind of faulty response',
    ).toEqual([]);
    expect(
      scenarioActions.filter((name) => actionsWithMarkup.has(name) === actionsWithoutTexts.includes(name)),
      'Each action must either have markup in its responses or be listed in actionsWithoutTexts, but not both',
    ).toEqual([]);
  });
}
