/*
 * Drives the trip confirmation page on one shared test screen and compares the text it renders,
 * mostly found by CSS selectors. Bookings reach the page in two ways. `book` plans and checks out
 * a sample scenario on the test site and stubs the controller's getter with the outcome, leaving
 * the display to the caller. `confirm` opens an existing trip, wraps it in a hand-made response,
 * stores that in the controller and shows the page itself. State a test needs on the page must
 * therefore be set before `showConfirmation`, which for `confirm` means inside its `change`
 * callback.
 */
import { expect, test, vi } from 'vitest';
import { readPlan } from '#kormex/controller/summary/readPlan';
import { parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import { listPlannedTripParts } from '#kormex/js/trips/tripParts';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { openCheckoutForm, planScenarioTrip, submitCheckout } from '#site/checkoutSteps';
import { checkoutScenarios } from '#site/data/checkoutScenarios';
import type { SiteClient } from '#site/SiteClient';
import {
  createPlanRequest,
  createSearch,
  findListedPrice,
  formatSearchDate,
  isPriceInPolicy,
  searchInbounds,
} from '#site/shopping';
import { createTestScreen } from '#test/modules/kormex/screen';
import { openTrip } from '../openTrip';

const screen = createTestScreen();

const showConfirmation = (): Promise<HTMLElement> => screen.showPage('kormex/tripConfirmation');

/** Books a sample trip as Anna Whitfield. `add` can extend the trip plan before the booking. */
async function book(
  name: keyof typeof checkoutScenarios,
  add?: (siteClient: SiteClient) => TripPlanResponse | undefined,
): Promise<ConfirmationData> {
  await screen.logInAs('AWHITFIELD');
  const { controller } = screen;
  const client = screen.createVisitor();
  const chosen = planScenarioTrip(client, checkoutScenarios[name]);
  // A callback that returns undefined keeps the scenario's own plan, so `add` can also serve just
  // to set something up before the checkout.
  const plan = add?.(client) ?? chosen;
  const kept = readPlan(plan);
  // `listPlannedTripParts` reads this model below, so it has to be in place before the outcome is
  // parsed.
  controller.data.summaryDataModel = { ...kept, boundTripsToDisplay: kept.boundTrips };
  const response = submitCheckout(client, openCheckoutForm(client, plan));
  // The parsed outcome is spread last, so its fields win over fields of the same name in the raw
  // response.
  const booked = {
    ...response,
    ...parseBookingOutcome(response, listPlannedTripParts(controller.data.summaryDataModel)),
  };
  // Stubbing the getter hands the page the very object that is returned to the test, so
  // expectations can be derived from it.
  vi.spyOn(controller.bookingCtrl, 'getConfirmationData').mockReturnValue(booked);
  controller.onSubModuleEvent({ name: 'checkout.loadTpl' });
  return booked;
}

/** Shows the confirmation of a trip of the sample booking site, as if it had just been booked. */
async function confirm(recLoc: string, change?: (trip: TripRecord) => void, total?: object): Promise<void> {
  const pnr = await openTrip(screen, recLoc);
  // The trip is changed before the response is built and parsed, so the parsed outcome reflects
  // the change too. The controller can also be prepared here, because the trip is already open and
  // the page isn't shown yet.
  change?.(pnr);
  // `total` comes last and replaces whole fields: `{ tripStatus: null }` removes the status but
  // keeps 69.0 EUR.
  const money = {
    amount: '69.0',
    currency: { code: 'EUR', name: 'Euro' },
    tripStatus: { code: 'Q', name: 'Confirmed' },
    ...total,
  };
  const response = { ...money, firstName: '', lastName: '', pnr, cancellationAllowed: 'true' } as const;
  screen.controller.setConfData({ ...response, ...parseBookingOutcome(response) });
  await showConfirmation();
}

test.each([
  ['flight', ['London > Amsterdam', 'Amsterdam > London']],
  ['webFare', ['London > Amsterdam', 'Amsterdam > London']],
  ['frenchTrain', ['London > Paris', 'Paris > London']],
  ['hotel', ['Hotel']],
  ['flightAndHotel', ['London > Munich', 'Munich > London', 'Hotel']],
] as const)('the confirmation of the sample trip "%s" shows its elements and its price', async (name, titles) => {
  const { pnr, amount } = await book(name);
  await showConfirmation();
  expect(screen.read('.headerContent > .title, .formatLocation')).toEqual(titles);
  expect(screen.read('.tripHeader .highlight')).toEqual([pnr?.recLoc]);
  // `Number` drops trailing zeros, as the page is expected to do: an amount of '69.0' would be
  // compared as 69.
  expect(screen.read('.totalPrice > :last-child')).toEqual([`${Number(amount)} GBP`]);
});

test('the total is shown in the currency of the booking, even if the trip has another one', async () => {
  // Three decimals must survive, so the amount may not be rounded to two. The currency has no name
  // here, which leaves only its code to display.
  await confirm('T8HVR4', undefined, { amount: 123.375, currency: { code: 'KWD' } });
  expect(screen.read('.totalPrice > :last-child')).toEqual(['123.375 KWD']);
});

test('a booking without a status leaves out only the row of the status', async () => {
  await confirm('T8HVR4', undefined, { tripStatus: null });
  expect(screen.read('.detailsRow > :first-child')).toEqual(['Trip Reason', 'Traveler Name', 'Total Price']);
});

test('the flights and trains of two bookings are listed by booking and departure, with the selected fare families', async () => {
  // The callback adds a rail round trip to the one-way scenario. It starts a new summary first,
  // then searches and picks prices within policy for both directions, and marks the request as a
  // rebooking. The plan it returns replaces the one chosen by the scenario.
  const { pnrList } = await book('passOneWay', (client) => {
    client.request('initTripSummary', {});
    const search = createSearch('GBSPX', 'FRPNO', { searchType: 'RAIL', departureDate: formatSearchDate(29, 8) });
    const { outbound, inboundResponse, pageTicket } = searchInbounds(client, search, isPriceInPolicy);
    const choice = createPlanRequest(outbound, findListedPrice(inboundResponse.inbounds, isPriceInPolicy), pageTicket);
    return client.request('summary', { ...choice, isRebooking: true });
  });
  await showConfirmation();
  const [first, second] = (pnrList ?? []).map((record) => record?.recLoc);
  // A combined selector yields the matches in page order, so this checks grouping as well as
  // content. The first booking has its flight from Copenhagen between the two train journeys,
  // which shows that the elements are sorted by departure and not by kind.
  expect(screen.read('.tripHeader .highlight, .formatLocation, .fareFamilyLink')).toEqual([
    first,
    ...['London > Paris', 'Copenhagen > London', 'Base', 'Paris > London'],
    second,
    ...['London > Copenhagen', 'Flex'],
  ]);
});

test('shows the real duration of connections, a change of station, and an arrival on another day', async () => {
  await confirm('J4TN8W');
  expect(screen.read('.layoverLine')).toEqual([
    'Layover 1h30m',
    'Layover 1h25m. Station change from Paris Gare De Lyon to Paris Gare Du Nord',
  ]);
  // Entries without a change of day are read as empty strings, so the position shows that just the
  // last of the four arrives a day later.
  expect(screen.read('.timeChange')).toEqual(['', '', '', '+1 day(s)']);
});

test('shows elements whose records lack flights, types or names', async () => {
  await confirm('J4TN8W', ({ airItineraries, trains, cars }) => {
    // The `?? {}` fallbacks let a change go to a throwaway object instead of throwing. The sample
    // trip must really contain these records for the test to prove anything.
    Object.assign(airItineraries?.[0] ?? {}, { segments: null });
    const legs = trains?.[0].listSegments ?? [];
    for (const leg of legs) leg.type = null;
    Object.assign(legs.at(-1)?.arrivalLocation ?? {}, { cityName: null });
    Object.assign(cars?.[0].departureLocation ?? {}, { locationName: null });
  });
  // Both routes keep their two ends in the title, although the flight has no segments and the last
  // train leg has no arrival city.
  expect(screen.read('.formatLocation')).toEqual(['Amsterdam > Nice', 'Lyon > Amsterdam', 'Car']);
  expect(screen.read('.carInfo:has(b)')[0]).toBe('Pick-Up: Nice at 12:30');
});

test('displays markup in names as text, and shows the bags of a flight and the addresses and times of a car', async () => {
  await confirm('T8HVR4', (trip) => {
    const name = '<img src=x> Barker & Sons';
    Object.assign(trip.tripReason ?? {}, { tripName: name });
    Object.assign(trip.cars?.[0] ?? {}, { companyName: name });
    Object.assign(trip.cars?.[0].arrivalLocation ?? {}, { locationName: 'ORD Terminal 5 (MMF)' });
    // The second bag has no `segmentsIndex` and so belongs to no flight. Only the first one may
    // appear in `.bookedBags`.
    trip.listBaggageservice = [
      { serviceName: name, segmentsIndex: [{ index: 1 }], totalBaggagePrice: 35, totalBaggageCode: 'GBP' },
      { serviceName: 'Of an unknown flight', totalBaggagePrice: 35, totalBaggageCode: 'GBP' },
    ];
  });
  // If the name were inserted as HTML, an image element would exist and the text checks below
  // would miss the tag.
  expect(document.querySelector('#iScrollWrapper img[src=x]')).toBeNull();
  expect(screen.read('.tripHeader')).toEqual(['T8HVR4 - <img src=x> Barker & Sons']);
  expect(screen.read('.bookedBags')).toEqual(['<img src=x> Barker & Sons']);
  expect(screen.read('.carInfo:has(b)')).toEqual([
    'Pick-Up: John F Kennedy Intl at 12:30',
    'Drop-Off: ORD Terminal 5 (MMF) at 16:00',
  ]);
});

test('a booking is reported to the mail client and counted once, even if its confirmation is shown again', async () => {
  const { controller, wrapper } = screen;
  const { appCtrl } = kormex;
  const notifyMailClient = vi.spyOn(wrapper, 'postData').mockReturnValue();
  vi.spyOn(appCtrl, 'getIsOutlookContext').mockReturnValue(true);
  const confirmation = await book('passOneWay');
  controller.setSubscribersData([{ isSelected: true, cardType: 'AFS', accountNumber: '42' }]);
  // The list starts at 3 and two bookings are added, so it must end at 5. Counting again on the
  // second display would give 7.
  appCtrl.setTripPNRsListLength(3);
  await showConfirmation();
  // Show the page again, as after a return from the mail page.
  await showConfirmation();
  // The message carries the confirmation without `booked`. The same records travel as `pnrList`,
  // with the first one repeated as `pnr`.
  const { booked, ...response } = confirmation;
  const trip = { ...response, pnr: booked[0], pnrList: booked };
  expect(notifyMailClient.mock.calls).toEqual([[{ _actionName: 'confirmTrip', trip }]]);
  expect(appCtrl.getTripPNRsListLength()).toBe(5);
  expect(screen.read('.detailsBox')).toEqual([expect.stringContaining('Whitfield AFS 42')]);
  expect(screen.read('.fareFamilyLink')).toHaveLength(2);
});

test("a changed trip isn't counted again, and its confirmation ends the change", async () => {
  // `confirm` shows the page by itself, so the mark of a changed trip and the starting count must
  // be set in the callback. Afterwards the count is still 3 and the mark has been reset to null.
  await confirm('T8HVR4', () => {
    screen.controller.setSummaryToPnr(true);
    kormex.appCtrl.setTripPNRsListLength(3);
  });
  expect(kormex.appCtrl.getTripPNRsListLength()).toBe(3);
  expect(screen.controller.getSummaryToPnr()).toBeNull();
});

test.each([
  ['a travel pass', [{ code: 'TPC' }], 0],
  ['an ordinary fare', [], 2],
])('with %s (programmes: %j), a booking of two trips shows %i hotels', async (_fare, listSpecialProgram, count) => {
  await confirm('T8HVR4');
  const { controller } = screen;
  const recommendation = { segments: [{ tripNumber: '117', company: { code: 'BA' } }] };
  const bound = { recommendation, price: { listSpecialProgram } };
  Object.assign(controller.getData(), { boundsData: [bound] });
  const confirmation = controller.getConfirmationData() as ConfirmationData;
  // The spread is evaluated before the push, so this doubles the list once. It changes the
  // confirmation in place, and the page is shown again to pick up both this and the new
  // `boundsData`.
  confirmation.booked.push(...confirmation.booked);
  await showConfirmation();
  expect(screen.read('.reference')).toHaveLength(count);
});

test('the demo reports nothing to the mail client, and offers no actions that need the booking site', async () => {
  const notifyMailClient = vi.spyOn(screen.wrapper, 'postData');
  await confirm('T8HVR4', () => {
    // With the Outlook context switched on, a booking would normally be posted, as the test of the
    // mail client shows. That leaves the demo mode as the reason for the silence.
    vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(true);
    vi.spyOn(kormex.appCtrl, 'isDemoMode').mockReturnValue(true);
  });
  expect(notifyMailClient).not.toHaveBeenCalled();
  expect(screen.read('button')).toEqual(['Go to Trip List']);
});

test('shows the middle name from the checkout form, and clears everything that was entered there', async () => {
  const { controller } = screen;
  // The form data is stored from within the `add` callback, after the trip is chosen and before it
  // is checked out.
  const typed = { tsaData: { middleName: 'Jane' }, airOtherCC: { CCNumber: '4012888888881881' } };
  await book('unitedStates', () => {
    controller.getData().checkOutData = typed as unknown as CheckOutData;
    return undefined;
  });
  await showConfirmation();
  expect(screen.read('.detailsBox')).toEqual([expect.stringContaining('Anna Jane Whitfield')]);
  // Serializing the whole form data also finds leftovers in nested objects, both of the middle
  // name and of the card number.
  expect(JSON.stringify(controller.getData().checkOutData)).not.toMatch(/Jane|4012/);
});

test('a booked trip is cancelled if the traveller confirms it, on a site that allows it', async () => {
  const { pnr } = await book('flight');
  const { site, wrapper } = screen;
  await showConfirmation();
  screen.tap('.tripActions .buttonCancel');
  const question = screen.events.find(({ name }) => name === 'popupYesNoQuestion.display');
  expect(question).toMatchObject({ message: 'Do you really want to delete this trip?' });
  // Asking the question must not cancel anything yet. The trip disappears only after the reply has
  // been given and the site has answered.
  expect(site.trips.some(({ recordLocator }) => recordLocator === pnr?.recLoc)).toBe(true);
  screen.reply(true);
  await screen.waitForSite();
  expect(site.trips.some(({ recordLocator }) => recordLocator === pnr?.recLoc)).toBe(false);

  // The getter stubbed by `book` still returns the same booking, so the page can be shown again
  // after the cancellation, this time without the cancel button.
  vi.spyOn(wrapper, 'getSiteParameters').mockReturnValue({ SITE_ALLOW_PNR_CANCEL: false });
  await showConfirmation();
  expect(screen.read('.tripActions button')).toEqual(['More Options']);
});
