/*
 * Plants mistakes in the page and in a request, and checks that the test tools notice them. A
 * pending wait must be rejected with the cause, instead of running into its timeout, and script
 * errors must be recorded however they arise.
 */
import { expect, test } from 'vitest';
import { checkErrors, expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();

test('an exception in the callback of a response fails the test that caused it', async () => {
  const { page, logInAs, openMenuEntry } = application;
  await logInAs('SLINDGREN');
  // Reading a property of null throws a TypeError that names "planted". The final 0 keeps the new
  // function from being the result of the evaluation.
  await page.evaluate('modules.kormex.KormExModuleCtrl.prototype.__openTripListPage = () => null.planted; 0');
  const mistake = /TypeError.*planted[\s\S]*__retrievePnrsListCallback/;
  const walk = openMenuEntry('#home-mytrips-lk').then(() => page.waitForSelector('text=Never shown'));
  await expect(walk).rejects.toThrow(mistake);
  expect(checkErrors).toThrow(mistake);
});

test('an invalid request to the booking site aborts a pending wait and reports the request', async () => {
  const { page, site, start } = application;
  await start();
  await page.evaluate("void fetch('/korm/qvb/kormex/planted', { method: 'POST' })");
  await expect(page.waitForSelector('text=Never shown')).rejects.toThrow('planted: unknown action');
  // splice(0) returns the recorded requests and also empties the list, so the planted one doesn't
  // stay behind.
  expect(site.invalidRequests.splice(0)).toHaveLength(1);
});

test.each([
  "vanto.core.IO.$logError('planted')",
  "kormex.appCtrl.logError('planted')",
  "console.error('planted')",
  "queueMicrotask(() => { throw new Error('planted') })",
  "void Promise.reject(new Error('planted'))",
])('the error caused by %s is recorded', async (mistake) => {
  await application.start();
  expectErrors('planted');
  await application.page.evaluate(mistake);
});
