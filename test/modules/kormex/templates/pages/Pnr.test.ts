/*
 * Checks the page of a single trip: its cards and prices, changed flights, and the actions to
 * extend, change or cancel it. Most tests go through showTrip(), which opens a trip on the
 * simulated booking site, lets the test alter the record, and then renders the page from it. What
 * counts is therefore the state of the record and of the controller at the time of rendering. Some
 * tests go on to neighbouring pages, such as the trip list or the car details, because these share
 * the controller's data.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { FlightChange } from '#kormex/records/FlightStatus';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';
import { openForApproval, openTrip } from './openTrip';
import { mockMapService, readElements } from './tripPages';

const screen = createTestScreen();

// Several tests spy on objects that outlive them, such as kormex.appCtrl, the global object and
// the prototype of XMLHttpRequest.
afterEach(() => {
  vi.restoreAllMocks();
});

async function showTrip(recLoc: string, change: (trip: TripRecord) => void = () => {}): Promise<TripRecord> {
  const trip = await openTrip(screen, recLoc);
  // The record is changed in place after the trip has been opened and before the page is rendered,
  // so no second request can overwrite the change. Callers get the same object back.
  change(trip);
  await screen.showPage('kormex/pnr');
  return trip;
}

test('shows the cards and prices of a trip with flights, a train, hotels, a car and a transfer', async () => {
  await showTrip('R9GX2T');
  expect(screen.read('.tripLine')).toEqual(['Trip Status: Confirmed R9GX2T', '1010.99 GBP']);
  // A price stands above the elements it covers: 325.68 GBP appears once for both flights, whereas
  // the two hotels have a price each.
  expect(readElements(screen)).toEqual([
    '325.68 GBP',
    'Paris > Nice * 09:35 Paris, Charles De Gaulle 11:10 Nice, Cote D Azur CDG 1h35m NCE',
    'Nice > London * 19:40 Nice, Cote D Azur 20:50 London, Heathrow NCE 2h10m LHR',
    '149.00 GBP',
    'London > Paris * 09:31 London, LONDON ST PANCRAS 12:50 Paris, PARIS GARE DU NORD 2h19m',
    '181.20 EUR',
    'Hotel * * 1 Hôtel Du Canal 22 Quai De Valmy, 75010, Paris',
    '294.40 EUR',
    'Hotel * * 2 Hôtel Du Vieux Port 14 Quai Lunel, 06300, Nice',
    '97.80 EUR',
    'Car * * 2 Europcar Rue Costes Et Bellonte, NICE 06206 FR',
    '42.00 GBP',
    'Lantern Chauffeurs * * 0 13:10 PARIS GARE DU NORD 13:35 Hôtel Du Canal 22 quai de Valmy 75010 Paris',
  ]);
  expect(screen.read('.tripActions button')).toEqual(['Delete Trip', 'More Options']);
});

test('with the large font of a tablet, the header of a hotel or car card still fits on one line', async () => {
  document.body.style.cssText = 'width: 800px; font-size: 22px';
  await showTrip('R9GX2T');
  const heads = [...document.querySelectorAll<HTMLElement>('.headerContent:has(.stayDates)')];
  const heights = heads.map(({ offsetHeight }) => offsetHeight);
  // The style is reset before the assertions, so a failure doesn't leave the large font to the
  // tests that follow.
  document.body.style.cssText = '';
  expect(heights).toHaveLength(4);
  // The limit is four times the font size, 88 pixels, which a header that wraps would exceed.
  expect(Math.max(...heights)).toBeLessThan(4 * 22);
});

test('shows stops, operating airlines, bags and terminals, and no actions for a past trip', async () => {
  screen.site.parameters.KESTMAIN.SITE_MOB_ENABLE_FSE = false;
  await showTrip('J4TN8W', (trip) => {
    Object.assign(trip.airItineraries?.[0].segments[0] ?? {}, { departureTerminal: '1' });
    // Without a total for the train, its card follows the flight with no price in between.
    Object.assign(trip, { trainTotalPrice: null });
    // Being in the list of past trips is enough to make a trip a past one, and this removes the
    // actions.
    screen.controller.data.pastTripList = [{ recordLocator: trip.recLoc }] as never;
  });
  // The train leaves at 18:04 and arrives at 00:48, which is 6h44m later and on the next day,
  // hence the added day.
  expect(readElements(screen).slice(0, 3)).toEqual([
    '247.35 EUR + 35EUR',
    'Amsterdam > Nice * Air France, HOP! operates this flight 06:50 Amsterdam, Schiphol 11:10 Nice, Cote D Azur AMS T.1 1 4h20m NCE T.2',
    'Lyon > Amsterdam * 18:04 Lyon, LYON PART DIEU 00:48 Amsterdam, AMSTERDAM CENTRAAL 1 6h44m +1 day(s)',
  ]);
  expect(screen.read('.tripActions')).toEqual([]);
});

test('values that the booking site leaves out add no text to the page', async () => {
  await showTrip('R9GX2T', (trip) => {
    Object.assign(trip, { status: '' });
    Object.assign(trip.externalProviders?.[0] ?? {}, { operatorName: null });
    // The baggage price has no currency, so the page must show "+ 35" and not the word null.
    trip.listBaggageservice = [{ serviceName: '', totalBaggagePrice: '35', totalBaggageCode: null as never }];
  });
  expect(screen.read('.tripLine')[0]).toBe('R9GX2T');
  const elements = readElements(screen);
  expect(elements[0]).toBe('325.68 GBP + 35');
  expect(elements.at(-1)).toContain('13:10 PARIS GARE DU NORD');
});

test('shows the subscriber card, and leaves out a missing street and an amount without a currency', async () => {
  await showTrip('V3HD7R', (trip) => {
    const [hotel] = trip.hotels ?? [];
    Object.assign(hotel.hotelInformation?.address ?? {}, { firstLine: null });
    Object.assign(trip.totalPrice, { currency: null });
    Object.assign(trip, { travellers: {} });
    // The card is marked as selected and appears in the place where the total would be, since the
    // total has no currency.
    trip.listDiscountCards = [{ isSelected: true, cardType: 'Gold', accountNumber: '77' }] as never;
  });
  expect(screen.read('.tripLine')).toEqual(['Trip Status: Confirmed V3HD7R', 'Air France Subscriber Gold 77']);
  expect(screen.read('.carInfo')).toEqual(['1058, Copenhagen']);
});

/**
 * The clock time is the same in all cases. Only the difference varies, because it decides whether
 * a time is shown.
 */
const time = (minutesDifference: number | string) => ({ hour: 9, minute: 5, minutesDifference }) as never;
const multipleChanges = 'Your flight has multiple changes';
const terminal: FlightChange = { status: 'TD', value: '2E' };

// A single DY change can report the arrival too, and then counts as several changes. With an
// arrival difference of '0' just the departure time is shown, with 20 both are. A new gate has no
// text of its own on this page, but together with a new terminal it makes the changes multiple.
test.each<[FlightChange[], string[]]>([
  [[{ status: 'DY', estimatedDeparture: time(35) }], ["The flight's departure time has changed", '09:05']],
  [[{ status: 'DY', estimatedDeparture: time(35), estimatedArrival: time('0') }], [multipleChanges, '09:05']],
  [[{ status: 'DY', estimatedDeparture: time(35), estimatedArrival: time(20) }], [multipleChanges, '09:05', '09:05']],
  [[{ status: 'AY', estimatedArrival: time(0) }], ["The flight's arrival time has changed", '09:05']],
  [[terminal], ["The flight's departure terminal has changed", '2E']],
  [
    [terminal, { status: 'GD', value: 'F42' }],
    [multipleChanges, '2E'],
  ],
  [[{ status: 'GD', value: 'F42' }], []],
])('a flight with the changes %j shows %j', async (changes, shown) => {
  await showTrip('P9CX6D', ({ airItineraries }) => {
    // The first itinerary is skipped, so the changes belong to the flight back.
    const [, back] = airItineraries ?? [];
    back.segments[0].fseChanges = { pnrRec: 'P9CX6D', departureDate: '', changes };
    screen.controller.data.fseChanges = [];
  });
  expect(screen.read('.tripChangeDetails, .estimatedTime')).toEqual(shown);
});

test.each([
  [0, ['09:05', '2E']],
  [1, ['09:05', '2F']],
])('flight %s of a connection only changes its own end of the route', async (index, shown) => {
  await showTrip('J4TN8W', ({ airItineraries }) => {
    // Both cases use the same three changes. The first flight contributes the departure time and
    // terminal 2E, the second one the arrival time and terminal 2F, because the card shows only
    // the two ends of the whole route.
    const changes: FlightChange[] = [
      { status: 'DY', estimatedDeparture: time(35), estimatedArrival: time(35) },
      { status: 'TD', value: '2E' },
      { status: 'TA', value: '2F' },
    ];
    const { segments = [] } = airItineraries?.[0] ?? {};
    segments[index].fseChanges = { pnrRec: 'J4TN8W', departureDate: '', changes };
    screen.controller.data.fseChanges = [];
  });
  expect(screen.read('.estimatedTime')).toEqual(shown);
});

test('the trip list, the trip and the flight show a delay of the last flight besides a new gate of the first one', async () => {
  const { controller } = screen;
  const trip = await openTrip(screen, 'J4TN8W');
  const [itinerary] = trip.airItineraries ?? [];
  const changes: FlightChange[] = [
    { status: 'GD', value: 'F42' },
    { status: 'AY', estimatedArrival: time(90) },
  ];
  // Changes are assigned to a flight by record locator and departure date. The index gives the new
  // gate to the first flight and the delay to the second.
  controller.data.fseChanges = itinerary.segments.map(({ departureDate }, index) => ({
    pnrRec: trip.recLoc,
    departureDate: departureDate.formatDateTimeAsYYYYMMddHHMM,
    changes: [changes[index]],
  }));
  // The changes are in the controller's data but not yet in the open trip. This call transfers
  // them before the pages are rendered.
  controller.__showFlightChangesInOpenTrip();
  controller.setSelectedPnrItinerary(itinerary);
  await screen.showPage('kormex/pnrsList');
  expect(screen.read('.tripChangeDetails')).toEqual([multipleChanges]);
  await screen.showPage('kormex/pnr');
  // The gate and the delay together give the text for multiple changes, though each belongs to a
  // different flight. The time shown is that of the delayed arrival.
  expect(screen.read('.tripChangeDetails, .estimatedTime')).toEqual([multipleChanges, '09:05']);
  await screen.showPage('kormex/segmentDetails');
  expect(screen.read('.estimatedTime')).toEqual(['09:05']);
});

test('in a mail client, a trip also shows estimated times and operating airlines', async () => {
  vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(true);
  await showTrip('J4TN8W', ({ airItineraries }) => {
    const changes: FlightChange[] = [{ status: 'DY', estimatedDeparture: time(35) }];
    const [flight] = airItineraries?.[0].segments ?? [];
    flight.fseChanges = { pnrRec: 'J4TN8W', departureDate: '', changes };
    screen.controller.data.fseChanges = [];
  });
  expect(screen.read('.estimatedTime')).toEqual(['09:05']);
  expect(readElements(screen)[1]).toContain('Air France, HOP! operates this flight');
});

/** Shows a trip with a flight and a hotel that the traveller is allowed to change. */
const showChangeable = (changes: Partial<TripRecord> = {}): Promise<TripRecord> =>
  showTrip('P9CX6D', (trip) => Object.assign(trip, { externalProviders: null, ...changes }));

/**
 * The permissions are strings, and 'false' is truthy, so code that reads them has to compare the
 * text.
 */
const no = { isCancellationAllowed: 'false' } as const;
const yes = { isCancellationAllowed: 'true' } as const;
const train = 'Add a train';
const hotel = 'Add a hotel';

/**
 * A trip that ended an hour ago. Only the local time of its end is known, so it can still be changed for another day.
 */
const lastDay = { arrivalDate: { GMTDate: null, GMTTimeStamp: -1, timeStamp: Date.now() - 3_600_000 } } as never;

// Each row changes one trip that has a flight and a hotel, so two bins are the most it can have.
// An empty list of external providers blocks all changes, whereas null does not. One refused
// permission among several is enough to remove the bin of the flight. A limit of one hotel is
// already reached by this trip, and six hotels rule out a further one even with a limit of nine.
test.each<[Partial<TripRecord>, SiteParameters, added: string[], bins: number]>([
  [{}, {}, [train, hotel], 2],
  [{ preview: lastDay }, {}, [train, hotel], 2],
  [{ externalProviders: [] }, {}, [], 0],
  [{ addRailDisabled: true }, { SITE_MAX_HOTEL_IN_SB: '1' }, [], 2],
  [{ numberOfHotel: 6 }, { SITE_MAX_HOTEL_IN_SB: '9' }, [train], 2],
  [{ hotelListPermissions: [no] }, { SITE_RAIL: false }, [hotel], 1],
  [{ airItineraryPermissions: [yes, no] }, {}, [train, hotel], 1],
  [{ webfarePermission: no }, {}, [train, hotel], 1],
  [{ listFlightPrices: [] }, {}, [train, hotel], 1],
])('a trip with %j and the settings %j offers to add %j and has %i bins', async (changes, parameters, added, bins) => {
  Object.assign(screen.site.parameters.KESTMAIN, parameters);
  await showChangeable(changes);
  // The add buttons are icons without text, so they are recognised by their labels.
  const labels = [...document.querySelectorAll('.addRow [aria-label]')].map((icon) => icon.getAttribute('aria-label'));
  expect(labels).toEqual(added);
  expect(screen.read('.trashSvg')).toHaveLength(bins);
});

test('the pull-to-refresh strip stays in place, and the buttons that add elements scroll with the trip', async () => {
  await showTrip('K7WQ2M', ({ airItineraries }) => {
    // The flight has a change record without a list of changes, and the page still has to be
    // rendered.
    Object.assign(airItineraries?.[0].segments[0] ?? {}, { fseChanges: {} });
  });
  // The sibling selector proves that the strip stands before the scroll area and not in it, while
  // the add row is the first thing inside.
  expect(screen.read('#pullToRefresh + .scrollStyleApp .addRow:first-child')).toHaveLength(1);
});

test.each([
  ['by its end', 'H4YK8D', () => {}],
  ['by the list of past trips', 'K7WQ2M', () => screen.controller.setPastTrips([{ recordLocator: 'K7WQ2M' }] as never)],
])("a past trip, recognised %s, can't be extended, changed or cancelled", async (_how, recLoc, prepare) => {
  // The preparation runs after the trip has been opened, so the list of past trips is set just
  // before rendering.
  await showTrip(recLoc, prepare);
  expect(screen.read('.addRow, .trashSvg, .tripActions')).toEqual([]);
});

test('deletes a single element of a trip, and cancels the trip with its last element', async () => {
  // The spy lets requests through at first, because opening the trip needs them. They are blocked
  // afterwards, so the deletion can be inspected without reaching the site.
  const submit = vi.spyOn(screen.controller, '_submitJsonRequest');
  await showChangeable();
  submit.mockImplementation(() => {});
  // Simulate the end of the session, which discards a change that was in progress.
  screen.controller.__clearEndedSessionData();
  screen.tap('.trashSvg');
  const question = screen.reply(true);
  expect(screen.wrapper.getSummaryToPnr()).toBe(true);
  expect(question).toBe(
    `${texts.summary.label.deleteMessage.trim()}<br/>Air: Amsterdam > New York, New York > Amsterdam`,
  );
  // The label of the bin names the same element as the question, in the part after the line break.
  expect(document.querySelector('.trashSvg')?.ariaLabel).toBe(`Delete, ${question.split('<br/>')[1]}`);
  expect(submit.mock.lastCall?.slice(0, 2)).toMatchObject(['deleteElement', { type: 'AIR', itemId: '' }]);
  // The real request is needed again, because the second half checks that the trip has gone from
  // the site.
  submit.mockRestore();

  // This trip consists of a single hotel. Deleting it asks a different question and cancels the
  // whole trip.
  await showTrip('V3HD7R');
  screen.tap('.trashSvg');
  expect(screen.reply(true)).toBe(texts.tripCancel.label.DeleteLastElement);
  await screen.waitForSite();
  expect(screen.site.trips.some(({ recordLocator }) => recordLocator === 'V3HD7R')).toBe(false);
});

test.each<[string, string[], () => Promise<unknown>]>([
  ["a traveller's own trip", ['TRIPLIST', 'TRIPDTLLIST'], () => openTrip(screen, 'J4TN8W')],
  ["an approver's own trip", ['TRIPLIST', 'TRIPDTLLIST'], () => openTrip(screen, 'Y2LN6P')],
  ["a colleague's trip", ['TRIPLIST'], () => openForApproval(screen, 'G6MB4X')],
  ['a trip of the demo', [], () => openTrip(screen, 'J4TN8W').then(() => kormex.appCtrl.setDemoMode(true))],
])('after opening %s, the pages write to the database tables %j', async (_whose, tables, open) => {
  const written: string[] = [];
  // The lookbehind picks the table name that follows INSERT INTO at the start of a query. Other
  // queries yield no match and add nothing.
  const executeSql = (query: string): unknown => written.push(...(query.match(/(?<=^INSERT INTO )\w+/) ?? []));
  vi.spyOn(globalThis, 'openDatabase').mockReturnValue({ transaction: (run) => run({ executeSql }) });
  await open();
  // The database is used in the app only, so the flag is switched on after the trip has been
  // opened and off again before the assertion. Both it and the demo mode are global and would
  // otherwise affect later tests.
  JSONData.isApp = true;
  for (const page of ['kormex/pnrsList', 'kormex/segmentDetails'] as const) await screen.showPage(page);
  JSONData.isApp = false;
  kormex.appCtrl.setDemoMode(false);
  expect(written).toEqual(tables);
});

test.each([true, false])(
  'showing a trip clears the trip to be opened after the next login, except in the demo (%s)',
  async (isDemo) => {
    const tripToOpen = { recLoc: 'ABC123', firstName: 'Lee', lastName: 'Ann' };
    await openTrip(screen, 'J4TN8W');
    kormex.appCtrl.setDemoMode(isDemo);
    kormex.pnrDataFromCalendar = tripToOpen;
    await screen.showPage('kormex/pnr');
    kormex.appCtrl.setDemoMode(false);
    // In the demo the very same object must remain. Otherwise it is replaced by null, so the trip
    // isn't opened a second time.
    expect(kormex.pnrDataFromCalendar).toBe(isDemo ? tripToOpen : null);
  },
);

test('the search for an additional flight is filled in with the place and dates of the hotel', async () => {
  const { hotels } = await showTrip('V3HD7R');
  screen.tap('[aria-label="Add a flight"]');
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/search']);
  const { controller } = screen;
  expect(controller.getArrivalLocation()).toMatchObject({ iata: 'CPH', cityName: 'Copenhagen' });
  const days = [controller.getDepartureDate(), controller.getArrivalDate()] as number[];
  // Both dates are turned from milliseconds into eight digits in UTC, the form in which the
  // hotel's dates are given. The hotel's departureDate is the first day of the stay and becomes
  // the day of the outbound flight.
  expect(days.map((day) => new Date(day).toISOString().slice(0, 10).replaceAll('-', ''))).toEqual([
    hotels?.[0].departureDate.formatDateAsYYYYMMdd,
    hotels?.[0].arrivalDate.formatDateAsYYYYMMdd,
  ]);
});

// A usable answer gives both offices the latitude 1, after one request each. An answer that isn't
// JSON ends the lookup after the first request. The offices then keep their own coordinates,
// rounded down to 43 and 45, and the details open all the same.
test.each([
  ['{"resourceSets":[{"resources":[{"point":{"coordinates":[1,2]}}]}]}', [1, 1], 2],
  ['nothing', [43, 45], 1],
])("looks up a car's offices before showing its details, with the response %s", async (answer, latitudes, count) => {
  const requestedAddresses = mockMapService(answer);
  const { cars } = await showTrip('J4TN8W', (trip) => {
    // Car cards have the class "hotel" too. With the hotels removed, the tap below hits the car.
    trip.hotels = null;
  });
  screen.tap('.hotel');
  await vi.waitUntil(() => screen.opened.length > 0);
  expect(screen.opened).toEqual(['kormex/carDetails']);
  expect(requestedAddresses).toEqual(
    ['Rue Costes et Bellonte,France,06206', '40 Rue de la Villette,France,69003'].slice(0, count),
  );
  const [{ departureLocation, arrivalLocation }] = cars ?? [];
  expect([departureLocation, arrivalLocation].map((place) => Math.floor(Number(place?.latitude)))).toEqual(latitudes);
});

test("coordinates that arrive after the traveller has gone back don't open the details of the car", async () => {
  await showTrip('J4TN8W', (trip) => {
    trip.hotels = null;
  });
  const requestedAddresses = mockMapService('{"resourceSets":[{"resources":[{"point":{"coordinates":[1,2]}}]}]}');
  // The original method is kept before it is replaced by the spy, which adds a listener and then
  // calls it. The test thus learns when the response has arrived.
  const { send } = XMLHttpRequest.prototype;
  const responseReceived = new Promise((resolve) => {
    vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (this: XMLHttpRequest) {
      this.addEventListener('loadend', resolve);
      send.call(this);
    });
  });
  screen.tap('.hotel');
  // Showing the page again while the request is running stands for the traveller's return to the
  // trip.
  await screen.showPage('kormex/pnr');
  await responseReceived;
  // One request was made and no further page was opened, so the late answer was dropped and the
  // second office wasn't looked up.
  expect([requestedAddresses.length, screen.opened]).toEqual([1, []]);
});
