import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { findTraveller } from '#site/data/travellers';
import { expectErrors } from '../../errors';
import { type Application, useApplication } from '../application';
import { type Road, roads } from './roads';

/** What runs, or stands in the page, when a text is taken for the page's own. */
const markup = `'"><img data-foreign src=x onerror=hasRun=1>`;

/** Codes, dates, addresses and choices, which a page may take as they are. */
const isCode =
  /date|url|json|ids?$|status|colou?r|allowed|mail|fileAsString|sso|bound|ability|site|dob|code|type|unit/i;

type Change = (value: unknown, name: string) => unknown;

/** Changes every value of a record that is neither a list nor a record itself. */
function mapTexts(holder: unknown, change: Change, name = ''): unknown {
  if (Array.isArray(holder)) return holder.map((value) => mapTexts(value, change, name));
  if (!holder || typeof holder !== 'object') return change(holder, name);
  return Object.fromEntries(Object.entries(holder).map(([key, value]) => [key, mapTexts(value, change, key)]));
}

const addMarkup: Change = (value, name) =>
  typeof value === 'string' && /[a-z]/.test(value) && !isCode.test(name) ? value + markup : value;
const removeMarkup: Change = (value) => (typeof value === 'string' ? value.replaceAll(markup, '') : value);

/** Lists become records, and everything else a list. With a spoilt ticket the answer would not reach its page. */
const turnAround = (model: object): object =>
  Array.isArray(model)
    ? { model }
    : Object.fromEntries(
        Object.entries(model).map(([key, value]) => [
          key,
          key === 'pageTicket' ? value : Array.isArray(value) ? {} : [value],
        ]),
      );

const changeModel = (text: string, change: (model: object) => unknown): string =>
  text.replace(/(?<=<data><!\[CDATA\[).*?(?=\]\]>)/s, (json) => {
    const data = JSON.parse(json);
    return JSON.stringify({ ...data, model: change(data.model) }).replaceAll(']]>', ']]\\u003e');
  });

/** What becomes of the answers to an action, one after the other; those that follow are as the last. */
const faults = {
  broken: (text: string) => text.slice(0, text.length / 2),
  'of another shape': (text: string) => changeModel(text, turnAround),
  'full of markup': (text: string) => changeModel(text, (model) => mapTexts(model, addMarkup)),
};
const stages = [null, ...Object.values(faults)];

/** How long an answer may take to show, in milliseconds. */
const patience = 30_000;

/** A fare can be taken without its alternatives. */
const mayBeSilent: ActionName[] = ['multipleFares'];

/** Most roads begin with them. They meet every fault on their own road alone, which keeps the others short. */
const beginnings: ActionName[] = [
  'activate',
  'newActivation',
  'mobileLogin',
  'autoComplete',
  'initSearch',
  'search',
  'searchInbound',
  'multipleFares',
  'searchPackageShopper@packageshopper',
];

/** They must leave once a step, however quick its taps are. */
const isBooking = /^(checkout|bookPackageShopper@packageshopper)$/;

/** A login takes three actions, and each of them may fail three times. */
const mostTries = 12;

interface Encounter {
  stage: number;
  /** Some answer has got through. */
  isOver: boolean;
  /** The site acts once, however often its answer is spoilt. */
  answer?: { body: string; headers: Record<string, string>; asked: string };
}

const readName = (url: string): ActionName => {
  const [, module, action] = /korm\/qvb\/(\w+)\/(\w+)/.exec(url) ?? [];
  return (module === 'kormex' ? action : `${action}@${module}`) as ActionName;
};

/** A traveller who goes on whatever the booking site answers: closes the message and takes the step again. */
function useStubbornTraveller(application: Application, road: Road) {
  const met = new Map<ActionName, Encounter>();
  /** Failures that no message has told yet. */
  let untold: ActionName[] = [];
  let open = 0;
  let bookings = 0;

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
      if (!mayBeSilent.includes(name)) untold.push(name);
    }
    if (!spoil) {
      await route.fulfill({ status: 500, body: 'Out of order' });
      return;
    }
    const form = new URLSearchParams(request.postData() ?? '');
    form.set('data', JSON.stringify(mapTexts(JSON.parse(form.get('data') ?? 'null'), removeMarkup)));
    const asked = String(form);
    // A later step may have failed, for which the traveller takes this one again
    const isRepeated = [...met.values()].some((other) => other.answer && !other.isOver);
    if (!isRepeated || encounter.answer?.asked !== asked) {
      const url = request.url().replace('https:', 'http:');
      const response = await route.fetch({ url, postData: asked });
      encounter.answer = { asked, body: await response.text(), headers: response.headers() };
    }
    const { body, headers } = encounter.answer;
    if (isLast) encounter.isOver = true;
    await route.fulfill({ headers, body: spoil(body) });
  }

  async function begin(): Promise<void> {
    await application.page.context().route('**/korm/qvb/**', async (route) => {
      open++;
      await answer(route).finally(() => open--);
    });
  }

  /** Waits until nothing is under way: there is a message, the sign, or, unless one of them has to come, neither. */
  async function settle(sign: string, mustCome = false): Promise<'message' | 'there' | 'nothing'> {
    const { page } = application;
    const isThere = async (): Promise<boolean> =>
      sign.startsWith('kormex/')
        ? page.evaluate((id) => kormex.appCtrl.pageEngine?.currentPageId === id, sign)
        : page.isVisible(sign);
    const end = Date.now() + patience;
    while (Date.now() < end) {
      const isBusy = await page.evaluate(
        "kormex.appCtrl._updatingLayout || kormex.appCtrl.isLoading || jQuery('#loader').is(':visible')",
      );
      if (open === 0 && !isBusy) {
        if (await page.isVisible('.errorDialog .popup')) return 'message';
        if (untold.length === 0 && (await isThere())) return 'there';
        if (untold.length === 0 && !mustCome) return 'nothing';
      }
      await page.waitForTimeout(50);
    }
    throw new Error(`Neither a message nor ${sign} after ${untold}`);
  }

  async function checkPage(): Promise<void> {
    const foreign = await application.page.evaluate(`[
      ...[...document.querySelectorAll('[data-foreign]')].map((element) => element.parentElement.outerHTML.slice(0, 300)),
      ...(globalThis.hasRun ? ['a script has run'] : []),
    ]`);
    expect(foreign).toEqual([]);
  }

  async function closeMessage(): Promise<void> {
    const { page } = application;
    const message = page.locator('.errorDialog .popup');
    expect((await message.innerText()).length, String(untold)).toBeGreaterThan(10);
    // A refusal may be told while the next action is on its way
    await page.waitForFunction('!kormex.appCtrl.isLoading && !kormex.appCtrl.getCtrl().disableBackButton');
    untold = [];
    await application.closeMessage();
    await message.waitFor({ state: 'detached' });
  }

  /** Takes the step until the page, or what the selector names, is there. */
  async function go(sign: string, step: () => Promise<unknown>): Promise<void> {
    for (let tries = 0; tries < mostTries; tries++) {
      bookings = 0;
      await step();
      let state = await settle(sign, true);
      expect(bookings).toBeLessThan(2);
      await checkPage();
      while (state === 'message') {
        await closeMessage();
        state = await settle(sign);
      }
      if (state === 'there') return;
    }
    throw new Error(`No way on to ${sign}: ${application.site.violations.slice(0, 2)}`);
  }

  return { met, begin, go };
}

interface Traveller extends Application {
  go(sign: string, step: () => Promise<unknown>): Promise<void>;
  /** Types into a field of suggestions until there is one. */
  find(sign: string, field: string, text: string): Promise<void>;
  /** On a search form: finds the place to go to. */
  findArrival(text: string, searchPage?: string): Promise<void>;
  logIn(loginName: string, firstPage: string): Promise<void>;
}

/** Walks a road on which the answers to its actions are spoilt in each way. */
export function testRoad(road: Road, walk: (traveller: Traveller) => Promise<void>): void {
  const application = useApplication();
  test(`${road}: whatever the booking site answers, there is a message and a way on`, async () => {
    const { met, begin, go } = useStubbornTraveller(application, road);
    expectErrors(/./);
    application.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await begin();
    const logIn: Traveller['logIn'] = async (loginName, firstPage) => {
      await application.page.evaluate('localStorage.clear()').catch(() => {});
      await application.start();
      const { activationCode } = findTraveller(loginName);
      await go(firstPage, () => application.submitLogin({ activationCode }));
    };
    const find: Traveller['find'] = (sign, field, text) =>
      go(sign, async () => {
        await application.page.fill(field, text.slice(0, -1));
        await application.page.press(field, text.slice(-1));
      });
    const findArrival: Traveller['findArrival'] = async (text, searchPage = 'kormex/search') => {
      await application.page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
      await application.waitForPage('kormex/to');
      await find('#wrapper .OnerowInput', '#writtenLocation', text);
      await application.page.tap('#wrapper .OnerowInput');
      await application.waitForPage(searchPage);
    };
    await walk({ ...application, go, logIn, find, findArrival });
    const names = Object.keys(roads) as ActionName[];
    const missing = names.filter((name) => roads[name] === road && met.get(name)?.stage !== stages.length - 1);
    expect(missing, 'These actions have not met every fault').toEqual([]);
  });
}
