/*
 * Tests how the status of flights is requested, merged and shown, and when the loader disappears.
 * For the trip list this takes two requests: `retrievePnrs` reads the trips with a flight close to
 * now, and `getTripFlightInfo` asks for the status of their flights. An open trip needs only the
 * second. The clock is fixed, and dates are built as hours from it, so that window limits and
 * minute keys are exact. Requests are caught by `submit`, and `respond` runs the callback that was
 * passed with the latest one.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { FlightStatus } from '#kormex/records/FlightStatus';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import { expectErrors } from '#test/errors';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

const submit = vi.fn();
let main: ReturnType<typeof createMainController>;
/**
 * Read through a closure by the `getCurrentLayout` set up below, so a test can switch the page in
 * the middle of a request by assigning to it.
 */
let page: string;

const hour = 3_600_000;
/**
 * Months count from zero, so this is 15 January 2027, 12:00 UTC. A flight 5 hours later departs at
 * 17:00, which gives the key 202701151700 used below.
 */
const now = Date.UTC(2027, 0, 15, 12);

beforeAll(startMainController);
beforeEach(() => {
  // Fixes the date and also holds back timers until a test advances them, which the loader checks
  // rely on.
  vi.useFakeTimers({ now });
  submit.mockClear();
  sessionStorage.setObject('siteParameters', { SITE_MOB_ENABLE_FSE: true });
  document.body.innerHTML = '<div id="loader" style="display: none"></div>';
  main = createMainController();
  page = 'kormex/pnrsList';
  Object.assign(main.controller, { _submitJsonRequest: submit, getCurrentLayout: () => page });
});
afterEach(() => vi.useRealTimers());

/** Responds to the latest request. */
function respond(model: unknown): void {
  // The third argument of a request describes its callback. It must be applied with its own scope
  // and handed its `args` again, since these carry what the first step passes on to the second.
  const [, , { fn, scope, args }] = submit.mock.lastCall as [
    string,
    object,
    { fn: () => void; scope: object; args: unknown },
  ];
  fn.apply(scope, [{ response: { model } }, args] as never);
}
const sent = (): string[] => submit.mock.calls.map(([action]) => action);
/**
 * A missing loader element counts as shown, so the element created in the setup is needed for a
 * meaningful result.
 */
const isLoaderShown = (): boolean => document.getElementById('loader')?.style.display !== 'none';
/**
 * Turns the ISO form 2027-01-15T17:00:00.000Z into 2027/01/15 17:00:00 GMT+0000. The cut after 19
 * characters removes the milliseconds and the Z.
 */
const formatDate = (time: number): string =>
  `${new Date(time).toISOString().slice(0, 19).replaceAll('-', '/').replace('T', ' ')} GMT+0000`;

function createListEntry(recordLocator: string, hours: number, more: Partial<TripListEntry> = {}): TripListEntry {
  const itinerary = { departureDate: formatDate(now + hours * hour) };
  // The extra fields come last, so a test can switch off `containingAirSegment`.
  return { recordLocator, containingAirSegment: true, itinerary, ...more } as TripListEntry;
}
function setTripList(...pnrsList: TripListEntry[]): void {
  // Both lists share the same array and entries, so a change to an entry shows in both.
  Object.assign(main.controller.data, { pnrsList, offlinePnrsList: pnrsList });
}

/** Creates a trip with one flight for each of these numbers of hours from now. */
function createTrip(recLoc: string, ...hours: number[]): TripRecord {
  const segments = hours.map((hoursFromNow) => {
    const date = formatDate(now + hoursFromNow * hour);
    // Drops everything but digits and keeps the first 12, year to minute: 2027/01/15 17:00:00
    // GMT+0000 becomes 202701151700. The cut also removes the seconds and the digits of the zone.
    const digits = date.replace(/\D/g, '').slice(0, 12);
    const departureDate = { date, formatDateTimeAsYYYYMMddHHMM: digits };
    const place = { locationCode: 'CDG', cityName: 'Paris' };
    return {
      airline: { code: 'AF' },
      departureDate,
      arrivalDate: departureDate,
      departureLocation: place,
      arrivalLocation: place,
    };
  });
  return { recLoc, airItineraries: [{ segments }] } as unknown as TripRecord;
}

/**
 * Null stands for a flight without any status, which differs from a status with an empty value.
 */
const gate = (pnrRec: string, departureDate: string, value: string | null): FlightStatus => ({
  pnrRec,
  departureDate,
  changes: value === null ? null : [{ status: 'GD', value }],
});

test('requests the status only of flights that depart less than 36 hours before or after now', () => {
  const webFare = { containingAirSegment: false, containingWebfareSegment: true };
  // The limit itself is excluded: 35.99 hours is in, 36 is out. A flight that left 30 hours ago
  // still counts. A web fare counts although it is not marked as an air segment, while the rail
  // trip has neither mark.
  setTripList(
    createListEntry('SOON', 35.99),
    createListEntry('LATER', 36),
    createListEntry('GONE', -30),
    createListEntry('WEB', 1, webFare),
    createListEntry('RAIL', 1, { containingAirSegment: false }),
  );
  main.wrapper.onFlightStatusClick();
  expect(submit.mock.lastCall?.slice(0, 2)).toMatchObject(['retrievePnrs', { recLocsList: ['SOON', 'GONE', 'WEB'] }]);
  main.wrapper.setFsePnr([]);
  page = 'kormex/search';
  // The window is applied again to the single flights. Of the trip SOON only the flight at 35.99
  // hours remains, GONE is left out because it came with an error, and the flight of WEB at 50
  // hours is too far away. One input is left.
  respond([
    createTrip('SOON', 35.99, 40),
    { ...createTrip('GONE', 1), errors: [{ code: '1' }] },
    createTrip('WEB', 50),
  ]);
  const [action, { fsePnrInput }] = submit.mock.lastCall as [string, { fsePnrInput: object[] }];
  expect([action, fsePnrInput.length]).toEqual(['getTripFlightInfo', 1]);
  expect(fsePnrInput[0]).toMatchObject({ recLoc: 'SOON', carrier: 'AF', boardPoint: 'CDG', departureGate: '' });
});

test('the trip list requests the status once by itself, and shows the loader only while waiting', () => {
  setTripList(createListEntry('SOON', 5));
  const open = (): void => {
    main.wrapper.setFseAvailable(true);
    main.controller.__onTripListLoaded();
  };
  open();
  // The loader is checked after half a second of simulated time, so it may appear with a short
  // delay.
  vi.advanceTimersByTime(500);
  expect(isLoaderShown()).toBe(true);
  respond([createTrip('SOON', 5)]);
  // The last event carries the input for the second request. The test passes it back, as the page
  // would do.
  const { args } = main.events.at(-1) as unknown as { args: object };
  main.wrapper.requestInputForFse(args);
  respond([gate('SOON', '202701151700', 'B7')]);
  expect(isLoaderShown()).toBe(false);
  expect(main.events.at(-1)?.name).toBe('fseDisplayRequest');
  expect(main.wrapper.getPnrsList()?.[0]).toMatchObject({ displayFlightStatInfo: true, changes: [[{ value: 'B7' }]] });

  // Opening the list again sends nothing, as the list of actions shows, but the status already
  // received is announced a second time.
  open();
  expect(sent()).toEqual(['retrievePnrs', 'getTripFlightInfo']);
  expect(main.events.filter(({ name }) => name === 'fseDisplayRequest')).toHaveLength(2);
});

// Each row names a reason, prepares the trip list and then ends the waiting. The first row needs
// no response because no trip is within the window. In the row about the booking site, the
// parameter is switched off only after the first request, so it has to be read again before the
// second.
test.each([
  ['no trip has a flight soon', () => setTripList(createListEntry('LATER', 50)), () => {}],
  [
    'the response contains an error',
    () => setTripList(createListEntry('SOON', 5)),
    () => respond({ errors: [{ code: '1', localizedMessage: 'No' }] }),
  ],
  [
    'the response is empty',
    () => setTripList(createListEntry('SOON', 5)),
    () => {
      expectErrors('__handleResponse');
      respond(undefined);
    },
  ],
  ['the response is not a list', () => setTripList(createListEntry('SOON', 5)), () => respond({})],
  [
    'no trip could be read',
    () => setTripList(createListEntry('SOON', 5)),
    () => respond([{ ...createTrip('SOON', 5), errors: [{ code: '1' }] }]),
  ],
  [
    'the booking site has no flight status',
    () => setTripList(createListEntry('SOON', 5)),
    () => {
      sessionStorage.setObject('siteParameters', { SITE_MOB_ENABLE_FSE: false });
      respond([createTrip('SOON', 5)]);
    },
  ],
  [
    'the session has timed out',
    () => setTripList(createListEntry('SOON', 5)),
    () => main.controller.$callback(submit.mock.lastCall?.[2], { noResponseReason: 'session' }),
  ],
  [
    'the traveller has opened another page',
    () => setTripList(createListEntry('SOON', 5)),
    () => {
      page = 'kormex/pnr';
      respond([createTrip('SOON', 5)]);
    },
  ],
])('hides the loader when %s', (_name, prepare, endWaiting) => {
  prepare();
  // Set to true first, so that the false expected at the end proves that it was reset.
  main.wrapper.setFseAvailable(true);
  main.wrapper.onFlightStatusClick();
  endWaiting();
  // Gives a delayed loader time to appear. A timer that had not been cancelled would show it again
  // here.
  vi.advanceTimersByTime(2000);
  expect([isLoaderShown(), main.wrapper.isFseAvailable()]).toEqual([false, false]);
});

test('replaces the status of a flight only with a new status of the same flight', () => {
  const at = '202701151700';
  // Sends an empty input because only the merging matters. Each status is reduced to its trip and
  // first value, so a flight without changes reads as "C undefined".
  const receiveStatuses = (...statuses: FlightStatus[]): (string | undefined)[] => {
    main.wrapper.flightStatusRequest({ fsePnrInput: [] });
    respond(statuses);
    return main.wrapper.getFseData()?.map(({ pnrRec, changes }) => `${pnrRec} ${changes?.[0].value}`) ?? [];
  };
  expect(receiveStatuses(gate('A', at, '1'), gate('B', at, '2'), gate('C', at, null))).toEqual([
    'A 1',
    'B 2',
    'C undefined',
  ]);
  // Trip B has a flight that departs in the same minute. Its status stays.
  expect(receiveStatuses(gate('A', at, '3'))).toEqual(['B 2', 'A 3']);
  // The new status of D is added at the end. E has no changes and is left out, and the empty
  // status of B removes the old one. C, which had no changes, was already gone after the previous
  // merge.
  expect(receiveStatuses(gate('D', at, '4'), gate('E', at, null), gate('B', at, null))).toEqual(['A 3', 'D 4']);
});

test('an open trip shows only the changes of its own flights', () => {
  page = 'kormex/pnr';
  // The flight in 60 hours is outside the window, so only two of the three are requested.
  const trip = createTrip('OPEN', 5, 8, 60);
  main.wrapper.setCurrentPnr(trip);
  main.wrapper.onFlightPnrClick();
  expect(submit.mock.lastCall?.[1].fsePnrInput).toHaveLength(2);
  // The key 202701152000 is the flight in 8 hours. The other status has the minute of the first
  // flight but belongs to another trip, so matching by time alone would wrongly show C2 there.
  respond([gate('OPEN', '202701152000', 'C1'), gate('OTHER', '202701151700', 'C2')]);
  const [{ segments }] = trip.airItineraries ?? [];
  expect(segments.map(({ fseChanges }) => fseChanges?.changes?.[0].value)).toEqual([undefined, 'C1', undefined]);
  expect(main.events.at(-1)?.name).toBe('refreshFseSegments');
});
