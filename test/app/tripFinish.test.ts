/*
 * Takes a hotel booking to the checkout form, fills in some fields, and leaves the form for the
 * page on which a custom field is looked up. The form is compared with a snapshot twice: after a
 * return without a choice, and after a value was chosen. The steps before it, including the
 * engagement codes, are needed to reach the form.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('the checkout form keeps its input while the traveller looks up a value on another page', async () => {
    const { page } = application;
    await application.logInAs('EBRANDT');
    await page.tap('#hotel');
    await application.selectRoom('zür', 'Norrgate');
    await application.acceptPlan();
    await application.waitForPage('kormex/engagementCode');
    await page.tap('#projectCode');
    await application.waitForPage('kormex/engagement');
    // Typed key by key, so that the page receives the keyboard events that a single fill would not
    // send.
    await page.locator('#engagementText').pressSequentially('prj');
    await page.tap('#wrapper .OnerowInput');
    await application.waitForPage('kormex/engagementCode');
    await page.tap('#activityCode');
    await page.tap('#popup .OnerowInput');
    await page.tap('#engagementConfirmButton');

    await application.waitForPage('kormex/tripFinish');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.hotelCardCollect button');
    await page.tap('#rightArrow button');
    await page.fill('#tripName', 'Lock & weir');
    await page.fill('#customField_3', 'C-4410');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    // Returns one text per field, such as "tripName: Lock & weir", so that a difference names the
    // field concerned.
    const readFieldValues = (): Promise<string[]> =>
      page.$$eval('#kormex-tripFinish :is(input, select, textarea)', (fields) =>
        fields.map((field) => `${field.id}: ${(field as HTMLInputElement).value}`),
      );
    // Taken after the inputs above, so it contains them and the still empty field 5.
    const entered = await readFieldValues();

    await page.tap('#customField_5');
    await application.waitForPage('kormex/customField');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/tripFinish');
    expect(await readFieldValues()).toEqual(entered);

    await page.tap('#customField_5');
    await application.waitForPage('kormex/customField');
    await page.locator('#customFieldText').pressSequentially('delta');
    await page.tap('.customFieldValue');
    await application.waitForPage('kormex/tripFinish');
    // Just the entry "customField_5: " is replaced, by "customField_5: DELTADIENST". If another
    // field lost or changed its value, the comparison would fail.
    expect(await readFieldValues()).toEqual(
      entered.map((text) => (text === 'customField_5: ' ? `${text}DELTADIENST` : text)),
    );

    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/summary');
  });
});
