/*
 * Checks that each way of ending a flow clears the data and flags that the tables in the flows
 * module list for it. A row names an action, the flows it ends and the data that may stay. The
 * test logs in, puts one marker object in the listed places, runs the action, waits for the site
 * and searches for the marker. The names come from those tables, so an entry added there is
 * covered without a change here.
 */
import { expect, test } from 'vitest';
import { clearedFlows, initialApplicationFlags, initialPageFlags } from '#kormex/controller/flows';
import { createTestScreen } from '#test/modules/kormex/screen';

type Flow = keyof typeof clearedFlows;

const screen = createTestScreen();

const ofPlan: Flow[] = ['plan', 'checkout', 'addition', 'change'];
const ofSession: Flow[] = [...ofPlan, 'search'];

test.each<[way: string, end: () => unknown, ended: Flow[], left?: string[]]>([
  ['the session is renewed', () => screen.logInAs('AWHITFIELD'), ofSession],
  ['the traveller logs out', () => screen.wrapper.cleanDataModel(), [...ofSession, 'form', 'login']],
  ['another traveller logs in', () => screen.logInAs('SLINDGREN'), [...ofSession, 'form', 'login', 'traveller']],
  ['the search form opens', () => screen.wrapper.clearSearchData(), ofSession],
  ['the trip plan is deleted', () => screen.wrapper.deleteTripPlan(true), ofPlan],
  ['a booked trip is opened', () => screen.wrapper.onBookedTripOpened(), ofPlan],
  ['another trip plan is created', () => screen.controller.__storeAndShowPlan({}, []), ['plan', 'checkout']],
  [
    'the trip is booked',
    () => screen.wrapper.onTripBooked(),
    ofSession,
    // This data stays, because the confirmation page shows it.
    ['summaryDataModel', 'fareFamilySegments', 'hotelList', 'confirmationData', 'middleName'],
  ],
])('the data of each ended flow is cleared when %s', async (_way, end, ended, left = []) => {
  await screen.logInAs('AWHITFIELD');
  const { controller } = screen;
  // Sharing one object lets the checks compare by identity: a place that still holds it was not
  // cleared, whatever the cleared value would be. The end method is there for code that calls it
  // on a stored value.
  const mark = { end() {} } as never;
  const { user } = controller.data;
  for (const flow of ended)
    for (const name of Object.keys(clearedFlows[flow])) Object.assign(controller.data, { [name]: mark });
  // The loop may have replaced the user, so the real one is put back. isRebooking gets a real
  // boolean instead of the marker: true for rows that end an addition, but false again below if
  // they also end a search.
  Object.assign(controller.data, { user, isRebooking: ended.includes('addition') });
  // A function, because the flags are looked up twice: to set the marker and, after the action, to
  // search for it. Flows without flags contribute no names.
  const findFlags = (): [holder: object, names: string[]][] =>
    ended.flatMap((flow) => [
      [controller.$publicInterface(), Object.keys(initialPageFlags[flow] ?? {})],
      [kormex.appCtrl, Object.keys(initialApplicationFlags[flow] ?? {})],
    ]);
  for (const [holder, names] of findFlags()) for (const name of names) Object.assign(holder, { [name]: mark });
  if (ended.includes('search')) controller.data.isRebooking = false;
  await end();
  await screen.waitForSite();
  const entries = ended.flatMap((flow) => Object.keys(clearedFlows[flow])) as (keyof typeof controller.data)[];
  // The comparison includes the order, so the names in a row must follow the order of its flows
  // and of their keys in clearedFlows.
  expect(entries.filter((name) => controller.data[name] === mark)).toEqual(left);
  const isLeft = ([holder, names]: [object, string[]]): boolean =>
    names.some((name) => Reflect.get(holder, name) === mark);
  expect(findFlags().filter(isLeft)).toEqual([]);
});

test('a booking clears the trip list, so that the next one contains the new trip', async () => {
  await screen.logInAs('AWHITFIELD');
  screen.controller.data.pnrsList = [];
  screen.wrapper.onTripBooked();
  // An empty list would still count as loaded: going back from a trip, for example, opens the list
  // page at once if there is an array.
  expect(screen.wrapper.getPnrsList()).toBeNull();
});
