/*
 * Checks the details page of a trip element: the flights of an air itinerary, the trains of a rail
 * journey or one part of an external service. A test hands showElement a callback that edits the
 * trip record, then compares the texts found on the page by CSS selector, and in some cases taps a
 * button or link. The edits belong in that callback because the expected texts depend on them. The
 * test of a new flight status differs: it keeps the flight object from the callback, changes it
 * while the page is open and raises an event to have it read again.
 */
import { expect, test, vi } from 'vitest';
import type { TripSegment } from '#kormex/records/AirItinerary';
import type { FlightChange } from '#kormex/records/FlightStatus';
import type { Train } from '#kormex/records/Train';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createTestScreen } from '#test/modules/kormex/screen';
import { showElement } from './showElement';

const screen = createTestScreen();

/**
 * Hands the callback the segments of the first itinerary, then the whole trip, so that a test can
 * destructure the flight it needs. Without a callback, the trip is shown as it is. A trip without
 * itineraries gives an empty list, so a destructured flight would be undefined and editing it
 * would throw.
 */
const showFlights = (change?: (flights: TripSegment[], trip: TripRecord) => void): Promise<HTMLElement> =>
  showElement(screen, ['kormex/segmentDetails', 'J4TN8W', 'airItineraries'], (trip) =>
    change?.(trip.airItineraries?.[0].segments ?? [], trip),
  );

test('shows the flights of a connection with their details, and opens the check-in of the operating airline', async () => {
  await showFlights();
  expect(screen.read('.headerContent .title')).toEqual(['Amsterdam', '> Paris', 'Paris', '> Nice']);
  expect(screen.read('.connection')).toEqual(['Layover 1h30m']);
  expect(screen.read('.SegmentContent:first-child .extraContent > *')).toEqual([
    '',
    'Gate : NA',
    'Confirmed',
    'Confirmation Number : J4TN8W',
    'Aircraft : Airbus A320',
    'Meal : Snack Or Brunch',
    'Baggage Allowance : 1 pc(s) per Traveller',
    'Last Check In : 00:40 before flight',
    'Check-in',
  ]);
  screen.tap('.extraContent button');
  expect(screen.opened).toEqual(['kormex/checkin']);
  // The address ends in AF although the flight is KL 2010: the operating airline selects the
  // check-in site, while the carrier code and number passed along are those of the flight.
  expect(screen.controller.getCheckinUrl()).toEqual([expect.stringMatching(/\/checkin\/AF$/), 'KL', '2010']);
});

const gate: FlightChange = { status: 'GD', value: 'F42' };
const delay: FlightChange = { status: 'DY', estimatedDeparture: { hour: 7, minute: 10, minutesDifference: 20 } };
/**
 * Departs 20 minutes late but arrives on schedule. The difference is a string here and a number in
 * the delay above, so the page has to cope with both forms.
 */
const caughtUp = { ...delay, estimatedArrival: { hour: 9, minute: 10, minutesDifference: '0' } };

// An estimated arrival takes precedence over a late departure: in the last case, the difference of
// 0 ends the check-in even though a delay of 20 minutes follows in the list. Without an estimated
// arrival, the delay of the departure is applied to the arrival.
test.each<[string, FlightChange[], boolean]>([
  ['on time', [gate], false],
  ['delayed', [delay, gate], true],
  ['delayed departure, arrival on time', [caughtUp, delay], false],
])('check-in is offered until the expected arrival of a flight: %s', async (_name, changes, isAsked) => {
  await showFlights(([flight]) => {
    // The scheduled arrival is just over, so check-in can remain only through a delay; 20 minutes
    // move the expected arrival into the future. The second flight isn't edited and keeps its
    // button in all three cases.
    flight.arrivalDate.GMTTimeStamp = Date.now() - 1;
    flight.fseChanges = { pnrRec: 'J4TN8W', departureDate: '', changes };
  });
  expect(screen.read('.SegmentContent').map((text) => text.endsWith('Check-in'))).toEqual([isAsked, true]);
});

// Calendar days count, not periods of 24 hours. From 08:20 on the 5th to 17:35 on the 4th is less
// than a full day back, yet the page shows -1. The second flight has no such difference and its
// text stays empty.
test('a flight that arrives on another day shows the difference in days', async () => {
  await showFlights(([{ departureDate, arrivalDate }]) => {
    departureDate.date = '2027/03/05 08:20:00 GMT+0000';
    arrivalDate.date = '2027/03/04 17:35:00 GMT+0000';
  });
  expect(screen.read('.timeChange')).toEqual(['-1 day(s)', '']);
});

const allowance = (code: string, more: object = {}): object => ({ baggageAllowance: { code, ...more } });

// A piece code without a number counts as not available, whereas NIL is shown as it stands. The
// allowance may belong to a traveller type other than ADT, as with YTH. Null fields must not stop
// the page from rendering, and a name that contains markup has to appear literally, tags included.
test.each<[Partial<Record<keyof TripSegment, unknown>>, string]>([
  [{ travellerTypesInfos: { ADT: allowance('PC') } }, 'Baggage Allowance : Not Available'],
  [
    { travellerTypesInfos: { YTH: allowance('23K', { inKilos: true, value: 23 }) } },
    'Baggage Allowance : 23 kg per Traveller',
  ],
  [{ travellerTypesInfos: { ADT: allowance('NIL') } }, 'Baggage Allowance : NIL'],
  [{ travellerTypesInfos: null, meals: null }, 'Meal : Not Available'],
  [{ checkinInfo: null }, 'Last Check In : Not Available'],
  [{ lastCheckinTimeBeforeDeparture: { json: 'new Date(1970,0,1,3,35,0)' } }, 'Last Check In : 03:35 before flight'],
  [{ equipmentName: '<b>Airbus</b> & Co' }, 'Aircraft : <b>Airbus</b> & Co'],
])('a flight with %j shows "%s"', async (changes, line) => {
  await showFlights(([flight]) => Object.assign(flight, changes));
  expect(screen.read('.extraContent > div')).toContain(line);
});

test('shows a change of airport, and the confirmation number of a web fare, but none for a ticketless trip', async () => {
  await showFlights(([, next], trip) => {
    // Just the second departure moves, so it no longer matches the arrival at Charles De Gaulle.
    // The name is given in capitals and expected as "Orly", because the page adjusts the case.
    Object.assign(next.departureLocation, { locationCode: 'ORY', locationName: 'ORLY' });
    trip.ticketLess = true;
  });
  expect(screen.read('.connection')).toEqual(['Layover 1h30m. Airport change from Charles De Gaulle to Orly']);
  expect(screen.read('.extraContent > div')).toContain('Confirmation Number : --');
  await showFlights((_flights, trip) => {
    // A web fare has a confirmation number of its own on the itinerary, which is shown instead of
    // the booking code J4TN8W.
    Object.assign(trip.airItineraries?.[0] ?? {}, { type: 'WEB_FARE', confirmationNumber: 'WEB123' });
  });
  expect(screen.read('.extraContent > div')).toContain('Confirmation Number : WEB123');
});

test('a new flight status refreshes the flights, and shows a new gate even if other details have changed, too', async () => {
  let flight = {} as TripSegment;
  await showFlights(([first]) => {
    // Keeps the object that the open page displays, so that the status can be changed after
    // rendering.
    flight = first;
  });
  flight.fseChanges = { pnrRec: 'J4TN8W', departureDate: '', changes: [gate, delay] };
  screen.controller.raiseEvent({ name: 'refreshFseSegments' });
  // The event doesn't update the page at once, so the test polls until the change appears. The
  // status has to be set before the event is raised. Two changes are summed up in one message, but
  // the gate and the new time, 7 and 10 padded to 07:10, still appear.
  await vi.waitUntil(() => screen.read('.tripChangeDetails').length > 0);
  expect(screen.read('.tripChangeDetails, .estimatedTime')).toEqual(['Your flight has multiple changes', '07:10']);
  expect(screen.read('.extraContent > div')).toContain('Gate : F42');
  // The times must stay to the right of the logo, even if the lines above them are taller than the logo.
  const [logo, time] = ['.imgSection', '.firstSection'].map((part) => document.querySelector(part) as Element);
  expect(time.getBoundingClientRect().left).toBeGreaterThan(logo.getBoundingClientRect().right);
});

test('on a site without the flight status, neither the gate nor the pull-to-refresh strip is shown', async () => {
  screen.site.parameters.KESTMAIN.SITE_MOB_ENABLE_FSE = false;
  await showFlights(([flight]) => {
    // The flight does have a new gate, so its absence from the page results from the site
    // parameter and not from missing data.
    flight.fseChanges = { pnrRec: 'J4TN8W', departureDate: '', changes: [gate] };
  });
  expect(screen.read('.extraContent hr, #pullToRefresh, .tripChangeDetails')).toEqual([]);
});

test('trains show their coach and seat, and a change of station', async () => {
  await showElement(screen, ['kormex/segmentDetails', 'J4TN8W', 'trains'], ({ trains }) => {
    const [first, second] = (trains as Train[])[0].listSegments;
    // A seat belongs to a train through legId, which must equal the id of the segment. The second
    // train has an empty list and shows NA for both coach and seat.
    Object.assign(first, { coachSeatList: [{ legId: first.id, trainCoachNumber: '7', trainSeatNumber: '31' }] });
    second.coachSeatList = [];
  });
  expect(screen.read('.cnumber')).toEqual(['7', '31', 'NA', 'NA']);
  expect(screen.read('.connection')).toEqual([
    'Layover 1h25m. Station change from Paris Gare De Lyon to Paris Gare Du Nord',
  ]);
});

// Without names, the station codes are shown instead. Without codes, the names alone must suffice
// to detect the change.
test.each([
  ['locationName', 'FRPLY to FRPNO'],
  ['locationCode', 'Paris Gare De Lyon to Paris Gare Du Nord'],
])('a change between stations without a %s is shown as "%s"', async (field, stations) => {
  await showElement(screen, ['kormex/segmentDetails', 'J4TN8W', 'trains'], ({ trains }) => {
    const [first, second] = (trains as Train[])[0].listSegments;
    first.type = null;
    for (const place of [first.arrivalLocation, second.departureLocation]) Object.assign(place, { [field]: null });
  });
  expect(screen.read('.connection')).toEqual([`Layover 1h25m. Station change from ${stations}`]);
});

test('shows the selected part of an external service, and opens only web links', async () => {
  const open = vi.spyOn(globalThis, 'open').mockReturnValue(null);
  await showElement(screen, ['kormex/segmentDetails', 'P9CX6D', 'externalProviders', 0], (trip) => {
    Object.assign(trip.externalProviders?.[0] ?? {}, { linkUrl2: 'javascript:alert(1)' });
    // The index starts at 0, so 1 selects the second part, whose title ends in 2.
    screen.controller.setSelectedBaseDetailIndex(1);
  });
  expect(screen.read('.headerContent .title')).toEqual(['Lantern Chauffeurs 2']);
  expect(screen.read('.extContent pre')).toHaveLength(2);
  screen.tap('.detailsLink');
  screen.tap('.detailsLink + .detailsLink');
  // Both links were tapped, but one call is expected: the second address has no web scheme and
  // must not reach window.open, which is mocked so that no window appears.
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://www.lantern.example/rides']);
  open.mockRestore();
});
