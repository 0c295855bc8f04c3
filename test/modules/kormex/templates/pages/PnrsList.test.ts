/*
 * Checks the lists of a traveller's trips and of trips to approve: the text on the cards, their
 * redrawing, and the behaviour without a connection. The tests log in as a sample user, which
 * fills the controller's data, and then show the page. Later changes reach it through events of
 * the controller. A local showTrip() reduces the list to one altered trip for the tests that look
 * at the text of a card.
 */
import { expect, test, vi } from 'vitest';
import type { FlightChange } from '#kormex/records/FlightStatus';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();

test('lists the trips of the traveller, and opens a trip when it is tapped', async () => {
  await screen.logInAs('AWHITFIELD');
  await screen.showPage('kormex/pnrsList');
  expect(screen.read('#upcomingTripsId .card')[0]).toMatch(/K7WQ2M.*Confirmed/);
  screen.tap('#upcomingTripsId .card .cardContent');
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/pnr']);
});

test('cards are rendered once, and only those with changed flights are rendered again', async () => {
  await screen.logInAs('AWHITFIELD');
  const { controller } = screen;
  const findCards = () => [...document.querySelectorAll('#upcomingTripsId .card')];
  // Cards are compared by identity, so a card that was rendered again counts as new even if it
  // looks the same. The constant cards is assigned further down, before the first call.
  const areKept = () => findCards().map((card, index) => card === cards[index]);
  await screen.showPage('kormex/pnrsList');
  const cards = findCards();
  expect(cards.length).toBeGreaterThan(1);
  controller.raiseEvent({ name: 'refresh.Pnrslist' });
  expect(areKept()).toEqual(cards.map(() => true));

  const trips = controller.getPnrsList() ?? [];
  // Only the second trip gets a change, so the card with index 1 is the one that must be replaced.
  controller.setFseStatusForPnrs(trips, [{ pnrRec: trips[1].recordLocator, departureDate: '', changes: [gate] }]);
  // The event is raised twice to show that a repeated redraw adds no second label or disclaimer.
  for (let times = 0; times < 2; times++) controller.raiseEvent({ name: 'fseDisplayRequest' });
  expect(areKept()).toEqual(cards.map((_card, index) => index !== 1));
  expect(screen.read('.tripChangeDetails')).toEqual([labels.departureGate]);
  expect(screen.read('.disclaimer')).toHaveLength(1);

  // A trip that is no longer in the data must lose its card with the next refresh.
  controller.data.pnrsList = trips.slice(1);
  controller.raiseEvent({ name: 'refresh.Pnrslist' });
  expect(findCards()).toHaveLength(cards.length - 1);
});

test('past trips that could not be loaded are reported as such, and requested when the device is online again', async () => {
  await screen.logInAs('AWHITFIELD');
  const isOnline = vi.spyOn(kormex.appCtrl, 'isOnline').mockReturnValue(false);
  await screen.showPage('kormex/pnrsList');
  Object.assign(screen.wrapper.getData(), { index: 1 });
  // The failed request gives its own message, so the list isn't mistaken for an empty one.
  expect(screen.read('#pastTripsId li')).toEqual([labels.notLoaded]);
  isOnline.mockReturnValue(true);
  // The return of the connection is what triggers the request. The page isn't shown again.
  screen.wrapper.changeOnlineStatus(true);
  await screen.waitForSite();
  expect(screen.read('#pastTripsId .card')).toHaveLength(2);
});

test('trips to approve show whether they are available offline, but only while the device is offline', async () => {
  await screen.logInAs('TRIEDEL');
  const isOnline = vi.spyOn(kormex.appCtrl, 'isOnline');
  await screen.showPage('kormex/approverPnrsList');
  // The app flag is set after rendering, so the marks have to appear and vanish through the two
  // events alone.
  JSONData.isApp = true;
  const marks = (['offline', 'online'] as const).map((state) => {
    isOnline.mockReturnValue(state === 'online');
    screen.controller.raiseEvent({ name: `${state}.pnrlist` });
    return screen.read('.card .offSvgOff').length;
  });
  // The flag is global, so it is reset before the assertion, which might throw.
  JSONData.isApp = false;
  expect(marks).toEqual([screen.read('.card').length, 0]);
});

test('an approver who taps a trip offline is told that only stored trips are available', async () => {
  await screen.logInAs('TRIEDEL');
  await screen.showPage('kormex/approverPnrsList');
  vi.spyOn(kormex.appCtrl, 'isOnline').mockReturnValue(false);
  // Both conditions count for this message: the program runs as an app and the device is offline.
  JSONData.isApp = true;
  screen.tap('.card .cardContent');
  JSONData.isApp = false;
  const { NotConnectedAction } = texts.application.label;
  expect(screen.events.at(-1)).toMatchObject({ messages: [{ localizedMessage: NotConnectedAction }] });
});

test('shows the page in the language of the traveller', async () => {
  await screen.logInAs('JMOREAU');
  await screen.showPage('kormex/pnrsList');
  expect(screen.read('#pastTripsTab')).toEqual(['Voyages passés']);
});

test('shows the pull-to-refresh strip, except in a mail client', async () => {
  await screen.logInAs('AWHITFIELD');
  for (const isEmbedded of [false, true]) {
    kormex.appCtrl.getIsOutlookContext = () => isEmbedded;
    await screen.showPage('kormex/pnrsList');
    expect(screen.read('#pullToRefresh')).toHaveLength(isEmbedded ? 0 : 1);
  }
});

/** Shows a trip list with a single trip, which starts in Lille. Returns the lines of text on its card. */
async function showTrip(to: string | null, more: Partial<TripListEntry> = {}): Promise<string[]> {
  await screen.logInAs('AWHITFIELD');
  // The first trip of the user serves as a pattern, so the fields that a test doesn't mention have
  // realistic values.
  const [trip] = screen.controller.data.pnrsList ?? [];
  Object.assign(trip.itinerary, { origin: { cityName: 'Lille' }, destination: { cityName: to } });
  // The name and the two flags are neutral by default. The spread of the argument comes last, so a
  // test can override them.
  screen.controller.data.pnrsList = [
    { ...trip, tripName: undefined, containingHotelSegment: false, containingAirSegment: false, ...more },
  ];
  await screen.showPage('kormex/pnrsList');
  return screen.read('.title, .tripChangeDetails, .cardTripDetails');
}

// The name "None" is treated like a missing one and replaced by "My Trip to" and the city. If a
// trip starts and ends in the same city, the destination line is dropped when it contains a hotel,
// and kept otherwise.
test.each<[string | null, Partial<TripListEntry>, string[]]>([
  ['Nice', { tripName: 'Audit' }, ['Lille', '> Nice', 'Audit']],
  ['Nice', { tripName: 'None' }, ['Lille', '> Nice', 'My Trip to Nice']],
  ['Lille', { containingHotelSegment: true }, ['Lille', 'My Trip to Lille']],
  ['Lille', {}, ['Lille', '> Lille', 'My Trip to Lille']],
])('the card of a trip to %s with %j shows %j', async (to, more, lines) => {
  expect(await showTrip(to, more)).toEqual(lines);
});

/**
 * The tests above can use these constants because they run after the whole module has been
 * evaluated. The table below is evaluated at once and has to come after them.
 */
const labels = texts.pnrsList.label;
const time = { hour: 9, minute: 5, minutesDifference: 35 };
const gate: FlightChange = { status: 'GD', value: 'F42' };

// The outer list has an entry for each flight, the inner one the changes of that flight. Two
// changes count as multiple whether they concern one flight or two, and so does one change with
// both a departure and an arrival time. An unknown status gives no label.
test.each<[FlightChange[][], keyof typeof labels | undefined]>([
  [[[gate], [gate]], 'multipleChange'],
  [[[gate, gate]], 'multipleChange'],
  [[[{ status: 'DY', estimatedDeparture: time, estimatedArrival: time }]], 'multipleChange'],
  [[[{ status: 'DY', estimatedDeparture: time }]], 'depChange'],
  [[[{ status: 'AY', estimatedArrival: time }]], 'arrChange'],
  [[[{ status: 'TD', value: '2' }]], 'departureTerminal'],
  [[[gate]], 'departureGate'],
  [[[{ status: 'TA', value: '2' }]], 'arrivalChange'],
  [[[{ status: 'XX' as 'TA', value: '2' }]], undefined],
])('the label for the flight changes %j is %s', async (changes, message) => {
  // The first two lines are the cities. The third is the label of the change or, if there is none,
  // the name of the trip, which moves up.
  const [, , second] = await showTrip('Nice', { tripName: 'Audit', displayFlightStatInfo: true, changes });
  expect(second).toBe(message ? labels[message] : 'Audit');
});
