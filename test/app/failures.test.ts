import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const { setFault, submitLogin, closeMessage } = application;

/** The activation code of a traveller with single sign-on, whose first page is the trip list. */
const activationCode = 'D5XJ3FWT7R';

/**
 * Some of the failures that the sample booking site simulates: "error" is an HTTP 500, "nothing" an empty response,
 * "broken" half a response, and "lost" a lost connection.
 */
const faults = ['error', 'nothing', 'broken', 'lost'];

/** Checks that an error message appears without the loader, and closes it. */
async function expectMessage(): Promise<void> {
  const { page } = application;
  const message = page.locator('.errorDialog .popup');
  await message.waitFor();
  expect((await message.innerText()).length).toBeGreaterThan(10);
  expect(await page.isVisible('#loader')).toBe(false);
  await closeMessage();
  await message.waitFor({ state: 'detached' });
}

describeTransports(application, () => {
  test('a failure of the booking site shows a message, after which the traveller can continue', async () => {
    const { page } = application;
    expectErrors('status of 500', 'ERR_FAILED');
    await application.start();
    await page.waitForSelector('#splashImage', { state: 'hidden' });
    await page.fill('#kormex-login-activationCode', activationCode);
    for (const fault of faults) {
      await setFault(fault);
      await submitLogin();
      await expectMessage();
    }
    await setFault();
    await submitLogin();
    await application.waitForPage('kormex/pnrsList');

    for (const fault of faults) {
      await setFault(fault);
      await page.tap('.headerMenuButton');
      await page.tap('.leftMenuActionLine:has-text("Trips")');
      await expectMessage();
    }
    await page.tap('.headerMenuButton');
    await page.tap('text=Settings');
    await application.waitForPage('kormex/settings');
    await page.keyboard.press('Escape');
    await application.waitForPage('kormex/pnrsList');
  });
});
