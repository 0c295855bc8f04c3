/*
 * Takes an approver through the approval page: the parts of the trip, the decisions on offer, the
 * confirmation and the result. showTrip opens a trip from the simulated booking site, lets the
 * test alter the received record, and renders the page. A decision then goes from the select
 * through confirm to the dialog, and its effect is read from the page or, with findTrip, from the
 * record that the site keeps. Changes to the site's record must come before the trip is opened,
 * unless the test wants the two to differ.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { DisplayEvent } from '#kormex/records/DisplayEvent';
import type { TripRecord } from '#kormex/records/TripRecord';
import { expectErrors } from '#test/errors';
import { createTestScreen } from '#test/modules/kormex/screen';
import { openForApproval } from './openTrip';
import { mockMapService, readElements } from './tripPages';

const screen = createTestScreen();

// One test replaces singleApproval on the global controller. Without this, later tests would send
// no decisions.
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * The change has to happen between loading and rendering, since the page is built from the altered
 * record.
 */
async function showTrip(recLoc: string, change: (trip: TripRecord) => void = () => {}): Promise<void> {
  change(await openForApproval(screen, recLoc));
  await screen.showPage('kormex/approval');
}

/**
 * jQuery also returns false if no element has this ID, so "not shown" covers both a hidden element
 * and one that wasn't rendered.
 */
const isShown = (id: string): boolean => jQuery(`#${id}`).is(':visible');
const choose = (id: string, value: string): void => screen.enter(`#${id}`, value);
/** Selects a decision, and returns whether it can be confirmed. */
function canDecide(): boolean {
  // Rejecting is on offer in each approval flow tested below, so this works without knowing the
  // flow of the trip.
  choose('approveSelection_ID', 'REJECT');
  return !document.querySelector<HTMLButtonElement>('#buttonID')?.disabled;
}
const confirm = (): void => screen.tap('#buttonID');
/**
 * Looks in the trips of the simulated site, not in the data of the page. The result is undefined
 * for a trip that the site doesn't have.
 */
const findTrip = (recLoc: string) => screen.site.trips.find(({ recordLocator }) => recordLocator === recLoc);

test('shows a trip with flights, a train, a hotel, a car and a chauffeur service', async () => {
  const { air } = findTrip('G6MB4X') ?? {};
  // Adds the bag before the trip is opened, so that it arrives with the response. It raises the
  // total from 3390.93 to 3420.93 EUR and is listed separately next to the price of the flights.
  Object.assign(air ?? {}, { bags: [{ name: 'Bag up to 23 kg', flights: [1, 2], price: 30 }] });
  await showTrip('G6MB4X');
  expect(screen.read('.tripLine')).toEqual(['Elena Brandt G6MB4X', '3420.93 EUR']);
  expect(document.querySelectorAll('.AfSub, [aria-label="Out of policy"]')).toHaveLength(2);
  // A price stands before the parts it covers: both flights share the first one, while the train,
  // the hotel, the car and the chauffeur service have their own.
  expect(readElements(screen)).toEqual([
    '2313.25 EUR + 30EUR',
    'Amsterdam > New York * Air France AF 1241 Delta Air Lines operates this flight 07:15 Schiphol, Amsterdam 13:10 John F Kennedy Intl, New York AMS - 1 11h55m JFK T.4',
    'Boston > Amsterdam * KLM KL 618 18:25 Logan, Boston 07:05 Schiphol, Amsterdam BOS T.E 6h40m +1 day(s) AMS -',
    '148.00 EUR',
    'New York > Boston * Amtrak ZA 2170 15:00 New York Penn Station, New York 18:42 Boston South Station, Boston 3h42m',
    '867.00 USD',
    'Hotel * * 3 The Bryant Row 61 West 39th Street, NY 10018, New York',
    '94.00 USD',
    'Car * * 1 Hertz 312 Federal Circle, New York 11430 Us',
    '84.00 EUR',
    'Lantern Chauffeurs * * 0 14:15 John F Kennedy Intl 15:25 The Bryant Row 61 West 39th Street NY 10018 New York',
  ]);
});

test('accepts amounts as text and a service without segments, but no decision on a trip that is not fully shown', async () => {
  await showTrip('G6MB4X', ({ totalPrice, listFlightPrices, externalProviders }) => {
    // Amounts may arrive as numbers or as text, and both must be formatted alike.
    for (const price of [totalPrice, ...(listFlightPrices ?? [])]) price.totalAmount = String(price.totalAmount);
    Object.assign(externalProviders?.[0] ?? {}, { segments: [] });
  });
  const elements = readElements(screen);
  expect([...screen.read('.tripLine').slice(1), elements[0]]).toEqual(['3390.93 EUR', '2313.25 EUR']);
  expect(elements.at(-1)).toContain('Lantern Chauffeurs');
  expect(canDecide()).toBe(true);
  // The flight macro throws for an itinerary without segments. The error has to be announced
  // before the page is rendered.
  expectErrors("exception in macro 'AirElement'");
  await showTrip('G6MB4X', ({ airItineraries }) => Object.assign(airItineraries?.[0] ?? {}, { segments: [] }));
  // A part of the trip couldn't be displayed, so the approver must not be able to decide on it.
  // The service without segments above is still displayed, which is why it doesn't block the
  // decision.
  expect(canDecide()).toBe(false);
});

test('an approver can decide on a hotel and a car without an end date, and on a trip without visible parts', async () => {
  const noParts = { airItineraries: null, trains: null, externalProviders: null };
  await showTrip('G6MB4X', (trip) => {
    Object.assign(trip, noParts);
    // If hotels or cars is null, flat keeps the null as an item, hence the fallback to an empty
    // object.
    for (const part of [trip.hotels, trip.cars].flat()) Object.assign(part ?? {}, { arrivalDate: null });
  });
  // Without an end date, the second date mark and the number after it disappear: "Hotel * * 3"
  // becomes "Hotel *".
  expect(readElements(screen).filter((text) => /^(Hotel|Car)/.test(text))).toEqual([
    'Hotel * The Bryant Row 61 West 39th Street, NY 10018, New York',
    'Car * Hertz 312 Federal Circle, New York 11430 Us',
  ]);
  expect(canDecide()).toBe(true);
  await showTrip('G6MB4X', (trip) => {
    // Having nothing to display is different from failing to display something, so the decision
    // stays possible.
    Object.assign(trip, { ...noParts, hotels: null, cars: null, misc: [{ type: 'MISC' }] });
  });
  expect(canDecide()).toBe(true);
});

test("showing trips for approval ends a change of the approver's own trip", async () => {
  await openForApproval(screen, 'G6MB4X');
  const { data } = screen.controller;
  // Both flags belong to a change of the approver's own trip. If they stayed set, the trip to
  // approve would be handled as part of that change.
  Object.assign(data, { summaryToPnr: true, isRebooking: true });
  await screen.showPage('kormex/approval');
  expect([data.summaryToPnr, data.isRebooking]).toEqual([false, false]);
  data.isRebooking = true;
  await screen.showPage('kormex/approverPnrsList');
  expect(data.isRebooking).toBe(false);
});

const number = { approvalFlowType: 'NUMBER' };
const reassign = 'Reassign for approval to';

// The columns are the flow, changes to the trip, changes to its travelerData, and the expected
// options. An empty nextApprovalsData or an unset isMultiLevelApproval means one level. Without
// approvers there is no reassignment, and cancelAllowed as the text "false" removes "Reject and
// Cancel".
test.each<[string, object, object, string[]]>([
  ['one level', { nextApprovalsData: [] }, {}, ['Approve', 'Reject', 'Reject and Cancel', reassign]],
  ['one level', { approvers: null, cancelAllowed: 'false' }, { isMultiLevelApproval: null }, ['Approve', 'Reject']],
  ['several levels', {}, {}, ['Reject', 'Reject and Cancel', reassign, 'Approve and Send to Finance approver']],
  [
    'several levels without a group name',
    { approvers: [], nextApprovalsData: [{ userId: 'B', groupName: null }] },
    {},
    ['Reject', 'Reject and Cancel', 'Approve and Send to approver'],
  ],
  [
    'a number of approvers',
    { approvers: [] },
    number,
    ['Reject', 'Reject and Cancel', 'Approve and Send to next approver'],
  ],
])('lists the possible decisions for approval by %s, with %j and %j', async (_flow, changes, state, options) => {
  await showTrip('G6MB4X', (trip) => {
    Object.assign(trip, changes);
    Object.assign(trip.travelerData ?? {}, state);
  });
  expect(screen.read('#approveSelection_ID option')).toEqual(['- Please select option -', ...options]);
});

test.each([
  ['the list', { pattern: {} }, 'A', true],
  ['a link', {}, null, true],
  ['a link', {}, 'A', false],
] as const)(
  'the approver can decide on a trip from %s %j after the decision %s: %s',
  async (_from, more, action, can) => {
    await openForApproval(screen, 'G6MB4X');
    // Loads the trip a second time in the way under test: a request with a pattern counts as
    // coming from the list, one without as coming from a link.
    screen.controller.retrievePnr({ recLoc: 'G6MB4X', firstName: 'Elena', lastName: 'Brandt', ...more });
    await screen.waitForSite();
    const { alreadyApproversData } = screen.controller.getCurrentPnr() ?? {};
    // Has to precede rendering. A decision that was already made hides the select just for a trip
    // from a link.
    for (const decision of alreadyApproversData ?? []) decision.action = action;
    await screen.showPage('kormex/approval');
    expect(isShown('approveSelection_ID')).toBe(can);
  },
);

test.each([
  ['REJECT', 'Are you sure you want to Reject', 'The trip has been rejected', 'Rejected'],
  [
    'ACTION_REJECT_CANCEL',
    'Are you sure you want to Reject and Cancel?',
    'The trip has been rejected & cancelled',
    undefined,
  ],
  ['APPROVE', 'Are you sure you want to Approve?', 'Trip Approved', 'Confirmed'],
])('%s asks for confirmation, shows the result and updates the trip list', async (action, question, result, status) => {
  // This trip belongs to a colleague and has no other approvers.
  await showTrip('Y2LN6P');
  // Nothing is selected yet, so this tap must not open the dialog.
  confirm();
  expect(isShown('validation')).toBe(false);
  choose('approveSelection_ID', action);
  confirm();
  expect([isShown('validation'), isShown('overlay'), screen.read('#actionMsg')]).toEqual([true, true, [question]]);
  // Declining closes the dialog and the overlay but keeps the selected decision, so confirm can
  // open the dialog again right away.
  screen.tap('#noConfirmId');
  expect([isShown('validation'), isShown('overlay')]).toEqual([false, false]);
  confirm();
  screen.tap('#confirmId');
  await screen.waitForSite();
  expect([isShown('validation'), isShown('confirmed'), screen.read('#statusMsg')]).toEqual([false, true, [result]]);
  // The status is read from the site, which proves that the decision was sent. After "Reject and
  // Cancel", the lookup yields none.
  expect(findTrip('Y2LN6P')?.status).toBe(status);
  screen.tap('#confirmed button');
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/approverPnrsList']);
  expect(screen.controller.getApprovePnrList()).toHaveLength(2);
});

test.each([
  ['APPROVE_2', 'multiApprover_ID', 'Trip Approved', 'A'],
  ['ACTION_REASSIGN', 'approver_ID', 'Trip Reassigned', 'E'],
])('%s requires an approver, unless the site preselects the first one', async (action, select, result, decision) => {
  await showTrip('G6MB4X');
  choose('approveSelection_ID', action);
  // The decision alone isn't enough here: without an approver, the dialog stays closed.
  confirm();
  expect(isShown('validation')).toBe(false);
  expect(screen.read(`#${select} option`)).toEqual(['Select an approver', 'Noor Haddad']);
  choose(select, 'NHADDAD');
  confirm();
  expect(isShown('validation')).toBe(true);

  // Has to be set before the trip is shown again. The select then has no prompt, so its first
  // approver counts as selected and confirm works at once.
  screen.site.parameters.KESTMAIN.SITE_SELECT_APPROVER = false;
  await showTrip('G6MB4X');
  choose('approveSelection_ID', action);
  expect(screen.read(`#${select} option`)).toEqual(['Noor Haddad']);
  confirm();
  screen.tap('#confirmId');
  await screen.waitForSite();
  expect(screen.read('#statusMsg')).toEqual([result]);
  const { status, approval } = findTrip('G6MB4X') ?? {};
  // One more approval is needed in both cases, so the trip stays pending. The site has stored the
  // next approver and the decision, "A" for approved or "E" for reassigned.
  expect([status, approval?.selectedApprover, approval?.decisions?.[0].action]).toEqual([
    'Pending approval',
    'NHADDAD',
    decision,
  ]);
});

test('a trip can be approved even if the booking site names no approver for the next level', async () => {
  await showTrip('G6MB4X', ({ nextApprovalsData }) => {
    for (const person of nextApprovalsData ?? []) Object.assign(person, { firstName: '', lastName: '', userId: '' });
  });
  choose('approveSelection_ID', 'APPROVE_2');
  expect(screen.read('#multiApprover_ID')).toEqual([]);
  confirm();
  // Catches the input without sending it. Blank IDs must leave userId out altogether, since
  // Object.keys would also list a key whose value is undefined.
  const send = vi.spyOn(kormex.appCtrl, 'singleApproval').mockImplementation(() => {});
  screen.tap('#confirmId');
  expect(Object.keys(send.mock.calls[0][0])).not.toContain('userId');
});

test('restores an unsent decision after a look at a flight, but only once and only for the same trip', async () => {
  await showTrip('G6MB4X');
  choose('approveSelection_ID', 'ACTION_REASSIGN');
  choose('approver_ID', 'NHADDAD');
  // val fires no event, so the page has to read the text itself when the approver leaves it.
  jQuery('#textArea_ID').val('You know the harbour');
  screen.tap('.card');
  expect(screen.opened).toEqual(['kormex/segmentDetails']);
  await screen.showPage('kormex/segmentDetails');
  await screen.showPage('kormex/approval');
  // The fallback turns the undefined of a missing element into null, so a select that isn't
  // rendered reads the same as one without a choice.
  const readChoice = () =>
    ['approveSelection_ID', 'approver_ID', 'textArea_ID'].map((id) => jQuery(`#${id}`).val() ?? null);
  expect(readChoice()).toEqual(['ACTION_REASSIGN', 'NHADDAD', 'You know the harbour']);
  expect(jQuery('#buttonID').is(':disabled')).toBe(false);

  screen.tap('.tripHeader button');
  expect(screen.opened.at(-1)).toBe('kormex/approvalSummary');
  // Another trip must not get the saved decision. Going back to the first trip doesn't bring it
  // back either, as it was already restored once.
  await showTrip('T3XK8C');
  expect(readChoice()).toEqual([null, null, '']);
  await showTrip('G6MB4X');
  expect(readChoice()).toEqual([null, null, '']);
  expect(jQuery('#buttonID').is(':disabled')).toBe(true);
});

test('shows no result for a rejected decision, which can be sent again, even in a mail client', async () => {
  await showTrip('Y2LN6P');
  kormex.appCtrl.bIsOutlookContext = true;
  choose('approveSelection_ID', 'APPROVE');
  confirm();
  // Changes the status at the site while the dialog is open, so the site refuses the approval that
  // follows.
  Object.assign(findTrip('Y2LN6P') ?? {}, { status: 'Rejected' });
  screen.tap('#confirmId');
  await screen.waitForSite();
  const { extraData } = screen.events.find(({ name }) => name === 'error.display') as unknown as DisplayEvent;
  // The error event carries a callback for the moment the message is closed. No message is
  // operated here, so the test calls it itself.
  extraData?.errorCallback?.();
  expect(isShown('confirmed')).toBe(false);
  expect(jQuery('#buttonID').is(':disabled')).toBe(false);
});

test('searches for the office of a car rental by its full address', async () => {
  // The returned list is filled as searches are made, so it can be compared at the end.
  const requestedAddresses = mockMapService('nothing');
  await showTrip('G6MB4X', (trip) => {
    // Cars use the class "hotel" as well. Without the hotel, the car is the first match for the
    // tap.
    trip.hotels = null;
  });
  screen.tap('.hotel');
  await vi.waitUntil(() => screen.opened.length > 0);
  // The page shows the country as "Us", but the search uses its full name, and the car page opens
  // even if nothing is found.
  expect([screen.opened, requestedAddresses]).toEqual([
    ['kormex/carDetails'],
    ['312 Federal Circle,United States,New York,11430'],
  ]);
});
