import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { FlightChange } from '#kormex/records/FlightStatus';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import { takeErrors } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { show } from '#test/vanto/templates/screen';

let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);
beforeEach(() => {
  main = createMainController();
});

/** The texts of the card for a trip from Lille, in lines. */
async function showTrip(to: string | null, more: Partial<TripListEntry> = {}): Promise<string[]> {
  const itinerary = {
    origin: { cityName: 'Lille' },
    destination: { cityName: to },
    departureDate: '2027/07/09 00:30:00 GMT+0000',
  };
  const trip = { recordLocator: 'AAA111', tripStatus: { name: 'Confirmed' }, itinerary, ...more } as TripListEntry;
  main.controller.data.pnrsList = [trip];
  const { div } = await show('modules.kormex.templates.pages.PnrsList', {
    data: {},
    moduleCtrl: main.wrapper as never,
  });
  expect(takeErrors()).toEqual([]);
  const lines = div.querySelectorAll('.title, .tripChangeDetails, .cardTripDetails');
  return [...lines].map(({ textContent }) => textContent?.trim() ?? '');
}

test.each<[string | null, Partial<TripListEntry>, string[]]>([
  ['Nice', { tripName: 'Audit' }, ['Lille', '> Nice', 'Audit']],
  ['Nice', { tripName: 'None' }, ['Lille', '> Nice', 'defaultTripName Nice']],
  ['Lille', { containingHotelSegment: true }, ['Lille', 'defaultTripName Lille']],
  ['Lille', {}, ['Lille', '> Lille', 'defaultTripName Lille']],
])('a trip to %s with %j', async (to, more, lines) => {
  expect(await showTrip(to, more)).toEqual(lines);
});

const time = { hour: 9, minute: 5, minutesDifference: 35 };
const gate: FlightChange = { status: 'GD', value: 'F42' };

test.each<[FlightChange[][], string | undefined]>([
  [[[gate], [gate]], 'multipleChange'],
  [[[gate, gate]], 'multipleChange'],
  [[[{ status: 'DY', estimatedDeparture: time, estimatedArrival: time }]], 'multipleChange'],
  [[[{ status: 'DY', estimatedDeparture: time }]], 'depChange'],
  [[[{ status: 'AY', estimatedArrival: time }]], 'arrChange'],
  [[[{ status: 'TD', value: '2' }]], 'departureTerminal'],
  [[[gate]], 'departureGate'],
  [[[{ status: 'TA', value: '2' }]], 'arrivalChange'],
  [[[{ status: 'XX' as 'TA', value: '2' }]], undefined],
])('flights with the changes %j', async (changes, message) => {
  const [, , second] = await showTrip('Nice', { tripName: 'Audit', displayFlightStatInfo: true, changes });
  expect(second).toBe(message ?? 'Audit');
});
