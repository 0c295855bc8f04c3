import { testRoad } from './stubborn';

testRoad('company', async ({ page, go, logIn, tapTwice, waitForPage }) => {
  await logIn('EBRANDT', 'kormex/search');
  await page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
  await waitForPage('kormex/to');
  await go('#wrapper .OnerowInput', async () => {
    await page.fill('#writtenLocation', 'lh');
    await page.press('#writtenLocation', 'r');
  });
  await page.tap('#wrapper .OnerowInput');
  await waitForPage('kormex/search');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/classicsearch', () => page.tap('.footerLayout button'));
  await page.tap('article:has-text("KLM") .buttonCurrency');
  await waitForPage('kormex/classicsearchdetailspage');
  await go('kormex/summary', () => page.tap('.footerLayout button'));
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/engagementCode', () => page.tap('#summaryConfirmButton'));
  await page.tap('#projectCode');
  await waitForPage('kormex/engagement');
  await go('.codeRow', async () => {
    await page.fill('#engagementText', 'europ');
    await page.press('#engagementText', 'e');
  });
  await go('kormex/engagementCode', () => page.tap('.codeRow'));
  await go('#popup .codeRow', () => page.tap('#activityCode'));
  await page.tap('#popup .codeRow');
  await go('kormex/tripFinish', () => page.tap('#engagementConfirmButton'));
  await page.selectOption('#airMOPSelect', 'AIR_1');
  await page.fill('#CCNumber', '4012888888881881');
  await page.selectOption('#CCExpYear', { index: 3 });
  await page.fill('#CCName', 'E BRANDT');
  await page.selectOption('#airMODSelect1', 'PICK');
  await page.tap('.footerLayout button:has-text("Others")');
  await page.fill('#tripReasonDescription', 'Weir');
  await page.selectOption('#approverSelect', { index: 1 });
  await page.fill('#customField_3', 'C-4410');
  await page.selectOption('#customField_4', 'OWN');
  await page.selectOption('#customField_PROVIDER_1', 'A');
  await page.tap('#customField_5');
  await waitForPage('kormex/customField');
  await go('.customFieldValue', async () => {
    await page.fill('#customFieldText', 'delt');
    await page.press('#customFieldText', 'a');
  });
  await page.tap('.customFieldValue');
  await waitForPage('kormex/tripFinish');
  await go('kormex/ObFeesDetails', () => page.tap('.footerLayout button:has-text("Confirm")'));
  await go('kormex/tripConfirmation', () => tapTwice('#obFeesConfirmButton'));
});
