/*
 * Covers the flight search from the form to the list of offers: the calendar, the request that is
 * sent, an unknown destination and a time without departures. The tests choose values in the form,
 * search, and then check either the recorded request or what the page shows. They also check that
 * the form still has its values after the traveller returns to it or closes a message.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';

const application = createTestApplication();
const { logInAs, searchFor, closeMessage } = application;

test('a traveller whose company allows booking on the phone starts with the search, and finds flights', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await logInAs('AWHITFIELD');
  // This handle refers to the text node inside the style sheet, not to its element. If the text is
  // replaced later, the node loses its parent, and the check at the end gives false.
  const sheet = await page.evaluateHandle(() => document.getElementById('xCsspool1')?.firstChild);
  await page.tap('.dateFileds [data-tap]');
  await application.waitForPage('kormex/outboundcalendar');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  // Use a later month, in which every day can be selected.
  const days = page.locator('.calendar-slider').nth(2).locator('td[data-time]');
  // Positions count from zero: nth(9) is the 10th and nth(11) the 12th, which the request must
  // contain as /10 and /12.
  await days.nth(9).tap();
  await days.nth(11).tap();
  await application.waitForPage('kormex/search');
  await searchFor('nic');
  await application.waitForPage('kormex/outbound');
  // findLast takes the latest search. If none was sent, the empty string makes the match fail.
  const request = application.sentRequests.findLast(({ action }) => action === 'search')?.data ?? '';
  expect(request).toMatch(/"departureDate":"\d{4}\/\d\d\/10 08.*"arrivalDate":"\d{4}\/\d\d\/12 18/);

  await page.tap('.headerMenuButton');
  await application.waitForPage('kormex/search');
  expect(await page.innerText('.searchPlaces')).toContain('NCE');
  await page.tap('.searchPlaces .OnerowInput >> nth=0');
  await page.waitForSelector('.OnerowInput:has-text("Nice")');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  // The selector matches a style element that is a later sibling of #xCsstpl. The position matters
  // because, of two equally specific CSS rules, the later one wins.
  const isKept = await sheet.evaluate((text) => !!text?.parentElement?.matches('#xCsstpl ~ style'));
  expect(isKept, 'The style sheet must follow #xCsstpl, and its text must not be replaced').toBe(true);
});

test('an unknown destination shows a message, and the search form keeps its values', async () => {
  const { page } = application;
  await logInAs('EBRANDT');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  await page.tap('.searchPlaces .OnerowInput >> nth=1');
  await page.fill('#writtenLocation', 'atlantis');
  await page.tap('.locateMeIcon');
  await application.waitForPage('kormex/search');
  await page.selectOption('#tripReason', { index: 2 });
  await page.selectOption('#depTime', '13');
  await page.tap('.footerLayout button');
  await page.waitForSelector('text=No match was found for the arrival location you entered. (19212)');
  await closeMessage();
  expect(await page.innerText('.searchPlaces')).toContain('Atlantis');
  // The time was chosen before the failed search, so this value shows that the form wasn't reset.
  expect(await page.inputValue('#depTime')).toBe('13');
});

test('if nothing departs around the selected time, a message explains why the list has the flights of the whole day', async () => {
  const { page } = application;
  await logInAs('EBRANDT');
  await page.selectOption('#depTime', '3');
  await searchFor('lhr');
  await page.waitForSelector(
    '.errorDialog:has-text("There is nothing at the time you asked for. These are the offers of the whole day.")',
  );
  await closeMessage();
  await application.waitForPage('kormex/classicsearch');
  await page.waitForSelector('article .buttonCurrency');
});
