import { beforeEach, expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { usePhone } from './phone';

declare const events: string[];

const phone = usePhone({ locale: 'de-CH' });
beforeEach(() => phone.open());

const takeEvents = () => phone.page.evaluate(() => events.splice(0));

test('preferences survive a reload; a password leaves only its marker', async () => {
  const values = { loginName: 'anna', password: 'secret7', language: '' };
  await phone.page.evaluate(
    (preferences) =>
      new Promise((resolve) => {
        const list = Object.entries(preferences).map(([name, value]) => ({ name, value }));
        plugins?.preferences?.set(list, resolve, resolve);
      }),
    values,
  );
  await phone.page.reload();
  const stored = await phone.page.evaluate(
    () =>
      new Promise((resolve) => {
        plugins?.preferences?.get(['password', 'loginName', 'language', 'farmUrl'], resolve, resolve);
      }),
  );
  expect(stored).toEqual(['**********', 'anna', '', '']);
  expect(await phone.page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('secret7');
});

test('the phone knows its language before it is ready', async () => {
  expect(await phone.page.evaluate(() => ({ ...locale }))).toMatchObject({
    available: true,
    language: 'de',
    country: 'CH',
    displayName: 'de_CH',
    selectedLanguage: 'de',
  });
});

test('the loss of the network and its return are told, as are the buttons', async () => {
  await takeEvents();
  await phone.context.setOffline(true);
  await expect.poll(takeEvents).toEqual(['offline']);
  expect(await phone.page.evaluate(() => plugins?.network?.type)).toBe('none');
  await phone.context.setOffline(false);
  await expect.poll(takeEvents).toEqual(['online']);
  expect(await phone.page.evaluate(() => plugins?.network?.type)).toBe('wifi');

  await phone.page.keyboard.press('Escape');
  await phone.page.keyboard.press('ContextMenu');
  expect(await takeEvents()).toEqual(['backbutton', 'menubutton']);
});

test('a server action reaches the booking site on the page’s own host, with its session', async () => {
  const post = (action: string) =>
    phone.page.evaluate(
      (name) =>
        new Promise<{ frameworkInfo?: object; data?: { url: string; cookie: string; body: string } }>((resolve) => {
          const url = `https://${location.host}/korm/qvb/kormex/${name}`;
          const request = { url, session: '', action: name, siteCode: 'A&B', language: 'GB', octx: 'MOBILE' };
          const input = { text: 'a & "b" ü', none: null };
          plugins?.nativeHttpRequest?.post(request, input, resolve as (answer: unknown) => void);
        }),
      action,
    );
  await post('mobileLogin');
  const { frameworkInfo, data } = await post('search');
  expect(frameworkInfo).toEqual({ session: { id: '7' } });
  expect(data?.url).toBe('/korm/qvb/kormex/search?SITE=A%26B&LANGUAGE=GB&OCTX=MOBILE');
  expect(data?.cookie).toBe('id=7');
  const json = new URLSearchParams(data?.body).get('data') ?? '';
  expect(JSON.parse(json)).toEqual({ text: 'a & "b" ü', none: null });

  expectErrors('status of 500', /ERR_FAILED.*search/);
  expect(await post('broken')).toEqual({});
  await phone.context.setOffline(true);
  expect(await post('search')).toEqual({});
  await phone.context.setOffline(false);
});

test('texts come in the language asked for, else in English', async () => {
  const read = (locale?: string) =>
    phone.page.evaluate(
      (language) =>
        new Promise<string>((resolve, reject) => {
          const receive = resolve as (answer: unknown) => void;
          plugins?.resources?.get({ name: 'resources', locale: language }, receive, reject);
        }),
      locale,
    );
  const english = await read('en');
  expect(JSON.parse(english)).toHaveProperty('login.label');
  expect(await read('fr')).not.toBe(english);
  expect(await Promise.all([undefined, 'hu', 'gb', '../en'].map(read))).toEqual(Array(4).fill(english));
});

test('an ordinary request to the booking site keeps its https address', async () => {
  const answer = await phone.page.evaluate(
    () =>
      new Promise((resolve) => {
        const request = new XMLHttpRequest();
        request.open('POST', `https://${location.host}/korm/qvb/outlook/init`);
        request.onloadend = () => resolve([request.status, request.responseURL, request.responseXML !== null]);
        request.send('data={}');
      }),
  );
  const address = new URL(phone.address);
  expect(answer).toEqual([200, `https://${address.host}/korm/qvb/outlook/init`, true]);
});

test('after a reload past the service worker, that takes the page over again', async () => {
  const client = await phone.context.newCDPSession(phone.page);
  await Promise.all([phone.page.waitForEvent('load'), client.send('Page.reload', { ignoreCache: true })]);
  await phone.page.waitForFunction('navigator.serviceWorker.controller');
});

test('without service workers, requests reach the booking site all the same', async () => {
  const page = await phone.context.newPage();
  await page.addInitScript('delete Navigator.prototype.serviceWorker');
  await phone.open('', page);
  const statuses = await page.evaluate(async () => {
    const url = `https://${location.host}/korm/qvb/kormex/search`;
    const request = new XMLHttpRequest();
    request.open('POST', url, false);
    request.send();
    return [request.status, (await fetch(url)).status];
  });
  expect(statuses).toEqual([200, 200]);
  await page.close();
});

test('an address with a query is an opened link, once', async () => {
  const link = 'pnrData={"recLoc":"ABC DEF"}';
  await phone.open(`?${link}#page`);
  await expect.poll(takeEvents).toContain(`${phone.address}?${link}`);
  expect(phone.page.url()).toBe(`${phone.address}#page`);
});

test('a dialog shows text as text and tells when it is closed', async () => {
  const closed = phone.page.evaluate(
    () =>
      new Promise<string>((resolve) => plugins?.dialogs?.alert('<b>Added</b>', () => resolve('closed'), 'Trips', 'OK')),
  );
  const dialog = phone.page.getByRole('dialog');
  expect(await dialog.innerText()).toContain('<b>Added</b>');
  await takeEvents();
  await phone.page.keyboard.press('Escape');
  expect(await closed).toBe('closed');
  expect([await dialog.count(), await takeEvents()]).toEqual([0, []]);
});

test('trips go to the calendar as a file', async () => {
  const download = phone.page.waitForEvent('download');
  const results = await phone.page.evaluate(() => {
    const startTime = Date.UTC(2026, 6, 1, 13, 15);
    const event = { title: 'ABC : Flight, 1', location: 'Paris(CDG)', startTime, endTime: startTime + 5e6, notes: '' };
    const add = (events: (typeof event)[]) =>
      new Promise((resolve) => plugins?.calendar?.createEvents(events, resolve, resolve));
    return Promise.all([add([event]), add([])]);
  });
  expect(results).toEqual([100, 400]);
  const text = await new Response((await (await download).createReadStream()) as never).text();
  expect(text).toContain('DTSTART:20260701T131500Z\r\nDTEND:20260701T143820Z\r\nSUMMARY:ABC : Flight\\, 1\r\n');
});

test('a shell keeps its own SQL store and scroller', async () => {
  const page = await phone.context.newPage();
  await page.addInitScript("Object.assign(globalThis, { openDatabase: 'own', TouchScroller: 'own' })");
  await phone.open('', page);
  expect(await page.evaluate('[openDatabase, TouchScroller]')).toEqual(['own', 'own']);
});
