/*
 * Renders the MODCard template with booking data, fills in its fields and checks what the card
 * shows, stores and accepts. A test first builds dataModel with setFlightModel or setTrainModel
 * and then calls show, which passes it to the card together with checkOutData. Calling show again
 * in the same test replaces the DOM but keeps both objects, so the traveller's input can come back
 * only from the data. The card is expected to prefer what is in checkOutData to the suggestions of
 * the booking site. beforeEach resets only checkOutData, so each test must set its own model
 * before it calls show.
 */
import { beforeEach, expect, test } from 'vitest';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { RailDocument } from '#kormex/records/booking/RailOffer';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();
const { label } = texts.tripFinish;

let checkOutData: CheckOutData;
let dataModel: TripFinishModel;

/** Renders the card in place of the previous one. */
function show(type: 'air' | 'rail'): Promise<HTMLElement> {
  // Removing the old card first keeps the IDs unique, so that find can't return a field of the
  // previous rendering.
  document.body.replaceChildren();
  const config = { cardTitle: label.Headers.MOD, cardCollapsed: false };
  const data = { type, dataModel, label, checkOutData, config };
  return screen.showCard('modules.kormex.templates.cards.tripfinish.MODCard', data);
}

/** Returns the selector of the field that has this ID or name. */
const getFieldSelector = (name: string): string => `:is(input, select):is([id="${name}"], [name="${name}"])`;
/**
 * Gives null for a field that isn't rendered, which the tests use to prove its absence.
 */
const find = (name: string): HTMLInputElement | null => document.querySelector(getFieldSelector(name));
/**
 * A missing field yields undefined, so an expected empty string also proves that the field exists.
 */
const read = (name: string): string | undefined => find(name)?.value;
/**
 * The attribute form of the selector is needed for IDs that contain spaces, such as
 * "Identification Name".
 */
const listOptions = (name: string): string[] => screen.read(`[id="${name}"] option`);
const enter = (name: string, value: string): void => screen.enter(getFieldSelector(name), value);

// Without a new object, a choice made in one test would be preselected in the next.
beforeEach(() => {
  checkOutData = { frequentFlyerData: [], arrayToSave: {} };
});

/**
 * All flags are off here. The model builders switch one on, and the ticketless case passes this
 * object as it is, which also turns isAir off.
 */
const tripType = { isAir: false, isLowCost: false, isRail: false, isHotel: false };

/**
 * The changes are spread last and replace whole properties. Nested values aren't merged, so a list
 * of passports passed here replaces both default entries.
 */
function setFlightModel(changes: Partial<TripFinishModel> = {}): void {
  dataModel = {
    tripType: { ...tripType, isAir: true },
    list_air_mod: ['ETCKT', 'PICK'],
    e_ticket: true,
    pickup: true,
    FOID_enabled: true,
    foidList: [
      { code: 'CC', id: null, name: 'Credit card', value: null, vendor: null },
      { code: 'FF', id: 'FF', name: 'Frequent flyer', value: null, vendor: null },
      { code: 'NI', id: null, name: 'Identity card', value: 'IMT72K904', vendor: null },
      { code: 'PP', id: 'PP', name: 'Passport', value: null, vendor: null },
    ],
    frequentFlyer: [{ code: 'FF_1', airLineCode: 'KL', name: 'Flying Blue', value: '2093551807' }],
    passports: [
      { code: 'P1', number: 'NXR4L8K21' },
      { code: 'P2', number: null },
    ],
    passportUsed: 'P1',
    listCC: [
      { code: 'VI', description: 'Visa', cvv_supported: true },
      { code: 'AX', description: 'American Express', cvv_supported: true },
    ],
    ...changes,
  };
  const card = { description: 'Company card', addressId: '' };
  // Stored payment cards are read from the user data of the controller, not from dataModel.
  // GHOST_1 comes first, yet the test of the document types expects CC_1 to be selected, so the
  // first card isn't simply the default.
  screen.controller.data.user = {
    creditCards: [
      { ...card, id: 'GHOST_1', accountNumber: '***********0005' },
      { ...card, id: 'CC_1', accountNumber: '************1111' },
    ],
  } as never;
}

test('preselects the delivery method of the booking site only once', async () => {
  setFlightModel({ selected_air_mod: 'PICK' });
  await show('air');
  // The options don't follow the order of list_air_mod, in which ETCKT comes first.
  expect([listOptions('airMODSelect1'), read('airMODSelect1')]).toEqual([['Pick up at office', 'E-ticket'], 'PICK']);
  // The document type belongs to the e-ticket, so there is no such field while PICK is selected.
  expect(find('docType1')).toBeNull();
  enter('airMODSelect1', 'ETCKT');
  // The model still says PICK. The choice in checkOutData has to win, or rendering the card again
  // would undo what the traveller selected.
  await show('air');
  expect([checkOutData.airMOD, read('airMODSelect1'), read('docType1')]).toEqual(['ETCKT', 'ETCKT', 'CC']);
});

// A read-only selection reduces the list to the selected method. For ticketless flights, the
// e-ticket disappears although list_air_mod still contains ETCKT, and the list gains an entry for
// making no choice.
test.each<[string, Partial<TripFinishModel>, string[]]>([
  ['a read-only selection', { readonly_air_mod: true, selected_air_mod: 'PICK' }, ['Pick up at office']],
  [
    'ticketless flights',
    { tripType, TLATicketless: true, selected_air_mod: 'PICK' },
    ['Please select', 'Pick up at office'],
  ],
])('lists the delivery methods for %s', async (_case, changes, names) => {
  setFlightModel(changes);
  await show('air');
  expect(listOptions('airMODSelect1')).toEqual(names);
});

// Each row holds the document type, the list of stored documents, the entry selected at first, the
// field with its number, the entry that allows typing, and the field to type into. Payment cards
// use separate fields for stored and typed numbers. The other two types use one field, which
// changes from read-only to editable and loses its number.
test.each([
  ['CC', 'CCFOID1', 'CC_1', ['storedNumber1', '************1111'], 'VI', 'FOIDCCNUMBER1'],
  ['FF', 'FFFOID1', 'FF_1', ['FOIDFFVALUE1', '2093551807'], 'NEW', 'FOIDFFVALUE1'],
  ['PP', 'PPFOID1', 'P1', ['FOIDPPVALUE1', 'NXR4L8K21'], 'NEW', 'FOIDPPVALUE1'],
])('a document of type %s comes from the profile or is typed', async (type, list, stored, number, other, typed) => {
  setFlightModel({ selected_air_mod: 'ETCKT' });
  await show('air');
  // CC is the initial type, so selecting NI first makes every row go through a real change of
  // type. NI has no list of stored documents: its number comes straight from foidList.
  enter('docType1', 'NI');
  expect([find('FOIDDOCNUM1')?.name, read('FOIDDOCNUM1')]).toEqual(['docNumber1', 'IMT72K904']);
  enter('docType1', type);
  expect([read(list), read(number[0]), find(number[0])?.readOnly]).toEqual([stored, number[1], true]);
  // VI is a card type from listCC, not a stored card. Selecting it means that another card will be
  // typed in, as NEW does for the other types.
  enter(list, other);
  expect([read(typed), find(typed)?.readOnly, !!find('FOIDIsOtherCC')]).toEqual(['', false, type === 'CC']);
});

test('fills in the number of a frequent-flyer programme that has no code', async () => {
  // The null entry must be skipped, and without a code the programme can't be found by a value
  // such as FF_1.
  const frequentFlyer = [null, { airLineCode: 'KL', name: 'Flying Blue', value: '2093551807' }];
  setFlightModel({ selected_air_mod: 'ETCKT', frequentFlyer });
  await show('air');
  enter('docType1', 'FF');
  expect(read('FOIDFFVALUE1')).toBe('2093551807');
});

test('a passport that is missing from the profile can be typed into the passport field', async () => {
  // passportUsed still names P1, which now matches no entry. The card then leaves out the list
  // PPFOID1 but keeps the field for passport numbers, instead of using the general one,
  // FOIDDOCNUM1.
  setFlightModel({ selected_air_mod: 'ETCKT', passports: [] });
  await show('air');
  enter('docType1', 'PP');
  expect([read('FOIDPPVALUE1'), find('PPFOID1'), find('FOIDDOCNUM1')]).toEqual(['', null, null]);
});

test('each bound keeps its own document when the page is rendered again', async () => {
  // The model suggests the stored card CC_1, but the documents already in checkOutData take
  // precedence.
  setFlightModel({ selected_air_mod: 'ETCKT', selected_air_mod_2: 'ETCKT', selected_air_document: 'CC_1' });
  // With isOtherCC, detail holds a card type and not the ID of a stored card. CCFOID1 therefore
  // shows AX, and the number goes into the field for typing.
  checkOutData.document = { type: 'CC', number: '378282246310005', detail: 'AX', isOtherCC: true };
  checkOutData.document2 = { type: 'PP', number: 'C7F20PK93', detail: 'NEW' };
  await show('air');
  const values = ['CCFOID1', 'FOIDCCNUMBER1', 'docType2', 'PPFOID2', 'FOIDPPVALUE2'].map(read);
  expect(values).toEqual(['AX', '378282246310005', 'PP', 'NEW', 'C7F20PK93']);
  expect([find('airMODSelect1')?.disabled, find('airMODSelect2')?.disabled]).toEqual([true, true]);
  // A new type discards the whole second document, so the passport number can't be carried over to
  // an identity card. The document of the first bound must not change.
  enter('docType2', 'NI');
  expect([checkOutData.document.detail, checkOutData.document2]).toEqual(['AX', undefined]);
});

/**
 * The name defaults to the code. Because the extra properties are spread last, a caller can still
 * set it to null, as the payment card CC_1 does.
 */
const createRailDocument = (
  docCode: string,
  docNumber: string | null,
  more: Partial<RailDocument> = {},
): RailDocument => ({
  docCode,
  docId: null,
  docName: docCode,
  docNumber,
  ...more,
});

/**
 * Builds an SNCF journey for one adult. RTKLMODValueList mixes e-mail addresses and phone numbers,
 * and selecting an entry that starts with DELIV_ opens a field in which the traveller types a new
 * one.
 */
function setTrainModel(changes: Partial<TripFinishModel>): void {
  dataModel = {
    tripType: { ...tripType, isRail: true },
    rail_mod: ['RTKL', 'RTIC', 'RPIC'].map((code) => ({ code, name: code })),
    railProvider: 'SNCF',
    travellerList: [{ code: 'ADT', first_name: 'Anna', last_name: 'Whitfield', dob: 'Sun Mar 04 00:00:00 GMT 1979' }],
    RTKLMODValueList: [
      createRailDocument('E1', 'anna@nordhaven.example'),
      createRailDocument('E2', null),
      createRailDocument('DELIV_E1', null),
      createRailDocument('M1', '0044205550141'),
    ],
    SNCFRTKLFoidList: [
      createRailDocument('EM', null, { docId: 'E1' }),
      createRailDocument('MP', null, { docId: 'M1' }),
    ],
    SNCFRTICFoidList: [createRailDocument('00', null), createRailDocument('CC', null), createRailDocument('FF', null)],
    RTICMODValueList: [
      createRailDocument('CC_1', '************1111', { docName: null, readOnly: true }),
      createRailDocument('CC_2', null),
    ],
    ...changes,
  };
}

test('preserves the date of birth and the e-mail address entered for a ticketless train journey', async () => {
  setTrainModel({ selected_rail_mod: 'RTKL' });
  await show('rail');
  // The date of birth is split into parts without leading zeros, so "Mar 04" becomes month 3 and
  // day 4.
  expect(['RTKLday', 'RTKLmonth', 'RTKLyear', 'Mobile', 'MobileMobile'].map(read)).toEqual([
    ...['4', '3', '1979'],
    ...['M1', '0044205550141'],
  ]);
  // Mobile starts with the stored number M1, but Email starts without a choice even though E1 has
  // an address. The field for the address is then missing.
  expect([read('Email'), find('EmailEmail')]).toEqual(['', null]);
  // 31 February is chosen on purpose: the parts must survive another rendering even if they don't
  // form a valid date.
  enter('RTKLday', '31');
  enter('RTKLmonth', '2');
  enter('Email', 'DELIV_E1');
  enter('EmailEmail', 'me@home.example');
  await show('rail');
  const values = ['RTKLday', 'RTKLmonth', 'RTKLyear', 'Email', 'EmailEmail'].map(read);
  expect(values).toEqual(['31', '2', '1979', 'DELIV_E1', 'me@home.example']);
  // The month in this value is one lower than the selected one: month 2 is written as 01, which
  // gives 1979, 01, 31.
  expect(read('RTKLdob')).toBe('19790131');
  // The check returns -1 for valid input. A failure gives 0 or more, so 0 must not be read as
  // success.
  expect(jQuery('#RTKLdob').validate([])).toBe(0);
  expect(screen.read('.tooltip-error')).toEqual(['Please check your input (350011)']);
});

test('requires the date of birth if the booking site does not provide it', async () => {
  // A date that can't be parsed counts as missing: the three parts stay empty, and the check
  // fails.
  setTrainModel({
    selected_rail_mod: 'RTKL',
    travellerList: [{ code: 'ADT', first_name: '', last_name: '', dob: '?' }],
  });
  await show('rail');
  expect(['RTKLday', 'RTKLmonth', 'RTKLyear'].map(read)).toEqual(['', '', '']);
  expect(jQuery('#RTKLdob').validate([])).toBe(0);
});

test('the Swedish railway requires an e-mail address with a phone number, or a mobile number', async () => {
  const documents = [
    createRailDocument('EM', 'anna@nordhaven.example', {
      associatedDocuments: [{ docCode: 'PH', docNumber: '46706100000' }],
    }),
    createRailDocument('MP', '46706100001'),
  ];
  const [address] = documents;
  const offer = { selected_rail_mod: 'RTKL', railProvider: 'SJ', read_only_FOID: true };
  // Only the e-mail address is marked as read-only here, so the list shrinks from two entries to
  // one.
  setTrainModel({ ...offer, RTKLFoidList: [{ ...address, readOnly: true }, documents[1]] });
  await show('rail');
  expect(listOptions('RTKLdoc')).toHaveLength(1);
  // The site allows only read-only documents, but marks none of them as read-only. All of them are then offered.
  setTrainModel({ ...offer, RTKLFoidList: documents });
  await show('rail');
  // The phone number comes from the document associated with the selected e-mail address, not from
  // the separate MP entry, which ends in 1.
  expect(['RTKLdoc', 'RTKLDocRef', 'confirmationDoc', 'RTKLPhoneNumber'].map(read)).toEqual([
    ...['EM', 'anna@nordhaven.example'],
    ...['PH', '46706100000'],
  ]);
  // A single leading 0 carries no country code, so this number has to be refused, also after
  // another rendering.
  enter('RTKLPhoneNumber', '0706100000');
  await show('rail');
  expect(jQuery('#RTKLPhoneNumber').validate([])).toBe(1);
  expect(screen.read('.tooltip-error')).toEqual([label.validPhoneFormat]);
  // MP has no associated document, so the field with the invalid phone number must disappear along
  // with the e-mail address.
  enter('RTKLdoc', 'MP');
  expect([read('RTKLDocRef'), find('RTKLPhoneNumber')]).toEqual(['46706100001', null]);
});

// SNCF expects the international prefix as 00, so +44 becomes 0044. SJ expects the country code
// alone, so both +46 and 0046 become 46. Spaces are removed in either case.
test.each([
  ['SNCF', 'MobileMobile', '+44 7700 900123', '00447700900123'],
  ['SJ', 'RTKLPhoneNumber', '+46 706 10 00 00', '46706100000'],
  ['SJ', 'RTKLPhoneNumber', '0046706100000', '46706100000'],
])('for %s, the field %s converts the phone number %s to %s', async (railProvider, id, typed, written) => {
  const RTKLMODValueList = [createRailDocument('DELIV_M1', null)];
  setTrainModel({
    selected_rail_mod: 'RTKL',
    railProvider,
    RTKLMODValueList,
    RTKLFoidList: [createRailDocument('EM', null)],
  });
  await show('rail');
  // The SNCF field appears only after the entry for a new number is selected. The SJ field belongs
  // to the e-mail entry, the only one in RTKLFoidList.
  if (railProvider === 'SNCF') enter('Mobile', 'DELIV_M1');
  enter(id, typed);
  expect([read(id), jQuery(`#${id}`).validate([])]).toEqual([written, -1]);
});

test('a payment card can identify the traveller at a ticket machine', async () => {
  setTrainModel({
    selected_rail_mod: 'RTIC',
    default_delivery_document: 'CC',
    default_delivery_document_read_only: true,
  });
  await show('rail');
  expect([read('FormIdentifier'), find('FormIdentifier')?.disabled, read('Identification Name')]).toEqual([
    'CC',
    true,
    '',
  ]);
  // CC_1 has no name, so it is listed under a numbered one. CC_2 has no number and is left out.
  expect(listOptions('Identification Name')).toEqual(['-- Please Select --', 'Credit card 1', 'Add a new Card']);
  const reference = 'CCIdentification Document Reference';
  enter('Identification Name', 'CC_1');
  // A stored card shows its masked number as read-only and doesn't ask for an expiry date.
  expect([read(reference), find(reference)?.readOnly, find('CCyear')]).toEqual(['************1111', true, null]);
  // This is the value of the entry for a new card, which makes the reference editable and adds the
  // expiry date.
  enter('Identification Name', 'a');
  enter(reference, '4111');
  enter('CCmonth', '11');
  await show('rail');
  // The year wasn't entered and defaults to the current one. Reading it from the clock keeps the
  // test valid in later years.
  const today = new Date();
  expect([read(reference), read('CCmonth'), read('CCyear')]).toEqual(['4111', '11', String(today.getFullYear())]);
  expect(find('CCday')).toBeNull();
});

// Without a card, there is no list, and the reference field appears at once. With cards, the list
// offers the SNCF card and an entry for a new one, but not the card with the code TH. The
// reference field then has to wait for a selection.
test.each([
  ['without one', [], [], 'Identification document reference'],
  [
    'with one',
    [createRailDocument('SNCF', '2909'), createRailDocument('TH', '3')],
    ['-- Please Select --', 'Grand Voyageur Card', 'Add a new SNCF Frequent Traveller card'],
    '',
  ],
])('shows the fields of the frequent-traveller card for a traveller %s', async (_case, FFNList, names, title) => {
  setTrainModel({ selected_rail_mod: 'RTIC', FFNList });
  await show('rail');
  expect([read('FormIdentifier'), screen.read('.fieldRow').length]).toEqual(['00', 2]);
  enter('FormIdentifier', 'FF');
  expect(listOptions('Identification Name')).toEqual(names);
  expect(find('FFIdentification Document Reference')?.labels?.[0].textContent ?? '').toBe(title);
  if (names.length > 0) enter('Identification Name', 'SNCF');
  expect([read('FFIdentification Document Reference'), !!find('FFday')]).toEqual([
    names.length > 0 ? '2909' : '',
    true,
  ]);
});

// The card expired in December 2019. If it is read-only, the year stays visible, locked and
// accepted. Otherwise the past year is left empty, so the check fails until the traveller selects
// another one, while month 12 is kept.
test.each([
  [true, '2019', -1],
  [false, '', 0],
])('an expired frequent-traveller card needs a new date unless read-only (%s)', async (readOnly, year, problem) => {
  const card = createRailDocument('SNCF', '2909', { readOnly, expiryDate: 'Tue Dec 31 00:00:00 GMT 2019' });
  setTrainModel({ selected_rail_mod: 'RTIC', FFNList: [card] });
  await show('rail');
  enter('FormIdentifier', 'FF');
  enter('Identification Name', 'SNCF');
  expect([read('FFmonth'), read('FFyear'), find('FFyear')?.disabled]).toEqual(['12', year, readOnly]);
  expect(jQuery('#FFyear').validate([])).toBe(problem);
});
