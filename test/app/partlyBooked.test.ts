/*
 * Makes the booking site book, refuse or hold single parts of a trip, and checks that the pages,
 * the calendar file, the mail and the trip list agree on what exists. setFault passes the wanted
 * outcomes to the site before the confirm button is tapped. The expected values come from the
 * site's own trips, which are compared with what the page shows.
 */
import { text } from 'node:stream/consumers';
import { expect, test } from 'vitest';
import { createTestApplication } from './application';

const application = createTestApplication();

const out = 'London > Nice';
const back = 'Nice > London';
const waiting = 'Pending approval';

const readTexts = async (selector: string): Promise<string[]> =>
  (await application.page.locator(selector).allInnerTexts()).map((line) => line.replace(/\s+/g, ' ').trim());

/**
 * Adds the trip to the phone's calendar. Returns the beginning of each new entry's title: the record locator, or the
 * status of a trip that has none.
 */
async function addToCalendar(): Promise<string[]> {
  const { page } = application;
  await page.tap('.tripActions button:last-child');
  // The wait for the download starts before the tap that causes it, and is awaited afterwards. If
  // it started after the tap, it could miss the event.
  const download = page.waitForEvent('download');
  await page.tap('.tripOption:has-text("Add to Calendar")');
  const file = await text(await (await download).createReadStream());
  await page.tap('dialog button');
  // For a line such as "SUMMARY:ABC123 : London", the match is "ABC123". A file without such a
  // line gives an empty list instead of null.
  return file.match(/(?<=SUMMARY:).*(?= : )/g) ?? [];
}

/** Shares the trip by mail, and returns the data that the booking site gets for it. */
async function mailTrip(): Promise<string> {
  const { page } = application;
  await page.tap('.tripActions button:last-child');
  await page.tap('.tripOption:has-text("Share Trip")');
  await application.waitForPage('kormex/composeMail');
  await page.fill('#kormex-to-userId', 'office@nordhaven.example.com');
  await page.tap('.footerLayout button');
  await application.closeMessage();
  await application.waitForPage('kormex/tripConfirmation');
  // find takes the first tripMail request, so the result belongs to the first mail of a test. If
  // there is none, the empty string makes the checks of its content fail.
  const { data = '' } = application.sentRequests.find(({ action }) => action === 'tripMail') ?? {};
  return data;
}

// ways and isHeld have an entry for each trip that is created, not for each outcome; a refused
// flight is in missing instead. With "refused,unmailed", ways and isHeld therefore describe the
// second flight alone.
test.each([
  { outcomes: 'booked', ways: [out, back], missing: [], isHeld: [false, false] },
  { outcomes: 'refused,unmailed', ways: [back], missing: [out], isHeld: [false] },
  { outcomes: 'booked,refused', ways: [out], missing: [back], isHeld: [false] },
  { outcomes: 'held', ways: [out, back], missing: [], isHeld: [true, true] },
  { outcomes: 'booked,held', ways: [out, back], missing: [], isHeld: [false, true] },
])('if two flights are "$outcomes", the pages show what is booked', async ({ outcomes, ways, missing, isHeld }) => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.planFlights();
  // The site already has trips, so the number before the booking marks where the new ones begin.
  const count = site.trips.length;
  await application.setFault(`partly?outcomes=${outcomes}`);
  await page.tap('#rightArrow button');
  await page.tap('#confirmButton button');
  await application.waitForPage('kormex/tripConfirmation');
  if (outcomes.includes('unmailed')) await application.closeMessage();

  const locators = site.trips.slice(count).map(({ recordLocator }) => recordLocator);
  // For "booked,held", this gives the locator of the first trip and "Pending approval" for the
  // second.
  const names = locators.map((locator, index) => (isHeld[index] ? waiting : locator));
  expect(await readTexts('.tripHeader')).toEqual(names);
  expect(await readTexts('.formatLocation')).toEqual(ways);
  expect(await readTexts('.notBooked')).toEqual(missing.map((way) => `Not booked: ${way}`));
  // The calendar gets an entry for each flight.
  const entries = site.trips.slice(count).flatMap(({ air }, index) => air?.bounds.flat().map(() => names[index]));
  // entries repeats a trip's name for each flight in its bounds, so a trip with two connecting
  // flights counts twice.
  expect(await addToCalendar()).toEqual(entries);
  const mail = await mailTrip();
  for (const name of names) expect(mail).toContain(name);
  // The mail contains HTML, in which "London > Nice" is written as "London &gt; Nice".
  for (const way of missing) expect(mail).toContain(`Not booked: ${way.replace('>', '&gt;')}`);

  // The first trip that isn't held gets deleted. With "held" there is none, and the page must then
  // offer no cancel button.
  const deleted = locators.find((_, index) => !isHeld[index]);
  expect(await page.isVisible('.tripActions .buttonCancel')).toBe(!!deleted);
  if (deleted) {
    // For "booked,held", the first trip is deleted and rest is "Still booked: Nice > London
    // (Pending approval)." If there was just one trip, others is empty and the message must end
    // with "for your records."
    const others = names.flatMap((name, index) => (name === deleted ? [] : [`${ways[index]} (${name})`]));
    const rest = others.length > 0 ? `Still booked: ${others}.` : 'for your records.';
    await page.tap('.tripActions .buttonCancel');
    if (others.length > 0) expect(await page.innerText('#questionText')).toContain(rest);
    await page.tap('.popupYesNoQuestionYesBtn');
    await page.waitForSelector(`.errorDialog:has-text("${deleted}")`);
    expect((await page.innerText('#infoText')).trim().endsWith(rest)).toBe(true);
    await application.closeMessage();
    await application.waitForPage('kormex/search');
    await application.openMenuEntry('#home-mytrips-lk');
  } else {
    await page.tap('.footerLayout button');
  }
  await application.waitForPage('kormex/pnrsList');
  const listed = (await readTexts('#upcomingTripsId .card')).join();
  // The list must contain the locators of held trips too, although the confirmation showed their
  // status instead.
  expect(locators.filter((locator) => listed.includes(locator))).toEqual(locators.filter((name) => name !== deleted));
  expect(application.listSentActions().filter((action) => action === 'checkout')).toHaveLength(1);
});

test('the trip list has the details of a trip for which the booking response contained only record locators', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.planFlights();
  await application.setFault('partly?outcomes=brief');
  await page.tap('#rightArrow button');
  await page.tap('#confirmButton button');
  await application.waitForPage('kormex/tripConfirmation');
  const locators = site.trips.slice(-2).map(({ recordLocator }) => recordLocator);
  expect(await readTexts('.tripHeader')).toEqual(locators);
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/pnrsList');
  await page.tap(`#upcomingTripsId .card:has-text("${locators[0]}")`);
  await application.waitForPage('kormex/pnr');
});

test('after an error, the trip in the response shows whether the change was made', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.addHotelTo('Canal museum workshop', 'amst');
  await application.setFault('partly?outcomes=refused');
  await page.tap('#confirmButton button');
  const refusal = await page.innerText('.errorDialog .popup');
  // The response says that the change was refused, so the message must not leave the outcome open.
  expect(refusal).not.toContain('may have been made');
  await application.closeMessage();
  await application.setFault('partly?outcomes=unmailed');
  await page.tap('#confirmButton button');
  await application.waitForPage('kormex/tripConfirmation');
  await page.waitForSelector('.errorDialog:has-text("could not be sent")');
  // If the refused attempt had been carried out as well, there would be one hotel more.
  expect(site.trips.find(({ name }) => name === 'Canal museum workshop')?.hotels).toHaveLength(2);
});

test('the confirmation of a package opens even if its hotel is refused and the response contains an error', async () => {
  const { page } = application;
  await application.searchForPackages();
  const hotel = await page.innerText('#productContainer-1 .offerName');
  await application.setFault('partly?outcomes=unmailed,refused,held');
  await page.tap('.conditionsToAccept .onoffswitch');
  await page.tap('.buttonEnabled');
  await application.waitForPage('kormex/tripConfirmation');
  await application.closeMessage();
  expect(await readTexts('.notBooked')).toEqual([`Not booked: ${hotel}`]);
  // The refused hotel creates no trip. The trip of the first outcome is therefore second to last,
  // and the held one is last.
  expect(await readTexts('.tripHeader')).toEqual([application.site.trips.at(-2)?.recordLocator, waiting]);
});
