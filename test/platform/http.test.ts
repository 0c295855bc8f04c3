/*
 * Runs the request plugin in a real page and controls what the network returns. One test supplies
 * response bodies in several notations and expects the same parsed answer for each. The other
 * leaves requests unanswered and moves a simulated clock forward until the plugin gives up.
 */
import { expect, test } from 'vitest';
import { createTestPhone } from './phone';

declare const answers: unknown[];

/**
 * Requests that a service worker handles can bypass page.route, so service workers are blocked
 * here.
 */
const phone = createTestPhone({ serviceWorkers: 'block' });

test('reads response elements with CDATA or escaped JSON, and ignores those without JSON', async () => {
  const { page } = phone;
  const parts = [
    '<framework><![CDATA[{"session":{"id":"A1"}}]]></framework><data><![CDATA[{"name":"<b>\\n"}]]></data>',
    '<framework><![CDATA[{"session":{"id":"A1"}}]]></framework><data>{"name":"&lt;b&gt;\\n"}</data><errors/>',
    '<framework><![CDATA[{"session":{"id":"A1"}}]]></framework><data><![CDATA[{"name":"<b>\\n"}]]></data><errors></errors><version>7.1-b</version>',
    '<errors><![CDATA[none]]></errors><framework><![CDATA[{"session":{"id":"A1"}}]]></framework><data><![CDATA[{"name":"<b>\\n"}]]></data>',
  ];
  await phone.open();
  for (const part of parts) {
    // The route added last is tried first, so each pass gets its own body although the earlier
    // routes remain.
    await page.route('**/korm/**', (route) =>
      route.fulfill({ body: `<?xml version="1.0"?>\n<answer>${part}</answer>\n` }),
    );
    const answer = await page.evaluate(() => {
      const request = { url: `http://${location.host}/korm/x`, action: 'search', siteCode: '', language: '', octx: '' };
      return new Promise((resolve) => plugins?.nativeHttpRequest?.post({ ...request, session: '' }, {}, resolve));
    });
    expect(answer).toEqual({ frameworkInfo: { session: { id: 'A1' } }, data: { name: '<b>\n' } });
  }
});

test('a request without a response ends after the time limit of its action', async () => {
  const { page } = phone;
  // The clock must be installed before the page loads, so that the page's scripts get the
  // simulated timers.
  await page.clock.install();
  await phone.open();
  await page.route('**/korm/**', () => {});
  await page.clock.pauseAt(Date.now() + 3_600_000);
  await page.evaluate(() => {
    Object.assign(globalThis, { answers: [] });
    for (const action of ['retrieve', 'checkout', 'mobileLogin']) {
      const url = `https://${location.host}/korm/qvb/kormex/${action}`;
      const request = { url, session: '', action, siteCode: 'SITE', language: 'GB', octx: 'MOBILE' };
      plugins?.nativeHttpRequest?.post(request, {}, (answer) => answers.push([action, answer]));
    }
  });
  const takeAnswers = () => page.evaluate(() => answers.splice(0));
  // The limits checked here are 120, 180 and 240 seconds: 60,000 + 59,999 + 1 ms for mobileLogin,
  // then another 60 seconds for each following action.
  await page.clock.runFor(60_000);
  for (const action of ['mobileLogin', 'checkout', 'retrieve']) {
    await page.clock.runFor(59_999);
    expect(await takeAnswers()).toEqual([]);
    await page.clock.runFor(1);
    await expect.poll(takeAnswers).toEqual([[action, {}]]);
  }
});
