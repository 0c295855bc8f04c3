/*
 * Damages the site's responses or throws exceptions in the page, and checks that the traveller
 * gets the general message and can go on. replaceResponseFields changes single fields on the way
 * to the page, and expectGeneralMessage checks the state after the failure and closes the message,
 * so that the next case can begin. Most loops reuse one page for all their cases, which also shows
 * that a failure leaves nothing behind that stops the next one. The last test covers the opposite
 * case, in which an unrelated exception must change nothing.
 */
import { expect, test } from 'vitest';
import { findTraveller } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const { submitLogin, logInAs, openMenuEntry, closeMessage } = application;

const general = 'An error occured when processing the request';

/** An action, the path of a field in its response, and the value that replaces the field. */
type FieldReplacement = [action: string, path: string, value: unknown];

/** From now on, replaces the given fields in the responses of the booking site. Ends all earlier replacements. */
async function replaceResponseFields(...replacements: FieldReplacement[]): Promise<void> {
  const context = application.page.context();
  // Waiting lets handlers that are still running finish, so that no old replacement reaches the
  // next step.
  await context.unrouteAll({ behavior: 'wait' });
  // If two entries name the same action, the route that was added last answers, so their changes
  // don't add up.
  for (const [action, path, value] of replacements) {
    await context.route(`**/kormex/${action}?*`, async (route) => {
      // The request still reaches the booking site, which carries out the action; just the answer
      // is altered.
      const response = await route.fetch({ url: route.request().url().replace('https:', 'http:') });
      // The s flag lets the match span several lines, and the lazy quantifier ends it at the first
      // "]]>". Since the replacement is a function, dollar signs in the JSON stay as they are.
      const body = (await response.text()).replace(/(?<=<data><!\[CDATA\[).*?(?=\]\]>)/s, (text) => {
        const data = JSON.parse(text);
        const names = path.split('.');
        // For "model.user.logged", holder is data.model.user, and its field logged is replaced.
        // For "model", there is nothing to descend into and holder is data itself. A name such as
        // "0" selects an array element.
        const holder = names.slice(0, -1).reduce((record, name) => record[name], data);
        holder[names[names.length - 1]] = value;
        return JSON.stringify(data);
      });
      await route.fulfill({ response, body });
    });
  }
}

/**
 * Checks that the general error message is shown, and that neither the loader nor a pending request blocks the menu and
 * the back button. Then closes the message.
 */
async function expectGeneralMessage(name: unknown): Promise<void> {
  const { page } = application;
  const message = page.locator('.errorDialog .popup');
  expect(await message.innerText(), String(name)).toContain(general);
  // filter(Boolean) keeps the values that still block something, so the list must be empty. An
  // undefined disableBackButton counts as not blocking.
  const waits = await page.evaluate(`[
    jQuery('#loader').is(':visible'), kormex.appCtrl.isLoading, kormex.appCtrl.getCtrl().disableBackButton,
  ].filter(Boolean)`);
  expect(waits, String(name)).toEqual([]);
  await closeMessage();
  await message.waitFor({ state: 'detached' });
}

describeTransports(application, () => {
  test('a corrupted response to an activation or login shows a message, and the next try succeeds', async () => {
    const replacements: FieldReplacement[] = [
      ['activate', 'model.farmUrl', {}],
      ['newActivation', 'model.siteCode', 7],
      ['newActivation', 'model.language', [null]],
      ['mobileLogin', 'model.errors', 'failed'],
      ['mobileLogin', 'model.user', 'Sofia'],
      ['mobileLogin', 'model.user.logged', false],
    ];
    await application.start();
    for (const replacement of replacements) {
      await replaceResponseFields(replacement);
      // A login that fails with errors leaves the device activated, so the activation code isn't sent again. Use
      // another traveller for that case.
      const { activationCode } = findTraveller(replacement[1] === 'model.errors' ? 'MFELD' : 'SLINDGREN');
      await submitLogin({ activationCode });
      await expectGeneralMessage(replacement);
    }
    // Without arguments, the call just ends the replacements, so the site's own answers arrive
    // again.
    await replaceResponseFields();
    await submitLogin();
    await application.waitForPage('kormex/pnrsList');
  });

  test('a corrupted trip list or flight status shows a message, and the trips stay visible', async () => {
    const { page } = application;
    const replacements: FieldReplacement[] = [
      ['getPnrsList', 'model.pnrsList', {}],
      ['getPnrsList', 'model.pnrsList', [null]],
      ['getPnrsList', 'model.errors', 'failed'],
      ['retrievePnrs', 'model', [null]],
      // This response fails in a listener of the page, while the loader of the flight status is shown.
      ['retrievePnrs', 'model.0.airItineraries.0.segments.0.airline', null],
      ['getTripFlightInfo', 'model', [null]],
    ];
    // The second text belongs to the airline that is set to null, whose code the page tries to
    // read.
    expectErrors('unexpected structure', "reading 'code'");
    await logInAs('AWHITFIELD');
    // The trips are read before the first replacement, as the reference for each case below.
    const trips = await page.locator('.pnrRecLoc').allInnerTexts();
    for (const replacement of replacements) {
      await replaceResponseFields(replacement);
      await openMenuEntry('#home-mytrips-lk');
      await expectGeneralMessage(replacement);
      expect(await page.locator('.pnrRecLoc').allInnerTexts()).toEqual(trips);
    }
  });
});

test('a page that cannot be rendered from corrupted data shows a message', async () => {
  // The first text comes from the departure location that is null, the second from the phone
  // number 7: a number has no replace method, unlike a string.
  expectErrors("property 'cityName'", 'replace is not a function');
  await replaceResponseFields(['retrieve', 'model.airItineraries.0.departureLocation', null]);
  await logInAs('AWHITFIELD');
  await application.page.tap('#upcomingTripsId .cardContent');
  await expectGeneralMessage('trip');
  await application.pressBack();
  await application.waitForPage('kormex/pnrsList');
  await application.page.evaluate("sessionStorage.setObject('siteParameters', { contact: { business_phone: 7 } })");
  await openMenuEntry('.leftMenuActionLine:has-text("Contact")');
  await expectGeneralMessage('contact');
});

test("an exception in a sub-module's callback ends the loading state and shows a message, even if it is caught or occurs later", async () => {
  // The exception occurs directly in the callback, in a try block whose catch logs it, in a later
  // timer, or in the callback of a plugin.
  const callbacks = [
    'fail',
    "() => { try { fail() } catch (error) { kormex.appCtrl.logError('Caught', error) } }",
    '() => setTimeout(fail)',
    "() => plugins.preferences.get(['language'], fail)",
  ];
  expectErrors('Planted');
  await logInAs('SLINDGREN');
  for (const callback of callbacks) {
    // The callback is pasted in as source text, so it can use the fail of this block. The loading
    // event comes first; otherwise the check afterwards couldn't show that the loading state has
    // ended.
    await application.page.evaluate(`{
      const fail = () => { throw new TypeError('Planted') };
      kormex.appCtrl.getCtrl().raiseEvent('inSubtemplate.loading');
      new modules.kormex.subcontrollers.BookingCtrl().submitJsonRequest('mobileKeepAlive', {}, ${callback});
    }`);
    await expectGeneralMessage(callback);
  }
});

test('an exception that is unrelated to a pending request leaves its loader up, so that nothing is sent twice', async () => {
  const { page } = application;
  expectErrors('Planted');
  await logInAs('SLINDGREN');
  await application.setFault('silent');
  // The timeout lets tasks that are already queued in the page run first, so that a message they
  // open or a loader they hide is noticed below.
  await page.evaluate(`new Promise((resolve) => {
    kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' });
    kormex.appCtrl.logError('Elsewhere', new TypeError('Planted'));
    setTimeout(resolve);
  })`);
  expect([await page.isVisible('#loader'), await page.isVisible('.errorDialog')]).toEqual([true, false]);
});
