/*
 * Runs the application in a pane of a mail client page, and checks the messages that pass between
 * the two. `application.page` is the surrounding page with its lists of messages and trips,
 * whereas the pane returned by `signInAs` drives the embedded application. The first two tests
 * sign in there and compare the message list with what the traveller did. The last one replaces
 * the mail client with a page from another server.
 */
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { startLoopbackServer } from '#build/server';
import { findTraveller } from '#site/data/travellers';
import { type Application, createTestApplication } from './application';
import { openMailClient, signIn } from './mailClient';

const application = createTestApplication({ viewport: { width: 1300, height: 800 } });

/** Returns the names of the messages that the mail client has received, oldest first. */
async function listMessages(): Promise<string[]> {
  const lines = await application.page.locator('#messages summary').allTextContents();
  // Drops the first word of each line, so "12:30 config" becomes "config". The page lists the
  // newest message first, hence the reversal.
  return lines.map((line) => line.replace(/^\S+ /, '')).reverse();
}

/**
 * Leaves it to the caller to wait for the first page, because that differs: AWHITFIELD gets the
 * search, and MFELD a refusal.
 */
async function signInAs(loginName: string): Promise<Application> {
  const pane = await openMailClient(application);
  await signIn(pane, findTraveller(loginName).activationCode);
  return pane;
}

test('the mail client provides the calendar event, stores the activation, and is notified once of the booked trip, which it can reopen', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  const pane = await signInAs('AWHITFIELD');
  await pane.waitForPage('kormex/search');
  // "config" is the last of the three expected messages, so the list is complete once it has
  // arrived.
  await page.waitForSelector('#messages li:has-text("config")');
  expect((await listMessages()).filter((name) => name !== 'clearActivationData')).toEqual([
    'ready',
    'saveActivationData',
    'config',
  ]);
  // No step has entered a destination, so "Paris" must come from the calendar event.
  expect(await pane.page.locator('#sharedSearchPanel .OnerowInput').nth(1).innerText()).toContain('Paris');

  await pane.planFlights();
  await pane.page.tap('#rightArrow button');
  await pane.page.tap('#confirmButton button');
  await pane.waitForPage('kormex/tripConfirmation');
  await page.waitForSelector('#messages li:has-text("confirmTrip")');

  // Opening a booked trip reloads the pane. The stored activation logs the traveller in, so nothing has to be typed.
  const { recordLocator = '' } = site.trips.at(-1) ?? {};
  await page.click(`#trips button:has-text("${recordLocator}")`);
  await pane.waitForPage('kormex/pnr');
  expect(await pane.page.innerText('#central-page')).toContain(recordLocator);
  // Counted after the pane has reloaded with the booked trip, so reopening a trip must not
  // announce it again.
  expect((await listMessages()).filter((name) => name === 'confirmTrip')).toHaveLength(1);

  await pane.page.tap('[aria-label="Add a hotel"]');
  await pane.waitForPage('kormex/search');
  await pane.selectRoom('nice');
  await pane.acceptPlan();
  await pane.waitForPage('kormex/tripFinish');
  await pane.page.tap('#rightArrow button');
  await pane.page.tap('.hotelCardCollect button');
  await pane.page.tap('#rightArrow button');
  // Adding a hotel must change the booked trip instead of creating another. The number of trips
  // therefore stays the same, and the last one has one hotel.
  const count = site.trips.length;
  await pane.page.tap('#confirmButton button');
  await pane.waitForPage('kormex/tripConfirmation');
  expect([site.trips.length, site.trips.at(-1)?.hotels?.length]).toEqual([count, 1]);

  // After the session has expired, the next login must not reopen the trip that the mail client requested.
  await pane.simulateIdleTime(60);
  await pane.openMenuEntry('#home-mytrips-lk');
  await pane.waitForPage('kormex/pnrsList');
});

test('a user without a traveller profile is refused, and the mail client clears the activation', async () => {
  const pane = await signInAs('MFELD');
  await pane.page.waitForSelector('text=/log in with a travell?er profile/');
  expect((await listMessages()).at(-1)).toBe('clearActivationData');
  expect(await pane.page.isEditable('#kormex-login-activationCode')).toBe(true);
});

test('a page from an unknown host receives no messages, and its own messages are ignored', async () => {
  const { page, address } = application;
  const foreign = await startLoopbackServer(0, async (_request, response) => {
    response.writeHead(200, { 'Content-Type': 'text/html' });
    // The foreign page keeps every message that it receives in `heard`, and embeds the application
    // in a frame.
    response.end(`<script>heard = []; addEventListener('message', ({ data }) => heard.push(data))</script>
      <iframe src="${address}embedded.html"></iframe>`);
    return true;
  });
  // Registered before the first step that can fail, so that the server is closed in any case.
  onTestFinished(() => void foreign.close());
  await page.goto(`http://127.0.0.1:${(foreign.address() as AddressInfo).port}/`);
  // Entry 0 is the page itself, and entry 1 its frame.
  const frame = page.frames()[1];
  await frame.waitForLoadState();
  // The listener must exist before the message is posted. The trailing 0 is the result of the
  // expression; otherwise evaluate would wait for the promise, which can't resolve yet.
  await frame.evaluate("told = new Promise((resolve) => addEventListener('message', resolve, { once: true })), 0");
  const context = JSON.stringify({ additionalFlow: { callingApp: 'OUTLOOK', activationData: '{}' } });
  await page.evaluate((text) => frames[0].postMessage(text, '*'), context);
  // The frame answers only after the context has arrived. Messages are delivered in order, so
  // anything that the application had posted to its parent before would precede "the end" in
  // `heard`.
  await frame.evaluate("told.then(() => parent.postMessage('the end', '*'))");
  await page.waitForFunction("heard.includes('the end')");
  expect(await page.evaluate('heard')).toEqual(['the end']);
  // The application has neither taken over the context nor created its controller.
  expect(await frame.evaluate('[kormex.additionalFlow, kormex.appCtrl]')).toEqual([undefined, undefined]);
});
