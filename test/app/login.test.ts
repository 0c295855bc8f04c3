import { beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { password } from '#site/data/travellers';
import { trips } from '#site/data/trips';
import { activationCode } from '#site/server';
import { useApplication } from './application';

const application = useApplication();

/** Server actions and usage records that have left, with their data. */
const sent: { action: string; data: string; type: string }[] = [];
const actions = (): string[] => sent.map(({ action }) => action);
const lines: string[] = [];

const control = (fault: string): Promise<Response> => fetch(`${application.address}faults${fault}`);

beforeEach(async () => {
  await control('');
  await control('/expired');
  sent.length = 0;
  lines.length = 0;
  const { page } = application;
  page.on('console', (message) => lines.push(message.text()));
  page.on('request', (request) => {
    const action = /korm\/qvb\/kormex\/(\w+)|__utm/.exec(request.url())?.[1];
    if (action) sent.push({ action, data: decodeURIComponent(request.postData() ?? ''), type: request.resourceType() });
  });
});

async function logIn(fields: { activationCode?: string; userId?: string; password?: string }): Promise<void> {
  const { page } = application;
  for (const [name, value] of Object.entries(fields)) await page.fill(`#kormex-login-${name}`, value);
  await page.tap('.footerLayout button');
}

async function openMenuEntry(entry: string): Promise<void> {
  const { page } = application;
  await page.tap('.headerMenuButton');
  await page.waitForFunction('document.getElementById("pagecontent").offsetLeft > 200');
  await page.tap(entry);
}

async function restart(): Promise<void> {
  await application.page.reload();
  await application.page.waitForSelector('#central-page', { state: 'attached' });
}

/** As if the phone had been left alone for that long. */
const waitMinutes = (minutes: number): Promise<unknown> =>
  application.page.evaluate((time) => localStorage.setObject('sleepTimestamp', Date.now() - time), minutes * 60_000);

const closeMessage = (): Promise<void> => application.page.tap('.closeError');

const withoutHttpClient = `document.addEventListener(
  'deviceready', () => { delete plugins.nativeHttpRequest }, { capture: true });`;

describe.each([
  ['fetch', 'the phone', ''],
  ['xhr', 'the page', withoutHttpClient],
])('server actions leave by %s, from %s', (type, _sender, preparation) => {
  beforeEach(async () => {
    await application.page.addInitScript(preparation);
    await application.start();
  });

  test('an activation code leads to the trips, and the next start asks for nothing', async () => {
    const { page, errors } = application;
    await logIn({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    expect(actions().slice(0, 4)).toEqual(['activate', 'newActivation', 'mobileLogin', 'getPnrsList']);
    expect(sent.every((request) => request.type === type)).toBe(true);

    sent.length = 0;
    await restart();
    await application.waitForPage('kormex/pnrsList');
    await page.waitForSelector('text=Harbour terminal review');
    expect(actions().slice(0, 2)).toEqual(['mobileLogin', 'getPnrsList']);
    expect(await page.locator('#androidSplash').isVisible()).toBe(false);
    expect(errors).toEqual([]);
  });

  test('a typed password is needed once and kept nowhere', async () => {
    const { page } = application;
    await logIn({ activationCode: 'R7CVX3LN5D', userId: 'jmoreau', password });
    await application.waitForPage('kormex/pnrsList');
    expect(sent.filter(({ data }) => data.includes(password)).map(({ action }) => action)).toEqual(['mobileLogin']);
    expect(await page.evaluate('JSON.stringify(kormex.appCtrl.getCtrl().getIsDirect())')).not.toContain(password);
    await restart();
    await application.waitForPage('kormex/pnrsList');
    expect(sent.findLast(({ action }) => action === 'mobileLogin')?.data).toContain('"isAutologin":"TRUE"');

    const stored = await page.evaluate(async () => {
      const rows = await new Promise((resolve, reject) => {
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction((transaction) => {
          transaction.executeSql('SELECT * FROM TRIPLIST', [], (_transaction, result) => resolve(result.rows.item(0)));
        }, reject);
      });
      return JSON.stringify([rows, { ...localStorage }, { ...sessionStorage }]);
    });
    expect(stored).toContain('JMOREAU');
    expect(stored).toContain('phone.preferences');
    expect(stored).not.toContain(password);
    expect(lines.join()).not.toContain(password);
  });

  test('a session that was left alone is renewed by the activation, and the traveller hears of it', async () => {
    const { page } = application;
    await logIn({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    await waitMinutes(20);
    sent.length = 0;
    await openMenuEntry('#home-mytrips-lk');
    await page.waitForSelector('text=Your session has expired, please start over.');
    expect(actions().slice(0, 2)).toEqual(['mobileLogin', 'getPnrsList']);
    await closeMessage();
    await page.waitForSelector('text=Harbour terminal review');
  });

  test.each([
    ['the phone', () => waitMinutes(20)],
    ['the site', () => control('/expired')],
  ])('without an activation it ends on the login page, when %s finds it over', async (_who, endSession) => {
    const { page, errors } = application;
    await logIn({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    await endSession();
    await openMenuEntry('#home-mytrips-lk');
    await application.waitForPage('kormex/login');
    await page.waitForSelector('text=Your session has expired, please start over.');
    expect(errors).toEqual([]);
    await closeMessage();
    await logIn({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
  });

  test('the next traveller finds nothing of the last one', async () => {
    const { page } = application;
    await logIn({ userId: 'mfeld', password });
    await application.waitForPage('kormex/approverPnrsList');
    await page.waitForSelector('text=Julien Moreau');
    await waitMinutes(20);
    await openMenuEntry('#home-review-lk');
    await application.waitForPage('kormex/login');
    await closeMessage();
    await logIn({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    await page.evaluate("kormex.appCtrl.load('kormex/approverPnrsList')");
    await application.waitForPage('kormex/approverPnrsList');
    expect(await page.locator('.card').count()).toBe(0);
  });

  test('the trips that came last are those that show without a network', async () => {
    const { page } = application;
    await logIn({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    trips.push({ ...trips[1], recordLocator: 'BOOKED', traveller: 'SLINDGREN' });
    onTestFinished(() => void trips.pop());
    await openMenuEntry('#home-mytrips-lk');
    await page.waitForSelector('text=BOOKED');
    // A browser has to download the store first
    await application.waitForStore();
    await page.context().setOffline(true);
    await page.waitForSelector('.card:has-text("BOOKED") .offSvgOff');
  });

  test('who has logged in elsewhere is asked, and goes on here', async () => {
    const { page } = application;
    await logIn({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    await control('/elsewhere');
    await openMenuEntry('#home-mytrips-lk');
    await page.waitForSelector('text=Do you want to continue here and end the other session?');
    sent.length = 0;
    await closeMessage();
    await page.waitForSelector('.errorDialog', { state: 'detached' });
    await expect.poll(actions).toEqual(['mobileSessionDuplicated', 'getPnrsList']);
    await openMenuEntry('#home-mytrips-lk');
    await expect.poll(() => actions()[2]).toBe('getPnrsList');
    await page.waitForSelector('#loader', { state: 'hidden' });
    expect(await page.locator('.errorDialog').count()).toBe(0);
  });

  test.each(['error', 'nothing', 'broken'])('the site answers a login with %s', async (fault) => {
    const { page } = application;
    await control(`/${fault}`);
    await logIn({ userId: 'slindgren', password });
    await page.waitForSelector('.errorDialog');
    expect(await page.locator('#loader').isVisible()).toBe(false);
    await closeMessage();
    await control('');
    await logIn({});
    await application.waitForPage('kormex/pnrsList');
  });

  test('an approver sees what waits for a decision; a reset forgets the activation and the site', async () => {
    const { page } = application;
    await logIn({ activationCode: 'Q2MB6ZYH9K' });
    await application.waitForPage('kormex/approverPnrsList');
    expect(await page.evaluate('JSONData.site')).toBe('NORDMAIN');
    await openMenuEntry('#home-settings-lk');
    await application.waitForPage('kormex/settings');
    await page.tap('.btnReset');
    await page.tap('.popupYesNoQuestionYesBtn');
    await application.waitForPage('kormex/login');
    expect(await page.evaluate('JSONData.site')).toBe('6ADA6ADA');

    sent.length = 0;
    await restart();
    await application.waitForPage('kormex/login');
    expect(await page.evaluate('kormex.autoLogin')).toBe(false);
    expect(actions()).toEqual([]);
  });

  test('the demo shows sample trips, and nothing leaves for the booking site', async () => {
    const { page } = application;
    sent.length = 0;
    await openMenuEntry('#home-demo-lk');
    await application.waitForPage('kormex/pnrsList');
    await page.waitForSelector('text=Harbour terminal review');
    await waitMinutes(20);
    await page.evaluate("document.dispatchEvent(new Event('resume'))");
    await Promise.all([page.waitForFunction('kormex.appCtrl.isLoading'), openMenuEntry('#home-mytrips-lk')]);
    await page.waitForSelector('#loader', { state: 'hidden' });
    expect(await page.locator('.errorDialog').count()).toBe(0);
    await openMenuEntry('#home-logout-lk');
    await application.waitForPage('kormex/login');
    expect(actions()).toEqual([]);
    expect(await page.textContent('#page-title')).not.toContain('Demo');
  });
});

test('another traveller takes the device over from the settings', async () => {
  const { page } = application;
  await application.start();
  await logIn({ activationCode: 'R7CVX3LN5D', userId: 'jmoreau', password });
  await application.waitForPage('kormex/pnrsList');
  await openMenuEntry('#home-settings-lk');
  await application.waitForPage('kormex/settings');
  await page.tap('.onoffswitch');
  await page.fill('#userId', 'JMOREAU');
  await page.fill('#password', password);
  await page.tap('.applyButton');
  await page.waitForSelector('.messageErr');
  await page.waitForSelector('.applyButton');
  await page.fill('#userId', 'slindgren');
  sent.length = 0;
  await page.tap('.applyButton');
  await application.waitForPage('kormex/pnrsList');
  expect(actions().slice(0, 2)).toEqual(['locout', 'mobileLogin']);
  const activation = await page.evaluate("localStorage.getObject('activationData')");
  expect(activation).toMatchObject({ ssoStatus: 'Y', loginName: 'slindgren', password: '**********' });
});

test('the device hands out a stored list only to its traveller, and a stored trip as it was written', async () => {
  const { page } = application;
  await application.start();
  await logIn({ userId: 'awhitfield', password });
  await application.waitForPage('kormex/pnrsList');
  const trip = { recLoc: "O'NEIL", unread: [null, { key: 1 }] };
  const read = () =>
    page.evaluate(async (record) => {
      const controller = kormex.appCtrl.getCtrl();
      const store = openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880);
      const row = [record.recLoc, JSON.stringify(record)];
      store.transaction((transaction) => transaction.executeSql('REPLACE INTO TRIPDTLLIST VALUES(?,?)', row));
      const { load } = kormex.appCtrl;
      const opened = new Promise((resolve) => Object.assign(kormex.appCtrl, { load: resolve }));
      controller.callOfflineSelect();
      controller.callOffPnrDtlSelect(record.recLoc);
      const pageId = await opened;
      kormex.appCtrl.load = load;
      return { pageId, list: controller.getofflinePl()?.[0].recordLocator, trip: controller.getofflinePnrDtl() };
    }, trip);
  expect(await read()).toEqual({ pageId: 'kormex/pnr', list: 'K7WQ2M', trip });

  await page.evaluate('kormex.appCtrl.getCtrl().logout()');
  await application.waitForPage('kormex/login');
  await logIn({ userId: 'mfeld', password });
  await application.waitForPage('kormex/approverPnrsList');
  expect(await read()).toMatchObject({ pageId: 'kormex/approval', list: undefined });
});

test('names with markup in them appear as text', async () => {
  const { page } = application;
  const dialogs: string[] = [];
  page.on('dialog', (dialog) => {
    dialogs.push(dialog.message());
    return dialog.dismiss();
  });
  await application.start();
  await control('/markup');
  await logIn({ activationCode });
  await application.waitForPage('kormex/pnrsList');
  await page.tap('.headerMenuButton');
  expect(await page.textContent('#left-menu-header')).toContain('<img src=x onerror=alert(1)>');
  expect(dialogs).toEqual([]);
});
