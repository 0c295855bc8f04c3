/*
 * Drives the checkout form as a traveller would and checks its steps, its error messages and the
 * record that it sends. A test opens the form with changes to a nearly complete model, enters
 * values, moves on with `next` and ends with `confirm`. The booking entry point is replaced before
 * confirming, so the record can be inspected instead of being sent. Longer scenarios share
 * fillEveryStep, then leave the form, return to it or change it, and compare the fields and the
 * record with what was there before.
 */
import { expect, test, vi } from 'vitest';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { createCheckoutHelpers, getVisibleStep, mandatory, nextYear, product, read } from './form';
import { createCustomField, createModel, summary } from './model';

/**
 * Called while the file loads, because it registers a hook that has to run before each test.
 */
const { screen, openForm, getRecord, next, confirm } = createCheckoutHelpers();
const { enter } = screen;

// Low-cost flights alone also lead to the step 'Air', and 'Others' is the last step even if the
// trip has no product at all.
test.each([
  [{ ...product, isAir: true, isHotel: true }, ['Air', 'Hotel', 'Others']],
  [{ ...product, isLowCost: true, isRail: true }, ['Air', 'Rail', 'Others']],
  [product, ['Others']],
])('the checkout form for a trip with %o has the steps %j', async (tripType, steps) => {
  await openForm({ tripType });
  const shown = [...document.querySelectorAll('.tripBreadCrums')].map((step) => step.getAttribute('aria-label'));
  expect(shown).toEqual(steps);
  // The lower-case label is also the name under which getVisibleStep finds the page of a step.
  expect(getVisibleStep()).toBe(steps[0].toLowerCase());
  // The form can be confirmed on its last step, which the first one is if there is no other.
  expect(jQuery('#confirmButton').is(':visible')).toBe(steps.length === 1);
});

test.each([
  ['already paid have no payment step', false, ['Others']],
  ['new in a booked trip have a payment step', true, ['Air', 'Others']],
])('low-cost flights that are %s', async (_case, isAsked, steps) => {
  // This flag belongs to the global controller and not to the model, so it is set before the form
  // opens and set back at the end for the tests that follow.
  kormex.appCtrl.isAirInitialElement = true;
  screen.controller.setSummaryToPnr(true);
  const plan = { WEB_FARE: [{}], BOOL_DISPLAY_WEBFARE_MOP: isAsked };
  await openForm({ tripType: { ...product, isLowCost: true } }, plan);
  const shown = [...document.querySelectorAll('.tripBreadCrums')].map((step) => step.getAttribute('aria-label'));
  expect(shown).toEqual(steps);
  kormex.appCtrl.isAirInitialElement = false;
});

test('missing values on the last step are reported below their fields, and nothing is sent', async () => {
  await openForm({
    tripType: product,
    customList: [createCustomField(3, 'Cost centre', 'FREE_TEXT', { mandatory: true })],
  });
  const book = vi.fn();
  screen.wrapper.bookingEntryPoint = book;
  confirm();
  // One message is for the approver and one for the mandatory custom field; both are filled in
  // below.
  expect(screen.read('.tooltip-error')).toEqual([mandatory, mandatory]);
  expect(book).not.toHaveBeenCalled();
  expect(getRecord().action).toBeUndefined();

  enter('#approverSelect', '1');
  // The spaces around the value are removed, while the markup characters inside it reach the
  // record unchanged as "A<b>1".
  enter('#customField_3', ' A<b>1 ');
  confirm();
  expect(screen.read('.tooltip-error')).toEqual([]);
  expect(book).toHaveBeenCalledExactlyOnceWith('checkout', getRecord());
  expect(getRecord()).toMatchObject({
    action: 'APPROVAL',
    approver: { user_id: 'U1', first_name: 'Marcus', last_name: 'Moreau', community_id: 'NORDMAIN' },
    CustomFields: [{ name: 'CUSTOM_FIELD_VALUE_3_1', code: 'A<b>1' }],
  });
});

test('an error message in a collapsed card expands the card', async () => {
  await openForm({ tripType: product });
  // With this field filled in, the approver is the only value missing, so the error must appear in
  // the card that is collapsed below.
  enter('#customField_3', 'B7');
  screen.tap('#formApprover');
  // The title has no id of its own to tap by, so it is looked up by its text and given one.
  const title = [...document.querySelectorAll('dt')].find((row) => row.textContent?.includes('Travel approver'));
  title?.setAttribute('id', 'approverTitle');
  screen.tap('#approverTitle');
  expect(jQuery('#formApprover').is(':visible')).toBe(false);
  confirm();
  expect(jQuery('.tooltip-error').is(':visible')).toBe(true);
  expect(read('#customField_3')).toBe('B7');
});

test('the booking site can require that a trip is booked without approval', async () => {
  // The model still has its approvers, with whom a confirmed trip gets the action 'APPROVAL'. This
  // code changes the action to 'BOOK', and its message is displayed with the code replaced by
  // 'xxx'.
  const infos = [{ code: '66102', localizedMessage: 'Booked at once' }];
  await openForm({ tripType: product, infos, customList: [] });
  const shown = screen.events.filter(({ name }) => name === 'warning.display');
  expect(shown).toEqual([{ name: 'warning.display', messages: [{ localizedMessage: 'Booked at once', code: 'xxx' }] }]);
  screen.wrapper.bookingEntryPoint = vi.fn();
  confirm();
  expect(getRecord().action).toBe('BOOK');
});

test.each([
  ['a site that requests all of them', { SITE_DISP_TRIP_PLAN_RULES: true }, 10],
  ['any other site', null, 4],
])('stores the fields of an approver that are needed for %s', async (_who, siteParameters, count) => {
  // These parameters are part of the form's model and are separate from those that the wrapper
  // returns from getSiteParameters.
  await openForm({ tripType: product, siteParameters });
  expect(screen.read('#approverSelect option')).toEqual(['Please select', 'Feld Marcus', 'Moreau Marcus']);
  enter('#approverSelect', '0');
  // The entry "Please select" disappears once an approver is selected, so the selection cannot be
  // undone.
  expect(screen.read('#approverSelect option')).toEqual(['Feld Marcus', 'Moreau Marcus']);
  // Ten is the number of fields that an approver has in the model, so nothing is left out there.
  // The other sites keep the user id, both names and the community.
  expect(Object.keys(getRecord().approver ?? {})).toHaveLength(count);
});

test('a missing name or trip reason adds no text such as "null" to the page', async () => {
  const [approver, other] = createModel().travel_approver ?? [];
  // Without a last name the option is the first name alone, and a mandatory field without a label
  // shows just its asterisk.
  const travel_approver = [{ ...approver, last_name: null }, other];
  const customList = [createCustomField(3, '', 'FREE_TEXT', { label: null, mandatory: true })];
  await openForm({ tripType: product, travel_approver, customList, trip: null });
  expect(screen.read('#approverSelect option')).toEqual(['Please select', 'Marcus', 'Moreau Marcus']);
  expect(screen.read('#tripReasonCard .fieldName')).toEqual([]);
  expect(screen.read('#formCustomFields label')).toEqual(['*']);
});

test.each([
  ['Riviera', []],
  [null, ['']],
])('a trip with the name %o has these fields for entering a name: %o', async (name, fields) => {
  const tripReason = { code: 'M', name: 'Meeting', detail: 'South gate', tripDetailDescription: name };
  await openForm({ tripType: product, trip: { tripReason } });
  // The list of values checks two things at once: an empty list means that there is no field, and
  // a list with one empty text means that there is a blank one.
  const typed = [...document.querySelectorAll<HTMLInputElement>('#tripName')].map(({ value }) => value);
  expect(typed).toEqual(fields);
});

// Without a maximum the choice ends at one bag, the maximum may be a text, and zero removes the
// options altogether. The first option is blank.
test.each([
  ['', ['', '0', '1']],
  [null, ['', '0', '1']],
  ['2', ['', '0', '1', '2']],
  [0, []],
])('with a maximum of %o, the numbers of bags for low-cost flights are %j', async (maxBags, bags) => {
  const webfareInfo = { slistBagProviders: 'EZY', defaultBagsNumber: 1, maxBags, prioBoardingSupported: false };
  await openForm({ tripType: { ...product, isLowCost: true }, webfareInfo });
  expect(screen.read('#numberOfBags option')).toEqual(bags);
});

/** Returns the id, the name and the state of every field on the page. */
const readPage = (): string[] =>
  [...document.querySelectorAll<HTMLInputElement>('input, select, textarea')].map(
    ({ id, name, value, checked }) => `${id} ${name}: ${value} ${checked ?? ''}`,
  );

/**
 * Walks from the air step to the last one and leaves the form ready to confirm. It needs a form
 * opened with all products and `summary`. The checks after each move make a rejected value fail at
 * its own step rather than later.
 */
async function fillEveryStep(): Promise<void> {
  enter('#airMOPSelect', 'AIR_1');
  enter('#CCNumber', '4111111111111111');
  enter('#CCExpMonth', '07');
  enter('#CCExpYear', nextYear);
  enter('#CCName', 'A Whitfield');
  enter('#addressName', 'Anna "A" Whitfield');
  for (const name of ['St1', 'Zip', 'City', 'Country']) enter(`#address${name}`, `typed ${name}`);
  enter('#webfareMOPSelect', 'AIR_1');
  enter('#wf_CCNumber', '5555555555554444');
  enter('#wf_CCExpYear', nextYear);
  enter('#wf_CCName', 'A Whitfield');
  enter('#CCSecurityCode', '737');
  for (const name of ['Name', 'St1', 'Zip', 'City', 'Country']) enter(`#wf_address${name}`, `web ${name}`);
  // The order matters: the document type is entered after the delivery it belongs to, and the id
  // of the number field contains the selected type, here PP.
  enter('#airMODSelect1', 'ETCKT');
  enter('#FF_Association1', 'AF|1|KL');
  enter('#docType1', 'PP');
  enter('#FOIDPPVALUE1', 'WHITF901');
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['rail', []]);
  enter('#railMOPSelect', 'INV');
  enter('#railMODSelect', 'RTIC');
  enter('#FormIdentifier', 'CC');
  // These ids contain spaces, so they need an attribute selector instead of "#".
  enter('[id="Identification Name"]', 'a');
  enter('[id="CCIdentification Document Reference"]', '4111111111111111');
  enter('#CCmonth', '5');
  enter('#CCyear', nextYear);
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['hotel', []]);
  enter('#hotelMOPSelect0', '1');
  enter('#otherCCSelect0', 'VI');
  enter('#CC_NUMBER0', '4111111111111111');
  // The first attempt stays on the hotel step although the card number is entered. The card has to
  // be collected with its own button before the form moves on.
  next();
  expect(getVisibleStep()).toBe('hotel');
  screen.tap('.hotelCardCollect button');
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['others', []]);
  enter('#tripName', 'Kick-off <b>');
  enter('#middleName', 'Jane');
  enter('#dobDay', '29');
  // Months of the birth date count from zero, so 1 is February, and 29 February exists in 1980.
  // The expiry month of the rail card above counts from one.
  enter('#dobMonth', '1');
  enter('#dobYear', '1980');
  enter('#gender', 'F');
  enter('#approverSelect', '1');
  // Quotes and angle brackets here and below reveal values that are damaged when the page is drawn
  // again.
  enter('#customField_3', 'B "7"');
  enter('#customField_2', 'S');
  enter('#customField_PROVIDER_3', '<78>');
  enter('#numberOfBags', '2');
  (document.querySelector('#speedyBoardingOptions input') as HTMLInputElement).checked = true;
}

const allProducts = { isAir: true, isLowCost: true, isRail: true, isHotel: true };

test.each([
  ['a selection', 'P-<1>'],
  ['the back button', ''],
])('after the look-up of a value has been left with %s, the form is as it was filled in', async (_way, chosen) => {
  await openForm({ tripType: allProducts }, summary);
  await fillEveryStep();
  const entered = readPage();
  // The object itself is kept, not a copy, so that the test can tell later whether the form still
  // uses the same record.
  const record = getRecord();
  screen.tap('#customField_11');
  expect(screen.opened).toEqual(['kormex/customField']);

  await screen.showPage('kormex/customField');
  if (chosen) {
    // Typing would otherwise call the real look-up; the event below delivers its answer instead.
    screen.wrapper.autoCompleteCustomFields = vi.fn();
    enter('#customFieldText', 'p');
    screen.wrapper.raiseEvent({ name: 'customFields.loaded', customFields: [{ code: chosen }] });
    screen.tap('.customFieldValue');
  }
  await screen.showPage('kormex/tripFinish');
  // Field 11 is the only one that may differ. After the back button `chosen` is empty, so the
  // replacement changes nothing and the whole page must match.
  expect(readPage()).toEqual(
    entered.map((text) => text.replace('customField_11 11: ', `customField_11 11: ${chosen}`)),
  );
  expect(getRecord()).toBe(record);
  expect(getVisibleStep()).toBe('others');
});

test('after a return from the prices, the form is as it was confirmed, and confirming it again sends the same data', async () => {
  await openForm({ tripType: allProducts }, summary);
  await fillEveryStep();
  const entered = readPage();
  const requests: unknown[] = [];
  // The record is copied at the moment of the call, because the form goes on using the same
  // object. Stored references would be equal to each other even if the second request differed.
  screen.wrapper.bookingEntryPoint = (...[, input]) => void requests.push(vanto.utils.Json.copy(input));
  confirm();
  await screen.showPage('kormex/tripFinish');
  expect(readPage()).toEqual(entered);
  confirm();
  // This also requires exactly two requests.
  expect(requests).toEqual([requests[0], requests[0]]);
  // The entered month 5 is padded to "05", and the expiry date ends at 23:59 on a day that the
  // pattern leaves open.
  expect(requests[0]).toMatchObject({
    document: { type: 'PP', number: 'WHITF901', detail: null },
    railDocID: 'NEW',
    railDocExpDate: expect.stringMatching(/^\d{4}05\d\d2359$/),
  });
});

test.each([
  ['a driving licence', true, { type: 'DL', number: 'WHITF901', detail: null }],
  ['no document', false, { type: '', number: null, detail: null }],
])("custom fields of the company don't change the identity document: %s", async (_case, FOID_enabled, document) => {
  // The custom field has the number 1, as the fields of the identity document do in their ids. Its
  // value 4711 must not end up in the document.
  const customList = [createCustomField(1, 'PIN', 'FREE_TEXT')];
  await openForm({ tripType: { ...product, isAir: true }, FOID_enabled, customList, travel_approver: [] });
  screen.wrapper.bookingEntryPoint = vi.fn();
  enter('#airMOPSelect', 'CC_1');
  enter('#airMODSelect1', 'ETCKT');
  if (FOID_enabled) {
    enter('#docType1', 'DL');
    enter('#FOIDDOCNUM1', 'WHITF901');
  }
  next();
  enter('#customField_1', '4711');
  confirm();
  expect(getRecord().document).toEqual(document);
});

test.each([
  [false, ['others', 'others'], { useTravelPass: false, travelPassSelected: '' }],
  [true, ['air', 'others'], { useTravelPass: true, travelPassSelected: 'P1' }],
])('a travel pass is used if switched on, which is required if nothing else pays: %s', async (isAlone, steps, sent) => {
  // There is a single pass, so switching it on is enough to select P1.
  const pass = { listTPCCard: [{ id: 'P1', type: 'PTP', number: '7' } as const], listMEPCard: [] };
  const rules = { useTpcByDefault: true, useMEPByDefault: false, readOnlyTPC: false, maskModMop: isAlone };
  const trip = { tripType: { ...product, isAir: true }, customList: [], travel_approver: [], FOID_enabled: false };
  await openForm({ ...trip, specialProgram: { ...pass, ...rules } });
  screen.wrapper.bookingEntryPoint = vi.fn();
  // If other payments are allowed, the form moves on with a card and the pass stays off, although
  // `useTpcByDefault` is set.
  if (!isAlone) {
    enter('#airMOPSelect', 'CC_1');
    enter('#airMODSelect1', 'ACC');
  }
  next();
  // The step is noted before the pass is switched on. Where no switching is needed, the same step
  // is read twice, hence 'others' and 'others'.
  const reached = [getVisibleStep()];
  if (isAlone) {
    screen.tap('.travelPass .onoffswitch');
    next();
  }
  expect([...reached, getVisibleStep()]).toEqual(steps);
  confirm();
  expect(getRecord()).toMatchObject(sent);
});

test('one of several travel passes has to be selected if nothing else can pay', async () => {
  // With two passes none is selected in advance, so the first attempt to move on reports the
  // selection as missing.
  const passes = ['P1', 'P2'].map((id) => ({ id, type: 'TPC', number: `70${id}` }) as const);
  const rules = { useTpcByDefault: false, useMEPByDefault: false, readOnlyTPC: false, maskModMop: true };
  const trip = { tripType: { ...product, isAir: true }, customList: [], travel_approver: [] };
  await openForm({ ...trip, specialProgram: { ...rules, listTPCCard: passes } });
  screen.wrapper.bookingEntryPoint = vi.fn();
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['air', [mandatory]]);
  enter('#travelPassSelect', 'P2');
  next();
  confirm();
  expect(getRecord()).toMatchObject({ useTravelPass: true, travelPassSelected: 'P2' });
});

test('selecting another delivery after a rejected booking removes all data of the previous delivery', async () => {
  await openForm({ tripType: allProducts }, summary);
  await fillEveryStep();
  screen.wrapper.bookingEntryPoint = vi.fn();
  confirm();
  // Makes sure that there is data to remove; otherwise the checks at the end would prove nothing.
  expect(getRecord()).toMatchObject({ railDocNumber: '4111111111111111', document: { number: 'WHITF901' } });
  screen.wrapper.raiseEvent('tripFinish.clearData');
  // The form is on its last step, so three taps lead back to the air step; the loop values name
  // the step that each tap reaches.
  for (const _step of ['hotel', 'rail', 'air']) screen.tap('#leftArrow button');
  enter('#airMODSelect1', 'ACC');
  next();
  enter('#railMODSelect', 'RPIC');
  next();
  next();
  confirm();
  expect(getRecord()).toMatchObject({ airMOD: 'ACC', document: null, railMOD: 'RPIC' });
  // The keys themselves have to be gone. toMatchObject ignores additional keys and would not
  // notice leftovers.
  expect(Object.keys(getRecord()).filter((key) => key.startsWith('railDoc'))).toEqual([]);
});

test('the request contains the selected values and the additional data that the booking needs', async () => {
  // The deleted hotel is not counted, which gives a `hotelCount` of 1.
  const HOTEL = [{ DELETED_ELEMENT: true }, {}] as SummaryJson['HOTEL'];
  const offer = {
    tripType: { ...product, isAir: true, isLowCost: true },
    TLATicketless: true,
    travel_approver: [],
    customList: [],
    sFrequentFlyerAssociationList: ['AF|1|AF'],
    apis_Information: [{ providerInfo: 'FR' }, { documentType: 'PP', providerInfo: 'U2' }],
    travellerList: [{ code: 'ADT', first_name: 'A', last_name: 'B', dob: 'Mon Mar 05 00:00:00 GMT 1979' }],
  };
  const model = await openForm(offer, { HOTEL });
  const book = vi.fn();
  screen.wrapper.bookingEntryPoint = book;
  // The index is the position of the flight. The record's list is appended to that of the offer,
  // which gives 'AF|1|AF', null and 'AF|1|KL'.
  getRecord().frequentFlyerAssociationList = [null, 'AF|1|KL'];
  enter('#airMODSelect1', 'ETCKT');
  next();
  expect(screen.read('.tooltip-error')).toEqual([mandatory, mandatory, mandatory]);
  enter('#airMOPSelect', 'CC_1');
  // This delivery needs no identity document, so `document` is null in the request.
  enter('#airMODSelect1', 'ACC');
  enter('#CCSecurityCode', '737');
  next();
  enter('#tripName', 'Kick-off');
  confirm();
  expect(book).toHaveBeenCalledExactlyOnceWith('bookingdetails', expect.anything());
  // Confirming changes the model that the test passed in: the trip then counts as low-cost only,
  // which the request repeats in `tripType`.
  expect(model.tripType.isAir).toBe(false);
  // The traveller without a document type is left out of `webfareInput`, and the birth date of 5
  // March 1979 becomes "197903050000".
  expect(getRecord()).toMatchObject({
    ...{ action: 'BOOK', isLowCost: true, isTLATicketless: true, mixedTpcAndAir: 2, document: null, railMod: {} },
    tripType: { ...product, isLowCost: true },
    frequentFlyerData: [{ airLineCode: 'AF', value: '1234567', code: '1' }],
    sFrequentFlyerAssociationList: ['AF|1|AF', null, 'AF|1|KL'],
    airLineCodeList: ['AF', 'KL'],
    hotelCount: 1,
    webfareInput: [{ documentType: 'PP', providerInfo: 'U2', dob: '197903050000' }],
    tripName: 'Kick-off',
  });

  // After a return to the form, the traveller can still change both payments.
  await screen.showPage('kormex/tripFinish');
  screen.tap('#leftArrow button');
  expect([read('#airMOPSelect'), read('#webfareMOPSelect')]).toEqual(['CC_1', 'CC_1']);
  // This payment asks for card data that has not been entered, so the form has to stay on the air
  // step.
  enter('#airMOPSelect', 'AIR_1');
  next();
  expect(getVisibleStep()).toBe('air');
});

test.each([
  ['29', '1', '2023', ' Invalid birth date'],
  ['29', '', '2024', mandatory],
  ['29', '1', '2024', null],
])('a birth date with the day %s, month index %s and year %s has the error %o', async (day, month, year, message) => {
  await openForm({ tripType: product, customList: [], travel_approver: [] }, summary);
  const book = vi.fn();
  screen.wrapper.bookingEntryPoint = book;
  // The date is written straight into the record, so the check on confirming is tested apart from
  // the input fields.
  Object.assign(getRecord().tsaData?.dateInfo ?? {}, { day, month, year });
  enter('#gender', 'F');
  confirm();
  // Confirming twice shows that the message is not added a second time, and that a valid date
  // leads to a booking each time.
  confirm();
  expect([...document.querySelectorAll('#invalidDateError')].map((tip) => tip.textContent)).toEqual(
    message ? [message] : [],
  );
  expect(book).toHaveBeenCalledTimes(message ? 0 : 2);
});
