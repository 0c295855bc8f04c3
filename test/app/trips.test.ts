import { afterEach, describe, expect, test } from 'vitest';
import type { TripPlan } from '#site/data/TripPlan';
import { trips } from '#site/data/trips';
import { endSessions } from '#site/sessions';
import { useApplication } from './application';

type Application = ReturnType<typeof useApplication>;

/** People of the sample site who log in without a password: one without trips of her own, and an approver. */
const activationCodes = { SLINDGREN: 'D5XJ3FWT7R', MFELD: 'Q2MB6ZYH9K' };

const day = 86_400_000;
const today = Math.floor(Date.now() / day);
const nextYear = new Date().getUTCFullYear() + 1;

/** A trip of that traveller, who then has no other one. */
function plan(recordLocator: string, start: number, time: string, more: Partial<TripPlan> = {}): TripPlan {
  return {
    recordLocator,
    traveller: 'SLINDGREN',
    status: 'Confirmed',
    start: () => start,
    currency: 'EUR',
    rail: { journeys: [[{ train: 'SN 6609', from: 'FRPLY', to: 'FRLPD', day: 0, time, minutes: 118 }]], fare: 82 },
    ...more,
  };
}

const readCards = (page: Application['page']): Promise<string[]> =>
  page.locator('#upcomingTripsId .card').allInnerTexts();

interface Login {
  person?: keyof typeof activationCodes;
  pageId?: string;
  /** Evaluated in the page before. */
  prepare?: string;
}

async function logIn(
  application: Application,
  { person = 'SLINDGREN', pageId = 'kormex/pnrsList', prepare = '' }: Login,
): Promise<void> {
  const { page } = application;
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  await page.evaluate(prepare);
  await page.fill('#kormex-login-activationCode', activationCodes[person]);
  await page.tap('.footerLayout button');
  await application.waitForPage(pageId);
}

const sampleTrips = [...trips];
afterEach(() => {
  trips.splice(0, trips.length, ...sampleTrips);
  endSessions();
});

describe.each(['UTC', 'Pacific/Auckland', 'America/Los_Angeles'])('with a phone in %s', (timezoneId) => {
  const application = useApplication({ timezoneId });

  test('a trip of July shows its own day in January', async () => {
    const { page } = application;
    const july = Date.UTC(nextYear, 6, 9) / day - today;
    const hotels = [{ hotel: 'PARCAN', from: 0, to: 1 }];
    trips.push(
      plan('EARLY1', july, '00:30', { name: 'Audit', status: 'Pending approval', hotels }),
      plan('LATE23', july, '23:30'),
    );
    await page.clock.setFixedTime(Date.UTC(nextYear, 0, 15, 12));
    await logIn(application, {});
    const weekday = new Date(Date.UTC(nextYear, 6, 9)).toUTCString().slice(0, 3).toUpperCase();
    const date = `${weekday}\nJUL\n09`;
    expect(await readCards(page)).toEqual([
      `Paris > Lyon\n${date}\nAudit\nEARLY1\nPending approval`,
      `Paris > Lyon\n${date}\nMy Trip to Lyon\nLATE23\nConfirmed`,
    ]);
    expect(await page.locator('#upcomingTripsId .cardContent').first().locator('svg').count()).toBe(2);
    await page.tap('.headerMenuButton');
    expect(await page.innerText('#leftMenuPNRsListLength')).toBe('2');
  });
});

describe.each([
  ["the phone's HTTP client", 'true'],
  ['the framework', 'delete plugins.nativeHttpRequest'],
])('with requests of %s', (_name, prepare) => {
  const application = useApplication();
  const setFault = (fault = ''): Promise<unknown> => fetch(`${application.address}faults/${fault}`);
  afterEach(() => setFault());

  /** Draws the list down and lets go. */
  async function pull(): Promise<void> {
    await application.page.waitForSelector('#loginWrapper.touchScroller');
    const finger = await application.page.context().newCDPSession(application.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', { x: 200, y: 300 });
    for (let y = 310; y <= 400; y += 10) await touch('touchMove', { x: 200, y });
    await touch('touchEnd');
  }

  test('the way through the menu asks for the flight status, and later a pull', async () => {
    const { page } = application;
    const flight = { from: 'CDG 2F', to: 'NCE 2', day: 0, time: '09:35', minutes: 95, aircraft: '320' };
    const air = { bounds: [[{ flight: 'AF 7702', ...flight }]], fare: 1, taxes: 1 };
    trips.push(plan('FLIGHT', 1, '', { rail: undefined, air }));
    await logIn(application, { prepare });
    expect(await page.locator('.tripChangeDetails').count()).toBe(0);

    await page.tap('.headerMenuButton');
    await page.tap('#home-mytrips-lk');
    const change = page.locator('.tripChangeDetails');
    await change.waitFor();
    expect(await change.innerText()).toBe("The flight's departure gate has changed");
    expect(await page.innerText('.disclaimer')).toContain('we cannot guarantee its accuracy');
    // Longer than the page waits before it is covered
    await page.waitForTimeout(600);
    expect(await page.isVisible('#loader')).toBe(false);

    air.bounds[0][0].flight = 'AF 7704';
    await pull();
    await change.waitFor({ state: 'detached' });
    expect(await page.isVisible('#spinner')).toBe(false);
    expect(await page.isVisible('#pullTextLabel')).toBe(true);
  });

  test('when the first list fails, a pull brings it', async () => {
    const { page } = application;
    trips.push(plan('PULLED', 5, '08:00'));
    await setFault('error?action=getPnrsList');
    await logIn(application, { prepare });
    await page.tap('.errorDialog .closeError');
    expect(await page.innerText('#upcomingTripsId li')).toBe('No pending trip');
    await setFault();
    await pull();
    await page.waitForSelector('text=PULLED');
  });

  test('past trips have a tab; it stays a page when they fail', async () => {
    const { page } = application;
    trips.push(plan('FUTURE', 5, '08:00'), plan('BYGONE', -5, '08:00'));
    await logIn(application, { prepare });
    await setFault('error');
    await page.tap('#pastTripsTab');
    await page.tap('.errorDialog .closeError');
    expect(await page.innerText('#pastTripsId')).toBe('No past trips');
    await setFault();
    await page.tap('#pastTripsTab');
    await page.waitForSelector('text=BYGONE');
    expect(await page.isVisible('text=FUTURE')).toBe(false);
    await page.tap('#upComingTripsTab');
    expect(await page.isVisible('text=FUTURE')).toBe(true);
  });

  test('without a network the stored trips are there', async () => {
    const { page } = application;
    trips.push(plan('STORED', 5, '08:00'), plan('UNREAD', 6, '08:00'));
    await logIn(application, { prepare });
    // As the page of a trip does when it is opened
    const record = JSON.stringify({ recLoc: 'STORED' });
    await page.evaluate(`new Promise((resolve, reject) => openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction(
      (transaction) => transaction.executeSql('INSERT INTO TRIPDTLLIST VALUES (?, ?)', ['STORED', '${record}']),
      reject, resolve))`);
    await page.tap('.headerMenuButton');
    await page.tap('#home-settings-lk');
    await application.waitForPage('kormex/settings');
    await page.evaluate("kormex.appCtrl.load('kormex/pnrsList')");
    await application.waitForPage('kormex/pnrsList');

    await page.context().setOffline(true);
    const banner = page.getByText('No data connection');
    await banner.waitFor();
    await page.waitForSelector('.offSvgOn');
    expect((await readCards(page)).map((text) => text.match(/[A-Z]{6}/)?.[0])).toEqual(['STORED', 'UNREAD']);
    expect(
      await page.locator('.offSvgOn, .offSvgOff').evaluateAll((marks) => marks.map(({ className }) => className)),
    ).toEqual(['offSvgOn', 'offSvgOff']);
    await page.tap('text=UNREAD');
    expect(await page.innerText('.errorDialog')).toContain("PNR 'UNREAD' is not stored in offline mode");
    await page.tap('.errorDialog .closeError');

    await page.context().setOffline(false);
    await banner.waitFor({ state: 'detached' });
    expect(await page.locator('.offSvgOn, .offSvgOff').count()).toBe(0);
    expect(await readCards(page)).toHaveLength(2);
  });

  test.each([
    ['SLINDGREN', 'kormex/pnrsList'],
    ['MFELD', 'kormex/approverPnrsList'],
  ] as const)('%s sees names as texts, whatever they hold', async (person, pageId) => {
    const { page } = application;
    trips.push(plan('MARKUP', 5, '08:00', { name: 'Audit', status: 'Pending approval' }));
    await setFault('markup');
    await logIn(application, { person, pageId, prepare });
    const card = page.locator('.card', { hasText: 'MARKUP' });
    expect(await card.innerText()).toContain('<img src=x onerror=alert(1)>');
    expect(await page.locator('img[src=x]').count()).toBe(0);
  });

  test('an approver sees whose trips wait until when, and opens one', async () => {
    const { page } = application;
    trips.push(plan('WAITER', 5, '08:00', { status: 'Pending approval' }));
    await logIn(application, { person: 'MFELD', pageId: 'kormex/approverPnrsList', prepare });
    const card = page.locator('.card', { hasText: 'WAITER' });
    expect(await card.innerText()).toMatch(
      /^Paris > Lyon\n.*\nApprove by - \d\d [A-Z]{3} \d{4}\nWAITER\nSofia Lindgren$/s,
    );
    const request = page.waitForRequest(/kormex\/retrieve\?/);
    await card.tap();
    const { data } = (await request).postDataJSON();
    const cities = { arrLocation: 'Paris', depLocation: 'Lyon' };
    expect(JSON.parse(data)).toMatchObject({ recLoc: 'WAITER', firstName: 'Marcus', lastName: 'Feld', ...cities });
  });
});
