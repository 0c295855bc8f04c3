/*
 * Renders the cards for frequent-flyer programmes, bags, security data and travel passes, and
 * checks what they offer and store. Data about the trip and the traveller's identity goes into the
 * controller through setTripPlan or setIdentity, which must run before show. Both replace
 * summaryDataModel, so the later call wins. Other input is passed to show directly. The cards
 * write choices to checkOutData, except for the travel pass, which uses the data object of the
 * card itself. Several tests render a card twice with the same objects to prove that a choice,
 * even an empty one, isn't overwritten by a default.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Amount } from '#kormex/records/Amount';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { LuggageOption } from '#kormex/records/booking/WebfareOffer';
import type { SummaryTraveller } from '#kormex/records/tripPlan/SummaryTraveller';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();
const { enter } = screen;
const { label } = texts.tripFinish;

type Card = 'FrequentFlyerCard' | 'LuggageCard' | 'TSACard' | 'TravelPassCard' | 'WebfareCard';

let checkOutData: CheckOutData;

/** Renders the card in place of the previous one. */
function show(card: Card, dataModel: Partial<TripFinishModel> = {}, more: object = {}): Promise<HTMLElement> {
  document.body.replaceChildren();
  const config = { cardTitle: 'Title', cardCollapsed: false };
  // Object.assign fills the caller's object instead of a copy. The travel pass test relies on this
  // to read switchVal afterwards and to pass it in again.
  const data = Object.assign(more, { type: 'others', dataModel, label, checkOutData, config });
  return screen.showCard(`modules.kormex.templates.cards.tripfinish.${card}`, data);
}

/**
 * The cast hides a missing element, so an unknown ID makes this throw instead of returning
 * undefined.
 */
const getFieldValues = (...ids: string[]): string[] =>
  ids.map((id) => (document.getElementById(id) as HTMLInputElement).value);

const createCity = (cityCode: string) => ({ cityCode });
/**
 * Each flight is given as airline code, airline name, origin and destination. Several flights in
 * one call form a single bound with connections.
 */
const createBound = (webfare: boolean, ...flights: [code: string, name: string, from: string, to: string][]) => ({
  productType: 'AIR',
  webfare,
  segments: flights.map(([code, name, from, to]) => ({
    company: { code, name },
    origin: createCity(from),
    destination: createCity(to),
  })),
});
/**
 * Each bound gets an entry of its own, so its position among the arguments is its index in the
 * luggage lists.
 */
const setTripPlan = (...bounds: object[]): void => {
  const boundTripsToDisplay = bounds.map((bound) => ({ boundItineraryList: [bound] }));
  Object.assign(screen.controller.data, { summaryDataModel: { boundTripsToDisplay } });
};

beforeEach(() => {
  checkOutData = { frequentFlyerData: [], arrayToSave: {} };
});

test('assigns flights to the frequent-flyer programme of the airline, or to one that the traveller selects', async () => {
  setTripPlan(
    createBound(false, ['KL', 'KLM', 'LON', 'AMS'], ['AF', 'Air France', 'AMS', 'PAR']),
    createBound(false, ['LH', 'Lufthansa', 'PAR', 'FRA'], ['KL', 'KLM', 'FRA', 'LON']),
    createBound(true, ['U2', 'easyJet', 'LON', 'AMS']),
  );
  const frequentFlyer = [
    { code: 'FF_1', airLineCode: 'KL', name: 'KLM', value: '209' },
    { code: 'FF_2', airLineCode: 'LH', name: 'Miles <b>and</b> More', value: '992' },
  ];
  await show('FrequentFlyerCard', { frequentFlyer });
  // KL flies twice but is listed once, and U2 is left out because its bound is a low-cost one. The
  // position in this list numbers the fields, so LH, at index 2, belongs to FF_Association2.
  expect(checkOutData.airLineCodeList).toEqual(['KL', 'AF', 'LH']);
  expect(screen.read('.fieldRow label')).toEqual(['Air France', 'Lufthansa']);
  // The programme of KL is shown as fixed text. LH still gets a list, although the profile has a
  // programme with that code.
  expect(screen.read('.borderFNN')).toEqual(['KLM - 209']);
  // The tags in the name must appear as plain text. If they were rendered as HTML, they would be
  // missing here.
  expect(screen.read('#FF_Association2 option')).toEqual(['None', 'KLM - 209', 'Miles <b>and</b> More - 992']);
  // The value joins the airline of the programme, its position in the profile counted from 1, and
  // the airline of the flight.
  enter('#FF_Association2', 'KL|1|LH');
  // JSON writes unused positions as null, so this shows that the choice is stored at the index of
  // LH.
  expect(JSON.stringify(checkOutData.frequentFlyerAssociationList)).toBe('[null,null,"KL|1|LH"]');
  await show('FrequentFlyerCard', { frequentFlyer });
  expect(getFieldValues('FF_Association1', 'FF_Association2')).toEqual(['', 'KL|1|LH']);
  enter('#FF_Association2', '');
  // Selecting "None" stores an empty string and doesn't shorten the list.
  expect(JSON.stringify(checkOutData.frequentFlyerAssociationList)).toBe('[null,null,""]');
});

test('identifies a programme by its position in the list, and leaves out a missing name', async () => {
  setTripPlan(createBound(false, ['AF', 'Air France', 'LON', 'PAR']));
  // The null entry still counts as position 1, so the KL programme is number 2. Removing empty
  // entries before counting would produce KL|1|AF, which points to the wrong position.
  await show('FrequentFlyerCard', { frequentFlyer: [null, { airLineCode: 'KL', name: null, value: '209' }] });
  expect(screen.read('#FF_Association0 option')).toEqual(['None', '209']);
  enter('#FF_Association0', 'KL|2|AF');
  expect(checkOutData.frequentFlyerAssociationList).toEqual(['KL|2|AF']);
});

/**
 * The card shortens these names: "1 (B: 30 GBP total)" is listed as "B: 30 GBP".
 */
const bag = (luggageCode: string, boundId: Amount, boundType = 'BOUND'): LuggageOption => ({
  luggageCode,
  luggageName: `1 (${luggageCode}: 30 GBP total)`,
  boundId,
  boundType,
});

// In a single list, boundId assigns each bag to its bound. A bag of type ITI covers the whole
// trip, so the first row names both routes, while bag B stays with the second. Indexes given as
// strings must lead to the same rows as numbers. Three lists for two bounds match nothing, so no
// row appears. The last column is true for separate lists and false for a single one.
test.each([
  [
    'a list for each bound',
    [
      { boundIndex: 0, list_luggages: [bag('A', 0)] },
      { boundIndex: 1, list_luggages: [bag('B', 1)] },
    ],
    ['Bags to be checked-in LON-AMS', 'Bags to be checked-in AMS-PAR-LON'],
    true,
  ],
  [
    'one list, with bags for the whole trip',
    [{ boundIndex: 0, list_luggages: [bag('A', 0), bag('B', 1), bag('C', 0, 'ITI')] }],
    ['Bags to be checked-in LON-AMS AMS-PAR-LON', 'Bags to be checked-in AMS-PAR-LON'],
    false,
  ],
  [
    'one list, with its indexes as strings',
    [{ boundIndex: '0', list_luggages: [bag('A', '0'), bag('B', '1'), bag('C', '0', 'ITI')] }],
    ['Bags to be checked-in LON-AMS AMS-PAR-LON', 'Bags to be checked-in AMS-PAR-LON'],
    false,
  ],
  [
    'none for the outbound flight',
    [null, { boundIndex: '1', list_luggages: [bag('B', 1)] }],
    ['Bags to be checked-in AMS-PAR-LON'],
    true,
  ],
  ['lists that match no flights', Array(3).fill({ boundIndex: 0, list_luggages: [bag('A', 0)] }), [], true],
])('offers bags for low-cost flights: %s', async (_case, listWebfareluggages, rows, airlinesStatus) => {
  // The second bound has a connection in PAR, which its route AMS-PAR-LON names only once.
  setTripPlan(
    createBound(true, ['U2', 'easyJet', 'LON', 'AMS']),
    createBound(true, ['U2', 'easyJet', 'AMS', 'PAR'], ['U2', 'easyJet', 'PAR', 'LON']),
  );
  await show('LuggageCard', { listWebfareluggages });
  expect(screen.read('.fieldRow label')).toEqual(rows);
  // The remaining steps need a choice for both bounds, so they run for the first three cases.
  if (rows.length < 2) return;
  expect(screen.read('#webfareLuggage1 option')).toEqual(['', 'B: 30 GBP']);
  enter('#webfareLuggage1', 'B');
  const choice = { boundIndex: 1, luggageCode: 'B', airlinesStatus };
  // The conversion to JSON turns an unused first position into null. The stored boundIndex is the
  // number 1 even where the input had the string "1".
  expect(JSON.parse(JSON.stringify(checkOutData.webfareLuggage))).toEqual([null, choice]);
  await show('LuggageCard', { listWebfareluggages });
  expect(getFieldValues('webfareLuggage0', 'webfareLuggage1')).toEqual(['', 'B']);
  enter('#webfareLuggage1', '');
  expect(checkOutData.webfareLuggage?.filter(Boolean)).toEqual([]);
});

test('preselects the default number of bags, which the traveller can clear', async () => {
  const webfareInfo = { slistBagProviders: 'EZY', defaultBagsNumber: 1, maxBags: 2, prioBoardingSupported: false };
  await show('WebfareCard', { webfareInfo });
  // A maximum of 2 gives the choices 0 to 2. The empty entry is separate, because 0 is a real
  // answer and empty means that none was given.
  expect([screen.read('#numberOfBags option'), getFieldValues('numberOfBags')]).toEqual([['', '0', '1', '2'], ['1']]);
  enter('#numberOfBags', '');
  // The default applies only to the first rendering. Falling back to it whenever the field is
  // empty would bring back the 1 that the traveller cleared.
  await show('WebfareCard', { webfareInfo });
  expect(getFieldValues('numberOfBags')).toEqual(['']);
  jQuery('#numberOfBags').validate([]);
  expect(screen.read('.tooltip-error')).toEqual(['This field is mandatory. (350004)']);
});

/**
 * Without an identity, the whole list of travellers is undefined and not just empty, so the card
 * must cope with its absence.
 */
const setIdentity = (traveller?: SummaryTraveller['IDENTITY_INFORMATION']): void => {
  const TRAVELLER_INFORMATION = traveller ? [{ IDENTITY_INFORMATION: traveller }] : undefined;
  Object.assign(screen.controller.data, { summaryDataModel: { json: { TRAVELLER_INFORMATION } } });
};
/**
 * The expected values in the tests below follow this order.
 */
const fields = ['middleName', 'dobDay', 'dobMonth', 'dobYear', 'gender'];

test("reads the security data from the profile only once, and then preserves the traveller's changes", async () => {
  setIdentity({ MIDDLE_NAME: 'Rose', DATE_OF_BIRTH: 'Jan 5, 1979 12:00:00 AM', GENDER: 'F' });
  await show('TSACard');
  // Months count from 0 here, so January is "0", and the day has no leading zero.
  expect(getFieldValues(...fields)).toEqual(['Rose', '5', '0', '1979', 'F']);
  expect(checkOutData.tsaData?.dateInfo.monthNames).toHaveLength(12);
  expect(screen.read('#dobMonth option')).toEqual(checkOutData.tsaData?.dateInfo.monthNames);
  // An empty middle name is also a change. Reading the profile again for empty values would
  // restore "Rose".
  enter('#middleName', '');
  enter('#dobDay', '31');
  await show('TSACard');
  expect(getFieldValues(...fields)).toEqual(['', '31', '0', '1979', 'F']);
});

// A date that can't be parsed leads to the same empty state as a missing identity. The month must
// then be an empty string, because 0 would mean January.
test.each([
  ['an invalid birth date', { DATE_OF_BIRTH: 'unknown' }],
  ['no identity', undefined],
])('leaves the security data empty with %s in the profile', async (_case, identity) => {
  setIdentity(identity);
  await show('TSACard');
  expect(getFieldValues(...fields)).toEqual(['', '', '', '', '']);
  expect(checkOutData.tsaData).toMatchObject({
    middleName: '',
    dateInfo: { day: '', month: '', year: '' },
    gender: '',
  });
  // Changing a part of the date of birth removes the error message that the page has added.
  jQuery('#tsaDob').addClass('error').after('<div id="invalidDateError">');
  enter('#dobYear', '1979');
  expect([jQuery('#tsaDob').hasClass('error'), jQuery('#invalidDateError').length]).toEqual([false, 0]);
  // The mock replaces the browser plugin, so that the tap only records which address the link
  // would open.
  const open = vi.fn();
  globalThis.plugins = { systemBrowser: { open } };
  globalThis.securityDataUrl = 'https://security.example/';
  screen.tap('.tsalink');
  expect(open).toHaveBeenCalledExactlyOnceWith(securityDataUrl);
});

test('the only travel pass can be switched on, and stays on when the card is rendered again', async () => {
  const specialProgram = { listTPCCard: [{ id: 'TPC_1', type: 'TPC', number: '3311' }], readOnlyTPC: false };
  // This object is shared by all renderings below, so switchVal and the other properties stay set
  // until a later call overwrites them.
  const data: { switchVal?: number } = {};
  await show('TravelPassCard', {}, Object.assign(data, { specialProgram, multiPassCard: false }));
  expect(screen.read('.travelPass')).toEqual(['Use Travel Pass Card (TPC) 3311']);
  screen.tap('.onoffswitch');
  expect(data.switchVal).toBe(1);
  await show('TravelPassCard', {}, data);
  expect(document.querySelector('.onoffswitch.isOn')).not.toBeNull();
  // A read-only pass loses its switch even though switchVal is still 1.
  await show('TravelPassCard', {}, Object.assign(data, { specialProgram: { ...specialProgram, readOnlyTPC: true } }));
  expect(document.querySelector('.onoffswitch')).toBeNull();
  // With several passes, the text for a single pass must not appear.
  await show('TravelPassCard', {}, Object.assign(data, { multiPassCard: true }));
  expect(screen.read('.travelPass')).toEqual([]);
});
