/*
 * Tests the payment step for hotels at the end of a booking, from the choice of an option to the
 * data stored for checkout. renderCard builds a new model with one list of options per hotel and
 * renders the card, while renderAgain replaces the page but keeps the same model and checkOutData.
 * The tests then enter values, apply a hotel's form or reopen it with its .def element, and read
 * the arrows, model.enableRight and checkOutData.hotelListMOP. Form ids end with the index of the
 * hotel, so #CC_NUMBER1 belongs to the second one.
 */
import { beforeEach, expect, test } from 'vitest';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { PaymentField, PaymentOption } from '#kormex/records/booking/HotelGuaranteeOffer';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();
const { enter } = screen;

/**
 * By default a field is mandatory, editable and displayed, and its description is the code in
 * lower case, so a label such as cc_exp shows where the text came from.
 */
const field = (code: string, changes: Partial<PaymentField> = {}): PaymentField => ({
  code,
  description: code.toLowerCase(),
  mandatory: 'Y',
  readOnly: 'N',
  dispFinishing: 'Y',
  ...changes,
});
/**
 * The two types share CC_NUMBER but differ in the rest, which lets the tests see what survives a
 * change of type. CC_EXP turns into two inputs, CCExpMonth and CCExpYear, and CC_COMPANY gets
 * none.
 */
const types = [
  {
    code: 'VI',
    description: 'Visa',
    mopFields: [field('CC_NUMBER'), field('CC_EXP'), field('CC_DIGIT_CODE'), field('CC_COMPANY')],
  },
  { code: 'DC', description: 'Diners', mopFields: [field('CC_NUMBER'), field('CITY_NAME', { mandatory: 'N' })] },
];
/**
 * The angle brackets would vanish from the displayed text if the name were inserted as markup.
 */
const company: PaymentOption = { code: 'CC_1', name: 'Company <card>', type: 'CC' };
const other: PaymentOption = { code: 'GUAR_HOTEL_1', name: 'Other card', type: 'GUAR' };
const configured: PaymentOption = { code: 'CONFIGURED_FOP', name: 'Arranged', type: 'CONF' };

let model: TripFinishModel;
let checkOutData: CheckOutData;
beforeEach(() => {
  checkOutData = { frequentFlyerData: [], arrayToSave: {} };
});

/**
 * Each argument after the changes holds the payment options of one hotel. The changes are spread
 * last, so they can replace the default mopDetails. The provider id is a number in one list and a
 * string in the other, and the card has to match them all the same.
 */
async function renderCard(changes: Partial<TripFinishModel>, ...hotels: PaymentOption[][]): Promise<void> {
  const tripType = { isAir: false, isLowCost: false, isRail: false, isHotel: true };
  const hotelsMopList = hotels.map((paymentOptions) => ({ providerId: 7, paymentOptions }));
  model = { tripType, hotelsMopList, mopDetails: [{ providerId: '7', hotelMopDetails: types }], ...changes };
  // The first hotel has no location, so its city has to appear as an empty text instead of causing
  // an error.
  const HOTEL = hotels.map((_hotel, index) => ({
    HOTEL: { NAME: `Hotel ${index}` },
    B_LOCATION: index ? { CITY_NAME: 'Leeds' } : null,
  }));
  const booked = { CONFIRMATION_NUMBER: '1', HOTEL: { NAME: 'Booked' }, B_LOCATION: { CITY_NAME: 'Leeds' } };
  const deleted = { ...booked, CONFIRMATION_NUMBER: undefined, DELETED_ELEMENT: true };
  // The booked and the deleted hotel come before the new ones. The card has to skip both, or the
  // payment options, which are matched by position, would go to the wrong hotels.
  screen.wrapper.getSummaryData = () => ({ json: { HOTEL: [booked, deleted, ...HOTEL] } }) as never;
  await renderAgain();
}
async function renderAgain(): Promise<void> {
  // Both arrows start out disabled, so an enabled arrow proves that the card has changed it.
  const arrow = (id: string): string => `<div id="${id}"><button class="disabled"></button></div>`;
  document.body.innerHTML = arrow('leftArrow') + arrow('rightArrow');
  await screen.showCard('modules.kormex.templates.cards.tripfinish.HotelMOPCard', {
    type: 'hotel',
    dataModel: model,
    label: texts.tripFinish.label,
    checkOutData,
    config: { cardTitle: 'Method of payment', cardCollapsed: false },
    flowElements: [{ elementName: 'air' }, { elementName: 'hotel' }, { elementName: 'others' }],
  });
}

/**
 * The apply button is found as the element directly after the form of the hotel.
 */
const apply = (hotel: number): void => screen.tap(`#hotelFormCCAndBillingAddr${hotel} + button`);
const isInert = (id: string): boolean => !!document.querySelector(`#${id} .disabled`);
const listFields = (hotel: number): string[] =>
  [...document.querySelectorAll<HTMLInputElement>(`#hotelFormCCAndBillingAddr${hotel} :is(input, select)`)].map(
    ({ name }) => name,
  );

test('the wizard continues only while the payment of every hotel is applied', async () => {
  // The preselected code CC_1 wins for the first hotel although it is second in the list. The
  // second hotel does not offer it and falls back to its own option, and the third, with a
  // configured option, counts as applied from the start.
  await renderCard({ selected_hotel_mop: 'CC_1' }, [other, company], [other], [configured]);
  expect(screen.read('.hotelName')).toEqual(['Hotel 0', 'Hotel 1', 'Hotel 2']);
  expect(screen.read('.cityName')).toEqual(['', 'Leeds', 'Leeds']);
  expect(screen.read('.defSelectedCard')).toEqual(['Arranged']);
  expect(screen.read('select[name=hotelMOPSelect] option:checked')).toEqual(['Company <card>', 'Other card']);
  apply(0);
  // The second hotel is still open, so applying the first one is not enough to continue.
  expect([isInert('rightArrow'), model.enableRight]).toEqual([true, false]);
  enter('#otherCCSelect1', 'DC');
  apply(1);
  // Only the empty card number is reported, because CITY_NAME is optional for this card type.
  expect(screen.read('.tooltip-error')).toEqual(['This field is mandatory. (350004)']);
  enter('#CC_NUMBER1', '30569309025904');
  apply(1);
  expect([isInert('leftArrow'), isInert('rightArrow'), model.enableRight]).toEqual([false, false, true]);
  // Reopening one applied form blocks the wizard in both directions until that form is applied
  // again.
  screen.tap('.def0');
  expect([isInert('leftArrow'), isInert('rightArrow')]).toEqual([true, true]);
  apply(0);
  expect([isInert('leftArrow'), isInert('rightArrow')]).toEqual([false, false]);
  // The entries follow the order of the hotels, and the configured one is present although its
  // form was never applied.
  expect(checkOutData.hotelListMOP).toMatchObject([
    { value: 'CC_1', type: 'CC', otherCC: {} },
    { value: 'GUAR_HOTEL_1', type: 'GUAR', otherCC: { CCType: 'DC', CCNumber: '30569309025904' } },
    { value: 'CONFIGURED_FOP', type: 'CONF', otherCC: {} },
  ]);
});

test('the fields depend on the type of the card, which is selected separately for each hotel', async () => {
  await renderCard({}, [other], [other]);
  const visa = ['otherCCSelect', 'CC_NUMBER', 'CCExpMonth', 'CCExpYear', 'CCSecurityCode'];
  expect([listFields(0), listFields(1)]).toEqual([visa, visa]);
  enter('#CC_NUMBER0', '4111111111111111');
  enter('#otherCCSelect0', 'DC');
  // Only the first hotel changes its fields. The number typed for the old type is kept, since the
  // new type has the same field without a preset value.
  expect([listFields(0), listFields(1)]).toEqual([['otherCCSelect', 'CC_NUMBER', 'CITY_NAME'], visa]);
  expect(jQuery('#CC_NUMBER0').val()).toBe('4111111111111111');
  enter('#CITY_NAME0', 'Leeds');
  apply(0);
  screen.tap('.def0');
  expect(jQuery('#hotelFormCCAndBillingAddr0').serializeObject()).toEqual({
    otherCCSelect: 'DC',
    CC_NUMBER: '4111111111111111',
    CITY_NAME: 'Leeds',
  });
  enter('#CITY_NAME0', '');
  apply(0);
  // An optional field that was emptied must not leave an empty entry in the stored data.
  expect(checkOutData.hotelListMOP?.[0].otherCC).toEqual({ CCType: 'DC', CCNumber: '4111111111111111' });
});

test('distinguishes two options with the same code, and offers no other card if the hotel accepts none', async () => {
  // Without card types in mopDetails, the option for another card has nothing to choose from and
  // is left out.
  await renderCard({ mopDetails: [] }, [company, { ...company, name: 'Deposit', type: 'DEP' }, other]);
  expect(screen.read('#hotelMOPSelect0 option')).toEqual(['Company <card>', 'Deposit']);
  // The value of an option is its position in the list, because the code CC_1 occurs twice and
  // could not tell the two apart.
  enter('#hotelMOPSelect0', '1');
  apply(0);
  expect(screen.read('.defSelectedCard')).toEqual(['Deposit']);
  expect(checkOutData.hotelListMOP).toMatchObject([{ value: 'CC_1', type: 'DEP' }]);
  screen.tap('.def0');
  expect(screen.read('#hotelMOPSelect0 option:checked')).toEqual(['Deposit']);
});

test('preserves the payment when the form is rendered again, before and after it has been applied', async () => {
  // The company card has a preset number, which must not replace the one typed for the other card
  // when the form is rendered again.
  const number = field('CC_NUMBER', { value: '4111' });
  await renderCard({}, [{ ...company, mopFields: [number] }, other]);
  enter('#hotelMOPSelect0', '1');
  enter('#CC_NUMBER0', '30569309025904');
  enter('#otherCCSelect0', 'DC');
  await renderAgain();
  expect(screen.read('#hotelMOPSelect0 option:checked')).toEqual(['Other card']);
  expect(jQuery('#CC_NUMBER0').val()).toBe('30569309025904');
  enter('#otherCCSelect0', 'DC');
  apply(0);
  await renderAgain();
  // The applied state also survives, so the wizard may still continue without another tap on the
  // button.
  expect([screen.read('.defSelectedCard'), model.enableRight]).toEqual([['Other card'], true]);
  screen.tap('.def0');
  expect([jQuery('#otherCCSelect0').val(), jQuery('#CC_NUMBER0').val()]).toEqual(['DC', '30569309025904']);
});

test('shows the fields that the booking site asks for, with the labels of the card type if it is known', async () => {
  // The year is counted from today, so the expected expiry date does not slip into the past as
  // time goes by.
  const year = new Date().getFullYear() + 2;
  const mopFields = [
    field('CC_CONCEALED_ID'),
    field('CC_EXP', { value: `${year}09`, readOnly: 'Y' }),
    field('CC_NUMBER', { description: 'Number <1>', value: '4111', readOnly: 'Y' }),
    field('CC_DIGIT_CODE', { dispFinishing: 'N' }),
    field('POSTAL_CODE'),
  ];
  await renderCard(
    { readonly_hotel_mop: true },
    [{ ...company, mopFields }, other],
    [{ ...company, cc_type: 'VI', mopFields }],
  );
  // With readonly_hotel_mop, the first hotel no longer offers its second option.
  expect(screen.read('#hotelMOPSelect0 option')).toEqual(['Company <card>']);
  // The concealed id gets no label, and CC_DIGIT_CODE is dropped because its dispFinishing is N.
  expect(screen.read('#hotelFormCCAndBillingAddr0 label')).toEqual(['cc_exp*', 'Number <1>*', 'postal_code*']);
  // With the known type VI, the number takes its label from that type, and POSTAL_CODE disappears
  // because the type does not list it. The order is still that of the option's own fields, with
  // the expiry date first.
  expect(screen.read('#hotelFormCCAndBillingAddr1 label')).toEqual(['cc_exp*', 'cc_number*']);
  // A preset expiry date is the year followed by the month, so 203009 would select 09 and 2030.
  expect([jQuery('#CCExpMonth0').val(), jQuery('#CCExpYear0').val()]).toEqual(['09', String(year)]);
  // A select element has no read-only state, so it is disabled, while a text input is made
  // read-only.
  expect([jQuery('#CCExpMonth0').prop('disabled'), jQuery('#CC_NUMBER0').prop('readOnly')]).toEqual([true, true]);
});

test('after the form has been applied, shows what was entered in place of a preset value', async () => {
  const year = String(new Date().getFullYear() + 2);
  const preset = [field('CC_NUMBER', { value: '4111' }), field('CC_EXP', { value: `${year}09` })];
  const mopFields = [...preset, field('CITY_NAME', { value: 'Leeds', mandatory: 'N' })];
  // Both card types carry the same presets, so the second hotel gets them from its card type and
  // the first from its option.
  const cardTypes = ['VI', 'DC'].map((code) => ({ code, description: code, mopFields }));
  const mopDetails = [{ providerId: 7, hotelMopDetails: cardTypes }];
  await renderCard({ mopDetails }, [{ ...company, mopFields }], [other]);
  const getValues = (hotel: number): unknown[] =>
    ['CC_NUMBER', 'CCExpMonth', 'CITY_NAME'].map((name) => jQuery(`#${name}${hotel}`).val());
  for (const hotel of [0, 1]) {
    expect(getValues(hotel)).toEqual(['4111', '09', 'Leeds']);
    enter(`#CC_NUMBER${hotel}`, '5500');
    enter(`#CCExpMonth${hotel}`, '10');
    enter(`#CITY_NAME${hotel}`, '');
    apply(hotel);
    screen.tap(`.def${hotel}`);
    // The emptied city has to stay empty: an entered empty text counts as a value and must not
    // bring back Leeds.
    expect(getValues(hotel)).toEqual(['5500', '10', '']);
  }
  enter('#otherCCSelect1', 'DC');
  // Choosing another type starts from the presets of that type, so 5500 gives way to 4111 here.
  expect(getValues(1)).toEqual(['4111', '09', 'Leeds']);
});

test('a trip with a hotel can be given a name', async () => {
  const data = { config: { cardTitle: 'Trip' }, label: texts.tripFinish.label };
  await screen.showCard('modules.kormex.templates.cards.tripfinish.HotelTripNameCard', data);
  expect(document.querySelector<HTMLInputElement>('#hotelReasonID')?.placeholder).toBe('Trip Name');
});
