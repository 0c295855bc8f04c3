import type { BrowserContext, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { findTraits } from '#kormex/cfg/pageTraits';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { expectErrors } from '../../errors';
import type { Application } from '../application';
import { openMailClient } from '../mailClient';
import { readName } from './line';
import { isBusy } from './patientTraveller';
import { beginnings, mayBeSilent, type Road, roads, withoutTexts } from './roads';
import { faults, removeMarkup, stages } from './spoilAnswer';
import { createTraveller, isThere, type Step, type Walk } from './walk';

/** How long an answer may take to show, in milliseconds. */
const patience = 30_000;

/** Whether the page asks before it is left. */
const asksOnBack = (page: PageId): boolean =>
  page === 'kormex/summary' || page === 'kormex/justification' || !!findTraits(page).isRoot;

/** Where back leads from the others. */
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

/** They must leave once a step, however quick its taps are. */
const isBooking = /^(checkout|bookPackageShopper@packageshopper)$/;

/** A step may take several actions, and each of them may fail three times. */
const mostTries = 20;

interface Encounter {
  stage: number;
  /** Some answer has got through. */
  isOver: boolean;
  /** The site acts once, however often its answer is spoilt. */
  answer?: { body: string; headers: Record<string, string>; asked: string };
}

/** In the page: notes of which actions it reads markup. */
function noteMarkup(): void {
  const { parse } = JSON;
  const foreignNames = new Set<string>();
  JSON.parse = (text, ...others) => {
    for (const [, name] of String(text).matchAll(/data-foreign=(\S+)/g)) foreignNames.add(name);
    return parse(text, ...others);
  };
  Object.assign(globalThis, { foreignNames });
}

/** In the page: presses back, but stays. Gives whether it would have led away, or closed what lies over the page. */
function tryBack(): boolean {
  const controller = kormex.appCtrl.getCtrl();
  const { handleBack, raiseEvent } = controller;
  const selection = jQuery('#validation:visible, #overlay:visible');
  let isHeard = false;
  controller.handleBack = () => {
    isHeard = !controller.disableBackButton && (!!controller.getData().popUpView || !controller.isDialogOpen());
  };
  // There is no message any more that it could close
  controller.raiseEvent = (event) => {
    isHeard = (typeof event === 'string' ? event : event.name) !== 'close.message';
  };
  document.dispatchEvent(new Event('backbutton'));
  Object.assign(controller, { handleBack, raiseEvent });
  const wasClosed = selection.is(':hidden');
  selection.show();
  return isHeard || wasClosed;
}

/** A traveller who goes on whatever the booking site answers: closes the message and takes the step again. */
function useStubbornTraveller(application: Application, road: Road) {
  const met = new Map<ActionName, Encounter>();
  /** Failures that no message has told yet. */
  let untold: ActionName[] = [];
  let open = 0;
  let bookings = 0;
  /** Actions whose markup has come to the application. */
  const read = new Set<string>();
  /** Those after whose failure the traveller has gone back. */
  const left = new Set<ActionName>();

  async function answer(route: Route): Promise<void> {
    const request = route.request();
    const name = readName(request.url());
    const isPassed = beginnings.includes(name) && roads[name] !== road;
    const encounter: Encounter = met.get(name) ?? { stage: isPassed ? stages.length - 1 : 0, isOver: false };
    met.set(name, encounter);
    if (isBooking.test(name)) bookings++;
    const spoil = stages[encounter.stage];
    const isLast = encounter.stage === stages.length - 1;
    if (!isLast) {
      encounter.stage++;
      // Where nothing was to be read, another shape changes nothing
      if (!mayBeSilent.includes(name) && spoil !== faults['of another shape']) untold.push(name);
    }
    if (!spoil) {
      await route.fulfill({ status: 500, body: 'Out of order' });
      return;
    }
    const form = new URLSearchParams(request.postData() ?? '');
    form.set('data', removeMarkup(form.get('data') ?? 'null'));
    const asked = String(form);
    // A later step may have failed, for which the traveller takes this one again
    const isRepeated = [...met.values()].some((other) => other.answer && !other.isOver);
    let { answer: known } = encounter;
    // Who comes back to a form may fill it in in another order
    const isKnown = known?.asked === asked || isBooking.test(name);
    if (!known || !isRepeated || !isKnown) {
      const url = request.url().replace('https:', 'http:');
      const response = await route.fetch({ url, postData: asked });
      known = { asked, body: await response.text(), headers: response.headers() };
      encounter.answer = known;
    }
    if (isLast) encounter.isOver = true;
    await route.fulfill({ headers: known.headers, body: spoil(known.body, name) });
  }

  async function begin(context: BrowserContext): Promise<void> {
    await context.route('**/korm/qvb/**', async (route) => {
      // Asks for the page ticket alone, after an answer that was spoilt
      if (route.request().postData()?.includes('isCached')) {
        await route.fallback();
        return;
      }
      open++;
      await answer(route).finally(() => open--);
    });
  }

  /** What may have been done or not is asked, and done again. */
  async function doAgain(): Promise<void> {
    const { page } = application;
    expect(await page.innerText('#questionText'), String(untold)).toMatch('may have been made or not');
    untold = [];
    await page.tap('.popupYesNoQuestionYesBtn');
  }

  /** Waits until nothing is under way: there is a message, the sign, or, unless one of them has to come, neither. */
  async function settle(sign: string, mustCome = false): Promise<'message' | 'there' | 'nothing'> {
    const { page } = application;
    const end = Date.now() + patience;
    while (Date.now() < end) {
      if (open === 0 && !(await page.evaluate(isBusy))) {
        if (await page.isVisible('.errorDialog .popup')) return 'message';
        if (await page.isVisible('.popupYesNoQuestionDialog')) await doAgain();
        if (untold.length === 0 && (await isThere(application, sign))) return 'there';
        if (untold.length === 0 && !mustCome) return 'nothing';
      }
      await page.waitForTimeout(50);
    }
    throw new Error(`Neither a message nor ${sign} after ${untold}`);
  }

  async function checkPage(): Promise<void> {
    const { foreign, names } = await application.page.evaluate<{ foreign: string[]; names: string[] }>(`({
      foreign: [
        ...[...document.querySelectorAll('[data-foreign]')].map(({ parentElement }) => parentElement.outerHTML.slice(0, 300)),
        ...(globalThis.hasRun ? ['a script has run'] : []),
      ],
      names: [...foreignNames],
    })`);
    expect(foreign).toEqual([]);
    for (const name of names) read.add(name);
  }

  async function closeMessage(): Promise<void> {
    const { page } = application;
    const message = await page.waitForSelector('.errorDialog .popup');
    const text = await message.innerText();
    expect(text.length, String(untold)).toBeGreaterThan(10);
    expect(text).not.toMatch(/HTTP|xml|Server Error/);
    // A refusal may be told while the next action is on its way
    await page.waitForFunction('!kormex.appCtrl.isLoading && !kormex.appCtrl.getCtrl().disableBackButton');
    untold = [];
    await application.closeMessage();
    // Another one may follow at once
    await page.waitForFunction((element) => !element.isConnected, message);
  }

  /** After a failure back still works, and the traveller returns. */
  async function goBack(comeAgain?: Step): Promise<void> {
    const { page, pressBack, waitForPage } = application;
    const pageId = await page.evaluate(() => kormex.appCtrl.pageEngine?.currentPageId as PageId);
    const previous = previousPages[pageId];
    if (!asksOnBack(pageId) && !(previous && comeAgain)) return;
    await pressBack();
    if (previous && comeAgain) {
      await waitForPage(previous);
      await go(pageId, comeAgain);
    } else if (comeAgain) {
      // It has closed what lay over the page
      await comeAgain();
    } else {
      await page.tap('.popupYesNoQuestionNoBtn');
      await page.waitForSelector('.popupYesNoQuestionNoBtn', { state: 'detached' });
    }
  }

  /**
   * Takes the step until the page, or what the selector names, is there. After the first failure of an action the
   * traveller goes back, and comes again by the other step.
   */
  async function go(sign: string, step: Step, comeAgain?: Step): Promise<void> {
    for (let tries = 0; tries < mostTries; tries++) {
      bookings = 0;
      await step();
      let state = await settle(sign, true);
      expect(bookings).toBeLessThan(2);
      await checkPage();
      const failed = new Set(untold);
      while (state === 'message') {
        await closeMessage();
        state = await settle(sign);
      }
      if (state === 'there') return;
      await application.page.waitForFunction(tryBack);
      const isNew = [...failed].some((name) => !left.has(name));
      for (const name of failed) left.add(name);
      if (isNew) await goBack(comeAgain);
    }
    throw new Error(`No way on to ${sign}`);
  }

  /** For what opens without its answer, too: opens it for each fault, and once more. */
  async function goOften(sign: string, open: Step, close: Step): Promise<void> {
    for (let times = 0; times < stages.length; times++) {
      await go(sign, open);
      await close();
    }
  }

  return { met, read, begin, go, goOften };
}

/** Walks a road on which the answers to its actions are spoilt in each way. */
export function testAnswers(application: Application, road: Road, walk: Walk): void {
  test(`${road}: whatever the booking site answers, there is a message and a way on`, async () => {
    await application.page.context().addInitScript(noteMarkup);
    const phone = road === 'mailClient' ? await openMailClient(application) : application;
    const { met, read, begin, go, goOften } = useStubbornTraveller(phone, road);
    expectErrors(/./);
    phone.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await begin(application.page.context());
    await walk(createTraveller(phone, { go, goOften }));
    const own = (Object.keys(roads) as ActionName[]).filter((name) => roads[name] === road);
    const hasMetAll = (name: ActionName): boolean => {
      const { stage = 0, isOver = false } = met.get(name) ?? {};
      return isOver || (stage === stages.length - 1 && withoutTexts.includes(name));
    };
    expect(
      own.filter((name) => !hasMetAll(name)),
      'These actions have not met every fault',
    ).toEqual([]);
    expect(
      own.filter((name) => read.has(name) === withoutTexts.includes(name)),
      'The application got no markup of these, or some of those without texts',
    ).toEqual([]);
  });
}
