/*
 * Builds trip plans from flights, trains and hotels, shows the summary page and checks prices,
 * totals, conditions and the controls for adding and deleting. A test typically plans the trip,
 * edits the plan or its json in place, shows the page and reads the screen; after a later edit,
 * the page has to be shown again. Deletions go through a question, which a helper answers and
 * whose text it returns. For booked trips, the plan is marked as a change of an existing booking.
 * Several calls that would lead away from the page, such as checkout or cancellation, are replaced
 * with mocks.
 */
import { expect, test, vi } from 'vitest';
import { getCalendarDay } from '#kormex/js/dates/days';
import type { PlanPrice } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { createTestScreen } from '#test/modules/kormex/screen';
import { useTimeZone } from '#test/timeZone';
import { type PlanElement, planTrip } from './planTrip';

const screen = createTestScreen();

// In this time zone, the clocks skip the hour from 2:00 to 3:00 on 14 March 2027.
await useTimeZone('America/Los_Angeles');

const flight: PlanElement = ['AIR', 'LHR', 'CDG', 'AIR', 'AIR'];
const train: PlanElement = ['RAIL', 'GBSPX', 'FRPNO', 'RAIL', 'RAIL'];

/**
 * Gives one entry for each price section of the page, and an empty text where a section has no
 * price.
 */
const readPrices = (): string[] => screen.read('.partFold > span:first-of-type');
const readTotal = (): string => screen.read('.detailsRow.totalPrice > :last-child')[0];
const readRoutes = (): string[] => screen.read('.formatLocation');

/**
 * Answers first and waits afterwards, because the deletion starts with the answer. The question is
 * returned so that tests can check what it names.
 */
async function answerQuestion(yes: boolean): Promise<string> {
  const message = screen.reply(yes);
  await screen.waitForSite();
  return message.trim();
}

/** Modifies the current trip plan, and marks it as a change of a booked trip. */
function changeTrip(change: (json: SummaryJson, plan: TripPlan) => void): void {
  // Has to run after the trip is planned and before the page is shown, since it edits the plan
  // that the page reads.
  const plan = screen.controller.getSummaryData() as TripPlan;
  screen.controller.setSummaryToPnr(true);
  change(plan.json as SummaryJson, plan);
}

test('flights and trains are listed with their prices, which add up to the total', async () => {
  await planTrip(screen, flight, train);
  screen.controller.setSelectedTripReason('CUSTOMER');
  await screen.showPage('kormex/summary');
  expect(readRoutes()).toEqual(['London > Paris', 'Paris > London', 'London > Paris', 'Paris > London']);
  // parseFloat stops at the space before the currency, so 12.50 GBP gives 12.5.
  const [air, rail] = readPrices().map(Number.parseFloat);
  expect(readTotal()).toBe(`${(air + rail).toFixed(2)} GBP`);
  expect(screen.read('.detailsRow')).toEqual([
    'Trip Reason Customer visit',
    'Traveler Name Anna Whitfield',
    `Total Price ${readTotal()}`,
  ]);
  // Only a hotel can still be added.
  expect([...document.querySelectorAll('.canBeAdded')].map((entry) => entry.ariaLabel)).toEqual(['Add a hotel']);
});

test('a company without trip reasons has no row for the trip reason', async () => {
  screen.site.parameters.NORDMAIN.tripReasons = [];
  await planTrip(screen, flight);
  await screen.showPage('kormex/summary');
  expect(screen.read('.detailsRow > :first-child')).toEqual(['Traveler Name', 'Total Price']);
});

test('shows a total of zero, but no total if the price is unknown', async () => {
  const plan = await planTrip(screen, flight);
  const readSecondTotal = (): string[] => screen.read('.totalTripPrice');
  // Zero is a valid price and must be told apart from null and from an empty text, which are tried
  // below.
  Object.assign(plan, { totalAmount: 0 });
  // The second entry holds the total in another currency. It is rounded to two decimals, 38.183456
  // to 38.18.
  Object.assign(plan.json?.TRIP ?? {}, {
    LIST_TRIP_PLAN_PRICE: [{}, { TOTAL_AMOUNT: 38.183456, CURRENCY: { CODE: 'EUR' } }],
  });
  await screen.showPage('kormex/summary');
  expect([readTotal(), readSecondTotal()]).toEqual(['0 GBP', ['(38.18 EUR)']]);
  Object.assign(plan, { totalAmount: null });
  Object.assign(plan.json?.TRIP ?? {}, { LIST_TRIP_PLAN_PRICE: [{}, { CURRENCY: { CODE: 'EUR' } }] });
  await screen.showPage('kormex/summary');
  expect([readTotal(), readSecondTotal()]).toEqual(['', []]);
  // If the plan itself has no total, the total in its `json` is shown.
  Object.assign(plan, { totalAmount: '', totalAmountCurrency: '' });
  Object.assign(plan.json?.TRIP ?? {}, { LIST_TRIP_PLAN_PRICE: [{ TOTAL_AMOUNT: 20, CURRENCY: { CODE: 'GBP' } }] });
  await screen.showPage('kormex/summary');
  expect(readTotal()).toBe('20.00 GBP');
});

test('if the booking site sends no total for the flights, each part shows its own price, or none', async () => {
  const { boundTrips, json } = await planTrip(screen, train, flight);
  // Without this list, the page falls back on the price of each bound trip.
  Object.assign(json?.TRIP ?? {}, { LIST_FLIGHT_PRICE: null });
  await screen.showPage('kormex/summary');
  const prices = (boundTrips ?? []).map((trip) => `${trip.prices?.[0].amount} GBP`);
  // Two equal prices would hide a mix-up between the parts, so the set has to contain two values.
  expect([readPrices(), new Set(prices).size]).toEqual([prices, 2]);
  for (const trip of boundTrips ?? []) trip.prices = null;
  await screen.showPage('kormex/summary');
  expect(readPrices()).toEqual(['', '']);
});

test('the traveller can continue only while the conditions are accepted', async () => {
  const continueBooking = vi.fn();
  screen.wrapper.bookingEntryPoint = continueBooking;
  await planTrip(screen, flight);
  await screen.showPage('kormex/summary');
  const button = document.querySelector<HTMLButtonElement>('#summaryConfirmButton');
  // A tap on the disabled button must have no effect.
  screen.tap('#summaryConfirmButton');
  expect([button?.disabled, continueBooking.mock.calls.length]).toEqual([true, 0]);
  screen.tap('.onoffswitch');
  expect(button?.disabled).toBe(false);
  screen.tap('#summaryConfirmButton');
  expect(continueBooking).toHaveBeenCalledExactlyOnceWith('tripFinish');
  // Withdrawing the acceptance disables the button again, and the call count stays at 1.
  screen.tap('.onoffswitch');
  screen.tap('#summaryConfirmButton');
  expect([button?.disabled, continueBooking.mock.calls.length]).toEqual([true, 1]);
});

test('trains have no conditions to accept', async () => {
  const continueBooking = vi.fn();
  screen.wrapper.bookingEntryPoint = continueBooking;
  await planTrip(screen, train);
  await screen.showPage('kormex/summary');
  // The footer holds the button and no text about conditions.
  expect(screen.read('.footerLayout')).toEqual(['Finalise']);
  screen.tap('#summaryConfirmButton');
  expect(continueBooking).toHaveBeenCalledOnce();
});

test('deleting an element also removes its price, and deleting the last one ends the trip plan', async () => {
  await planTrip(screen, flight, ['HOTEL', 'CDG']);
  await screen.showPage('kormex/summary');
  expect(readPrices()).toHaveLength(2);
  screen.tap('[aria-label^=Delete]');
  // After a no, both elements and both prices have to remain.
  expect(await answerQuestion(false)).toBe(
    'Do you really want to delete this item?<br/>Air: London > Paris, Paris > London',
  );
  expect([...document.querySelectorAll('.trashSvg[aria-label^=Delete]')].map((bin) => bin.ariaLabel)).toEqual([
    'Delete, Air: London > Paris, Paris > London',
    'Delete, Hotel: Larkfield Inn Paris',
  ]);
  expect(readPrices()).toHaveLength(2);

  // The conditions of the flight are accepted before it is deleted, to show that this doesn't
  // count for the hotel.
  screen.tap('.onoffswitch');
  screen.tap('[aria-label^=Delete]');
  await answerQuestion(true);
  expect(readPrices()).toHaveLength(1);
  expect(screen.read('.companyName')).toHaveLength(1);
  // With one element left, its price equals the total.
  expect(screen.read('.secondPrice')).toEqual([`(${readTotal()})`]);
  // The hotel has conditions of its own, which have not been accepted yet.
  expect(document.querySelector<HTMLButtonElement>('#summaryConfirmButton')?.disabled).toBe(true);
  // The prices of the deleted flight have to be gone from the controller as well, not just from
  // the page.
  expect(screen.controller.getPriceList()).toEqual([]);

  screen.tap('[aria-label^=Delete]');
  await answerQuestion(true);
  expect(screen.opened).toEqual(['kormex/search']);
});

test('a web fare and another air fare are listed and deleted as one product', async () => {
  await planTrip(screen, ['AIR', 'LGW', 'AMS', 'AIR', 'WEB_FARE'], train);
  await screen.showPage('kormex/summary');
  // The two directions share one price, and the train has the other.
  expect(readPrices()).toHaveLength(2);
  expect(readRoutes()).toEqual(['London > Amsterdam', 'Amsterdam > London', 'London > Paris', 'Paris > London']);
  screen.tap('[aria-label^=Delete]');
  await answerQuestion(true);
  expect(readRoutes()).toEqual(['London > Paris', 'Paris > London']);
});

test('the question before a deletion names exactly the elements that will be deleted', async () => {
  // With this setting, web fares and other air fares are deleted separately.
  screen.site.parameters.NORDMAIN.SITE_FORCE_SV_DEFAULT_FG = false;
  await planTrip(screen, ['AIR', 'LGW', 'AMS', 'AIR', 'WEB_FARE']);
  await screen.showPage('kormex/summary');
  screen.tap('[aria-label^=Delete]');
  // The pattern ends right after the route, so a question that also named the other flight would
  // fail.
  expect(await answerQuestion(true)).toMatch(/<br\/>Air: Amsterdam > London$/);
  expect(readRoutes()).toEqual(['London > Amsterdam']);

  const plan = await planTrip(screen, flight, train);
  const [flights, trains] = plan.boundTrips ?? [];
  // Splits the flights into two bound trips with one direction each. The page then lists three
  // prices, but the flights remain one product, so deleting the first removes both.
  const apart = (flights.boundItineraryList ?? []).map((bound) => ({ ...flights, boundItineraryList: [bound] }));
  plan.boundTrips = [...apart, trains];
  // Returns made-up names, so that the links show which fare number each part asks for.
  screen.wrapper.getFareFamilyName = (number) => `Family ${number}`;
  await screen.showPage('kormex/summary');
  expect(readPrices()).toHaveLength(3);
  expect(screen.read('.fareFamilyLink')).toEqual(['Family 1', 'Family 2']);
  screen.tap('[aria-label^=Delete]');
  expect(await answerQuestion(true)).toMatch(/<br\/>Air: London > Paris, Paris > London$/);
  expect(readPrices()).toHaveLength(1);
});

test('the search for an additional flight is filled in with the place and dates of the hotel', async () => {
  const plan = await planTrip(screen, ['HOTEL', 'CDG']);
  await screen.showPage('kormex/summary');
  screen.tap('.canBeAdded');
  await screen.waitForSite();
  const { controller } = screen;
  expect(screen.opened).toEqual(['kormex/search']);
  expect(controller.getArrivalLocation()).toMatchObject({ cityName: plan.json?.HOTEL?.[0].B_LOCATION?.CITY_NAME });
  const [hotel] = plan.json?.HOTEL ?? [];
  // Reduces the dates of the hotel to calendar days, the form in which the search keeps its dates.
  const days = [hotel.B_DATE, hotel.E_DATE].map((date) => getCalendarDay(new Date(date)));
  expect([controller.getDepartureDate(), controller.getArrivalDate()]).toEqual(days);
});

test('deleting the last element of a booked trip cancels the trip', async () => {
  await planTrip(screen, ['HOTEL', 'CDG']);
  const cancel = vi.fn();
  screen.wrapper.pnrGlobalDelete = cancel;
  changeTrip((json) => {
    json.REC_LOC = 'K7WQ2M';
    const [hotel] = json.HOTEL ?? [];
    hotel.PERMISSIONS = { IS_CANCELLATION_ALLOWED: true };
    // Puts a deleted copy in front of the hotel. It must neither be listed nor counted, or the
    // remaining hotel wouldn't be recognised as the last element.
    json.HOTEL?.unshift({ ...hotel, DELETED_ELEMENT: true });
  });
  await screen.showPage('kormex/summary');
  expect(readPrices()).toHaveLength(1);
  screen.tap('[aria-label^=Delete]');
  expect(await answerQuestion(true)).toMatch(/^Deleting this last element/);
  // The trip as a whole is cancelled, by the locator set above.
  expect(cancel).toHaveBeenCalledExactlyOnceWith({ pnr: 'K7WQ2M' });
});

test('a hotel that was deleted from a booked trip requires no conditions and no guarantee', async () => {
  const plan = await planTrip(screen, train);
  changeTrip((json) => {
    const deleted = { DELETED_ELEMENT: true, SOURCE: 'LEISURE', COMPANY: { NAME: 'Roomdesk' } };
    Object.assign(json, { HOTEL: [deleted] });
  });
  await screen.showPage('kormex/summary');
  expect(screen.read('.footerLayout')).toEqual(['Finalise']);
  const openCheckout = vi.spyOn(screen.wrapper.bookingCtrl, 'tripFinish').mockReturnValue();
  screen.tap('#summaryConfirmButton');
  // The deleted hotel must not be reported to the checkout as a product.
  const products = { isAir: false, isLowCost: false, isRail: true, isHotel: false };
  expect(openCheckout).toHaveBeenCalledExactlyOnceWith(plan.pageTicket, products);
});

// The number counts the elements that can be deleted, out of one flight product and one train. A
// single direction that can't be cancelled, or a web fare without permissions, blocks the whole
// flight product, which leaves 1. In the last case six deleted hotels still count towards the
// maximum, so no hotel is offered.
test.each<[name: string, change: (json: SummaryJson) => void, deletable: number, offered: (string | null)[]]>([
  ['everything can be deleted', () => {}, 2, ['Add a hotel']],
  [
    'a flight cannot be deleted',
    (json) => {
      Object.assign(json.AIR?.[0].LIST_ITINERARY?.[1] ?? {}, { PERMISSIONS: { IS_CANCELLATION_ALLOWED: false } });
    },
    1,
    ['Add a hotel'],
  ],
  ['a web fare has no permissions', (json) => Object.assign(json, { WEB_FARE: [{}] }), 1, ['Add a hotel']],
  [
    'the maximum number of hotels is reached',
    (json) => Object.assign(json, { HOTEL: Array(6).fill({ DELETED_ELEMENT: true }) }),
    2,
    [],
  ],
])('shows which elements of a booked trip can be deleted or added if %s', async (_name, change, deletable, offered) => {
  await planTrip(screen, flight, train);
  changeTrip(change);
  await screen.showPage('kormex/summary');
  expect(document.querySelectorAll('[aria-label^=Delete]')).toHaveLength(deletable);
  expect([...document.querySelectorAll('.canBeAdded')].map((entry) => entry.ariaLabel)).toEqual(offered);
});

test('going back deletes the trip plan if the traveller confirms it', async () => {
  const deletePlan = vi.fn();
  screen.wrapper.deleteTripPlan = deletePlan;
  await planTrip(screen, flight);
  await screen.showPage('kormex/summary');
  screen.wrapper.handleBack();
  expect(await answerQuestion(true)).toMatch(/^This action will delete the current trip plan/);
  expect(deletePlan).toHaveBeenCalledExactlyOnceWith(false, true);
});

test('shows local dates and times, and displays markup in names as text', async () => {
  const plan = await planTrip(screen, flight);
  const [out, back] = plan.boundTrips?.[0].boundItineraryList ?? [];
  const [leg] = out.segments;
  // Both flights below are copies of this one, so the terminal and the stop set here appear in
  // both.
  Object.assign(leg, { departureTerminal: '4', arrivalTerminal: null, stopNumber: 1 });
  const name = '<b>x</b>';
  out.itinerary.destination = { ...out.itinerary.destination, cityName: name };
  const change = { ...leg.destination, locationName: 'ORLY', locationCode: 'ORY' };
  // The first flight leaves on the 12th and arrives on the 14th, two days later. The second leaves
  // 1h05m after that and arrives on the 13th, which gives -1 day. Its departure at 02:15 falls
  // into the hour that the clocks skip, so reading it as a time of the local zone would shift it.
  out.segments = [
    { ...leg, departureDate: 'Fri Mar 12 23:30:00 GMT 2027', arrivalDate: 'Sun Mar 14 01:10:00 GMT 2027' },
    {
      ...leg,
      origin: change,
      departureDate: 'Sun Mar 14 02:15:00 GMT 2027',
      arrivalDate: 'Sat Mar 13 23:00:00 GMT 2027',
    },
  ];
  back.segments[0].company = { code: 'XX', name };
  await screen.showPage('kormex/summary');
  expect(screen.read('.time')).toEqual(expect.arrayContaining(['23:30', '01:10', '02:15', '23:00']));
  expect(screen.read('.stopOver').slice(0, 2)).toEqual(['LHR T.4 1 +2 day(s) CDG', 'ORY T.4 1 -1 day(s) CDG']);
  expect(screen.read('.layoverLine')).toEqual(['Layover 1h05m. Airport change from Charles De Gaulle to Orly']);
  expect(screen.read('.card')[0]).toMatch(/^London ?> <b>x<\/b> ?FRI MAR 12/);
  expect(screen.read('.card')[1]).toContain(name);
});

test('selected bags are listed by route, the latest first, and are deleted together', async () => {
  const plan = await planTrip(screen, flight);
  const { controller } = screen;
  const remove = vi.fn();
  screen.wrapper.deleteBaggageElement = remove;
  const add = vi.fn();
  screen.wrapper.onAdditionalBaggage = add;
  await screen.showPage('kormex/summary');
  screen.tap('[aria-label="Add bags"]');
  expect(add).toHaveBeenCalledExactlyOnceWith({ type: 'AIR' });

  const createBag = (location: string, bagName: string, price: string) => ({ location, bagName, price });
  // The bags are in the order of their selection. On the page, Skis come before the cabin bag
  // within their route, as the later choice.
  const BaggageList = [
    createBag('LHR-CDG', 'Cabin bag', 'GBP 20'),
    createBag('CDG-LHR', 'Golf bag', 'GBP 45'),
    createBag('LHR-CDG', 'Skis', 'GBP 50'),
  ];
  // Once bags are selected, these totals are shown instead of those of the plan.
  plan.bagPrices = [
    { displayedAmount: '420.5', currency: { code: 'GBP' } },
    { displayedAmount: '490', currency: { code: 'EUR' } },
  ];
  controller.setBaggagePrice({ baggageInput: { BaggageList, segmentsLength: 2 } } as never);
  // 115 is the sum of the three bags, 20 + 45 + 50.
  controller.setPriceSelection({ baggagePriceList: [{ totalAmount: 115, currencyCode: 'GBP' }] } as never);
  await screen.showPage('kormex/summary');
  expect(document.querySelector('[aria-label="Add bags"]')).toBeNull();
  expect(readPrices()[1]).toBe('115 GBP');
  expect([readTotal(), ...screen.read('.totalTripPrice')]).toEqual(['420.50 GBP', '490.00 EUR']);
  expect(screen.read('.detailsBox:has(.bagPlace) > *')).toEqual([
    'LHR-CDG',
    'Skis GBP 50',
    'Cabin bag GBP 20',
    'CDG-LHR',
    'Golf bag GBP 45',
  ]);
  const bins = document.querySelectorAll('[aria-label^=Delete]');
  // The tap helper takes a selector, so the second bin gets an id. The first one belongs to the
  // flight.
  bins[1].id = 'bagBin';
  screen.tap('#bagBin');
  expect(await answerQuestion(true)).toMatch(/Additional Baggage: Skis, Cabin bag, Golf bag$/);
  expect(remove).toHaveBeenCalledOnce();
});

test('deleting a hotel from a booked trip keeps the booked bags, unless other flights are selected', async () => {
  await screen.logInAs('AWHITFIELD');
  const { controller, site } = screen;
  const trip = site.trips.find(({ recordLocator }) => recordLocator === 'K7WQ2M');
  const bag = { name: 'Golf bag', flights: [2], price: 45 };
  // Changes the booking on the simulated site before it is retrieved. One bag is booked for the
  // second flight and one for both, at 45 each, which makes the 90 GBP below.
  Object.assign(trip?.air ?? {}, { bags: [bag, { ...bag, name: 'Skis', flights: [1, 2] }] });
  controller.retrievePnr({ recLoc: 'K7WQ2M', lastName: 'Whitfield', firstName: 'Anna', action: 'MODIFY' });
  await screen.waitForSite();
  await screen.showPage('kormex/pnr');
  screen.tap('[aria-label^="Delete, Hotel"]');
  await answerQuestion(true);
  await screen.showPage('kormex/summary');
  expect(readPrices()[1]).toBe('90 GBP');
  // The route is put together from the flights of a bag: flight 2 alone is CPH-LHR, and flights 1
  // and 2 are LHR-CPH-LHR.
  expect(screen.read('.detailsBox:has(.bagPlace) > *')).toEqual(['CPH-LHR', 'Golf bag', 'LHR-CPH-LHR', 'Skis']);
  const readControls = () => [...document.querySelectorAll('.trashSvg')].map(({ ariaLabel }) => ariaLabel);
  // Booked bags have no bin of their own.
  expect(readControls()).toEqual([expect.stringMatching(/^Delete, Air/)]);

  // A new price for flights stands for a new choice, to which the booked bags no longer apply, so
  // bags can be added afresh.
  controller.setPriceList([{ recommendation: { productType: 'AIR' }, price: {} }] as never);
  await screen.showPage('kormex/summary');
  expect([readControls()[0], screen.read('.bagPlace')]).toEqual(['Add bags', []]);
});

test('shows the conditions of the tapped fare, and closes them when the traveller goes back', async () => {
  await planTrip(screen, train, flight);
  await screen.showPage('kormex/summary');
  const isOpen = () => document.querySelector<HTMLElement>('#validation')?.checkVisibility();
  expect([isOpen(), screen.read('.sumPurchaseCondition')]).toEqual([
    false,
    ['Purchase Conditions', 'Purchase Conditions'],
  ]);
  screen.tap('.sumPurchaseCondition');
  await screen.waitForSite();
  expect([isOpen(), screen.read('.miniRules b')[0]]).toEqual([true, 'London to Paris']);
  screen.wrapper.handleBack();
  // Going back closes the conditions without leaving the page, so no page is opened.
  expect([isOpen(), screen.opened]).toEqual([false, []]);
});

test('warns the traveller once if a flight is combined with an SNCF train', async () => {
  const plan = await planTrip(screen, flight, train);
  // It is enough that the trains of one direction are run by this company.
  for (const segment of plan.boundTrips?.[1].boundItineraryList[0].segments ?? []) segment.company.name = 'SNCF';
  await screen.showPage('kormex/summary');
  // A declined deletion must not raise the warning a second time.
  screen.tap('[aria-label^=Delete]');
  await answerQuestion(false);
  const warnings = screen.events.filter(({ name }) => name === 'warning.display');
  expect(warnings).toMatchObject([{ messages: [{ localizedMessage: expect.stringContaining('SNCF') }] }]);
});

test('flights with and without a subscriber fare share one price, and the train has its own', async () => {
  const plan = await planTrip(screen, flight, train);
  // The first two entries are the prices of the flights there and back.
  const [out, back] = (screen.controller.getPriceList() ?? []).map(({ price }) => price as PlanPrice);
  Object.assign(out, { displayedAmount: '75.9', listSpecialProgram: [{ code: 'AFS' }] });
  Object.assign(back, { displayedAmount: '100.5', listSpecialProgram: null });
  await screen.showPage('kormex/summary');
  const rail = plan.boundTrips?.[1].prices?.[0].amount;
  // 75.9 and 100.5 add up to 176.4, which the page shows as 176.
  expect(readPrices()).toEqual(['176 GBP', `${rail} GBP`]);
});
