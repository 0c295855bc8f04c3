/*
 * Adds a bag and then a hotel to a trip plan, removes them again, and compares what the summary
 * page shows at each stage. readPlan takes a snapshot of the total and the condition links, and
 * later snapshots are held against earlier ones. remove deletes from the end of the plan, so the
 * elements must go in the reverse order of their addition.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

/** Returns the total price of the trip plan, and the number of links to the conditions of its flights. */
async function readPlan(): Promise<[total: string, conditions: number]> {
  const { page } = application;
  const total = await page.innerText('.detailsRow.totalPrice > :last-child');
  return [total, await page.locator('.sumPurchaseCondition').count()];
}

describeResponseVariants(application, () => {
  test('the trip plan shows the price of its current elements after each change', async () => {
    const { page, waitForPage } = application;
    /** Removes the last element of the trip plan, and waits until `sign`, which belongs to it, has disappeared. */
    const remove = async (sign: string): Promise<void> => {
      await page.tap('[aria-label^=Delete] >> nth=-1');
      await page.tap('.popupYesNoQuestionYesBtn');
      // sign must match something until the deletion is done, because a selector without a match
      // counts as detached at once.
      await page.waitForSelector(sign, { state: 'detached' });
    };
    await application.logInAs('EBRANDT');
    await application.searchFor('jfk');
    await application.selectFlights('In policy');
    await waitForPage('kormex/summary');
    const flights = await readPlan();
    expect(flights[1]).toBe(2);

    await page.tap('[aria-label="Add bags"]');
    await waitForPage('kormex/additionalBaggage');
    await page.tap('.buttonAdd >> nth=0');
    await page.tap('#addTrip_ID:enabled');
    await waitForPage('kormex/summary');
    const withBag = await readPlan();
    // parseFloat reads the number at the start of the total and ignores the text after it.
    expect(Number.parseFloat(withBag[0])).toBe(Number.parseFloat(flights[0]) + 35);

    await page.tap('[aria-label="Add a hotel"]');
    await waitForPage('kormex/search');
    await application.selectRoom('new y');
    expect(Number.parseFloat((await readPlan())[0])).toBeGreaterThan(Number.parseFloat(withBag[0]) + 50);
    await remove('.hotel .companyName');
    expect(await readPlan()).toEqual(withBag);
    await remove('.bagPlace');
    expect(await readPlan()).toEqual(flights);
  });
});
