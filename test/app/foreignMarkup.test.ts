/*
 * Appends markup to the texts that the logged-in application holds in memory, then loads three
 * pages and checks that the markup appears as text and creates no element.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';

const application = createTestApplication();

test('markup in texts of the traveller, the booking site and the trips is shown as text', async () => {
  const { page } = application;
  await application.logInAs('AWHITFIELD');
  await page.evaluate(() => {
    // The quotes and the bracket at the start would also end an attribute value and its tag.
    const markup = `"'><i data-foreign></i>`;
    const addMarkup = (record: object): void => {
      for (const [key, value] of Object.entries(record)) {
        if (typeof value === 'string' && !key.startsWith('json')) Object.assign(record, { [key]: value + markup });
        else if (value && typeof value === 'object') addMarkup(value);
      }
    };
    const controller = kormex.appCtrl.getCtrl();
    const parameters = controller.getSiteParameters();
    addMarkup([controller.getUser(), parameters, controller.getPnrsList()]);
    sessionStorage.setObject('siteParameters', parameters);
  });
  for (const id of ['contact', 'privacy', 'pnrsList']) {
    await page.evaluate(`kormex.appCtrl.load('kormex/${id}')`);
    await application.waitForPage(`kormex/${id}`);
    // Finding the name in the text proves that the markup reached both parts. Without this, the
    // count of 0 below could just mean that nothing was shown.
    for (const part of ['#central-page', '#sidemenu']) expect(await page.textContent(part)).toContain('data-foreign');
    expect(await page.locator('[data-foreign]').count(), id).toBe(0);
  }
});
