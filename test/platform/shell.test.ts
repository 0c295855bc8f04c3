/*
 * Tests the phone interfaces that the shell gives a page in an ordinary browser, such as
 * preferences, network state, requests, texts, dialogs and calendar files. Most tests call a
 * plugin inside the page and wrap its callbacks in a promise, so that the result reaches the test.
 * The page is opened again before each test, but its browser context stays the same, so cookies,
 * stored values and the offline setting carry over. The page logs its events in a global array,
 * which takeEvents reads and empties.
 */
import { beforeEach, expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestPhone } from './phone';

declare const events: string[];

/**
 * The browser language set here is the source of the values that the locale test expects.
 */
const phone = createTestPhone({ locale: 'de-CH' });
beforeEach(() => phone.open());

/**
 * Emptying the array means that each call returns only the events since the previous one.
 */
const takeEvents = () => phone.page.evaluate(() => events.splice(0));

test('stores preferences across a reload, but only a placeholder for the password', async () => {
  const values = { loginName: 'anna', password: 'secret7', language: '' };
  await phone.page.evaluate(
    (preferences) =>
      new Promise((resolve) => {
        const list = Object.entries(preferences).map(([name, value]) => ({ name, value }));
        plugins?.preferences?.set(list, resolve, resolve);
      }),
    values,
  );
  // The reload discards the variables of the page, so the values read below must come from
  // storage.
  await phone.page.reload();
  const stored = await phone.page.evaluate(
    () =>
      new Promise((resolve) => {
        plugins?.preferences?.get(['password', 'loginName', 'language', 'farmUrl'], resolve, resolve);
      }),
  );
  // The values come back in the order of the requested names, not of storing. The name that was
  // never stored gives an empty string, and the placeholder has ten characters although the
  // password has seven.
  expect(stored).toEqual(['**********', 'anna', '', '']);
  expect(await phone.page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('secret7');
});

test('the locale is available when the phone is ready', async () => {
  expect(await phone.page.evaluate(() => ({ ...locale }))).toMatchObject({
    available: true,
    language: 'de',
    country: 'CH',
    displayName: 'de_CH',
    selectedLanguage: 'de',
  });
});

test('raises events when the network is lost or restored, and for the back and menu buttons', async () => {
  // Opening the page has already logged events such as "deviceready", which would break the exact
  // comparisons below.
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

test("sends server actions with the session cookie to the page's own host, and returns {} after a failure", async () => {
  const post = (action: string) =>
    phone.page.evaluate(
      (name) =>
        new Promise<{ frameworkInfo?: object; data?: { url: string; cookie: string; body: string } }>((resolve) => {
          // The server of the test speaks only plain HTTP. A request to this https URL gets an
          // answer only because the shell sends it to the page's own address.
          const url = `https://${location.host}/korm/qvb/kormex/${name}`;
          const request = { url, session: '', action: name, siteCode: 'A&B', language: 'GB', octx: 'MOBILE' };
          const input = { text: 'a & "b" ü', none: null };
          plugins?.nativeHttpRequest?.post(request, input, resolve as (answer: unknown) => void);
        }),
      action,
    );
  // The response to this first request sets the cookie. The server returns each request as its
  // data, so the second answer shows whether the cookie was sent along.
  await post('mobileLogin');
  const { frameworkInfo, data } = await post('search');
  expect(frameworkInfo).toEqual({ session: { id: '7' } });
  // The site code "A&B" must arrive encoded, because a bare ampersand would start a new parameter.
  expect(data?.url).toBe('/korm/qvb/kormex/search?SITE=A%26B&LANGUAGE=GB&OCTX=MOBILE');
  expect(data?.cookie).toBe('id=7');
  // The input travels as JSON in the form field "data". Decoding it shows that ampersands, quotes,
  // umlauts and null survive the encoding.
  const json = new URLSearchParams(data?.body).get('data') ?? '';
  expect(JSON.parse(json)).toEqual({ text: 'a & "b" ü', none: null });

  // The first pattern belongs to the response with status 500, the second to the search that is
  // sent offline.
  expectErrors('status of 500', /ERR_FAILED.*search/);
  // The server sends a complete answer with the status 500, too, so the empty result shows that
  // the status decides.
  expect(await post('broken')).toEqual({});
  await phone.context.setOffline(true);
  expect(await post('search')).toEqual({});
  // The next tests use the same browser context and need the network.
  await phone.context.setOffline(false);
});

test('returns the texts in the requested language, or in English if there are none', async () => {
  const getTexts = (locale?: string) =>
    phone.page.evaluate(
      (language) =>
        new Promise<string>((resolve, reject) => {
          const receive = resolve as (answer: unknown) => void;
          plugins?.resources?.get({ name: 'resources', locale: language }, receive, reject);
        }),
      locale,
    );
  const english = await getTexts('en');
  expect(JSON.parse(english)).toHaveProperty('login.label');
  expect(await getTexts('fr')).not.toBe(english);
  // No language, a language without texts, a code that isn't a language and a path all give the
  // English texts.
  expect(await Promise.all([undefined, 'hu', 'gb', '../en'].map(getTexts))).toEqual(Array(4).fill(english));
});

test('an XMLHttpRequest to the booking site keeps its https URL', async () => {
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
  // The request is answered by the local HTTP server, yet the page sees the URL it asked for, and
  // the XML is parsed.
  expect(answer).toEqual([200, `https://${address.host}/korm/qvb/outlook/init`, true]);
});

test('the service worker controls the page again after a reload that bypassed it', async () => {
  const client = await phone.context.newCDPSession(phone.page);
  // A reload that ignores the cache also bypasses the service worker, so the page starts without a
  // controller. The wait for the load event begins before the reload so that the event can't be
  // missed.
  await Promise.all([phone.page.waitForEvent('load'), client.send('Page.reload', { ignoreCache: true })]);
  await phone.page.waitForFunction('navigator.serviceWorker.controller');
});

test('requests reach the booking site without service workers, too', async () => {
  const page = await phone.context.newPage();
  // The script runs before those of the page, which therefore find a browser without service
  // workers.
  await page.addInitScript('delete Navigator.prototype.serviceWorker');
  await phone.open('', page);
  const statuses = await page.evaluate(async () => {
    const url = `https://${location.host}/korm/qvb/kormex/search`;
    const request = new XMLHttpRequest();
    // The request is synchronous, so its status can be read right after send. This covers a
    // blocking request as well as the fetch below.
    request.open('POST', url, false);
    request.send();
    return [request.status, (await fetch(url)).status];
  });
  expect(statuses).toEqual([200, 200]);
  await page.close();
});

test('reports a URL with a query as an opened link, then removes the query', async () => {
  const link = 'pnrData={"recLoc":"ABC DEF"}';
  await phone.open(`?${link}#page`);
  // The browser encodes the quotes and the space in its address, but the link is reported with the
  // original characters.
  await expect.poll(takeEvents).toContain(`${phone.address}?${link}`);
  expect(phone.page.url()).toBe(`${phone.address}#page`);
});

test('an alert shows markup as plain text and calls back when it is closed', async () => {
  // The promise isn't awaited here, because it resolves only when the dialog is closed further
  // down.
  const closed = phone.page.evaluate(
    () =>
      new Promise<string>((resolve) => plugins?.dialogs?.alert('<b>Added</b>', () => resolve('closed'), 'Trips', 'OK')),
  );
  const dialog = phone.page.getByRole('dialog');
  expect(await dialog.innerText()).toContain('<b>Added</b>');
  await takeEvents();
  await phone.page.keyboard.press('Escape');
  expect(await closed).toBe('closed');
  // Escape normally counts as the back button. While the alert is open, the key only closes it,
  // and the page gets no event.
  expect([await dialog.count(), await takeEvents()]).toEqual([0, []]);
});

test('downloads calendar events as a file, and returns 400 if there are none', async () => {
  // The wait starts before the events are created, since the download could otherwise begin
  // unnoticed.
  const download = phone.page.waitForEvent('download');
  const results = await phone.page.evaluate(() => {
    // Months count from zero, so 6 is July. The duration of 5e6 ms is 1 hour, 23 minutes and 20
    // seconds, which turns 13:15:00 into 14:38:20.
    const startTime = Date.UTC(2026, 6, 1, 13, 15);
    const event = { title: 'ABC : Flight, 1', location: 'Paris(CDG)', startTime, endTime: startTime + 5e6, notes: '' };
    const add = (events: (typeof event)[]) =>
      new Promise((resolve) => plugins?.calendar?.createEvents(events, resolve, resolve));
    return Promise.all([add([event]), add([])]);
  });
  expect(results).toEqual([100, 400]);
  const text = await new Response((await (await download).createReadStream()) as never).text();
  // The comma in the title needs a backslash in a calendar file, while the colon stays as it is.
  expect(text).toContain('DTSTART:20260701T131500Z\r\nDTEND:20260701T143820Z\r\nSUMMARY:ABC : Flight\\, 1\r\n');
});

test('does not replace an SQL store or a scroller that the shell already provides', async () => {
  const page = await phone.context.newPage();
  // Both globals exist before the scripts of the page run, as they would in a shell that brings
  // its own.
  await page.addInitScript("Object.assign(globalThis, { openDatabase: 'own', TouchScroller: 'own' })");
  await phone.open('', page);
  expect(await page.evaluate('[openDatabase, TouchScroller]')).toEqual(['own', 'own']);
});
