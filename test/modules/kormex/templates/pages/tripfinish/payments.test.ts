/*
 * Drives the checkout form as a traveller would and checks when its payment steps let the
 * traveller continue. A test opens the form with a trip type and changes to the model, enters
 * values by field id and taps next. The visible step and the texts of the error tooltips then tell
 * whether the input was accepted, and the record shows what would be sent. The helpers work on one
 * shared screen, so `openForm` has to come before any reading or entering in a test.
 */
import { expect, test, vi } from 'vitest';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { createCheckoutHelpers, getVisibleStep, mandatory, nextYear, product, read } from './form';
import { createModel, summary } from './model';

const { screen, openForm, getRecord, next } = createCheckoutHelpers();
const { enter } = screen;

test("a newly entered card needs a number even if its billing address is stored, and isn't sent if it isn't used", async () => {
  const TRAVELLER_INFORMATION = [
    {
      LIST_ADDRESS_INFORMATION: [
        { ADDRESS_ID: 'USER_1', TYPE: 'Z', FIRST_ADDRESS_LINE: '1 Elm', CITY: 'York', COUNTRY: 'GB' },
      ],
    },
  ];
  await openForm(
    {
      tripType: { ...product, isLowCost: true },
      webfareCC: [{ code: 'CC_2', name: 'Second' }],
      // The booking site sends this code with a space at the end.
      webFareListCC: [{ code: 'VI ', description: 'Visa', cvv_supported: true }],
    },
    { TRAVELLER_INFORMATION },
  );
  // `AIR_1` opens the fields for a new card, while `CC_2` further down is the card listed in
  // `webfareCC`.
  enter('#webfareMOPSelect', 'AIR_1');
  enter('#wf_CCName', 'A Whitfield ');
  enter('#CCSecurityCode', '737');
  enter('#wf_CCExpYear', nextYear);
  next();
  // There is exactly one error, for the number. The stored address `USER_1` fills the billing
  // fields, so they raise none.
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['air', [mandatory]]);
  enter('#wf_CCNumber', '4111111111111111');
  next();
  expect(getVisibleStep()).toBe('others');
  // The name loses the space that was typed at its end, but the card type keeps its own, because
  // the record has to return the code just as the booking site sent it.
  expect(getRecord().otherCreditCardWeb).toMatchObject({
    ...{ CCType: 'VI ', CCNumber: '4111111111111111', CCName: 'A Whitfield', CCSecurityCode: '737' },
    ...{ addressType: 'USER_1', addressSt1: '1 Elm', addressCity: 'York' },
  });
  screen.tap('#leftArrow button');
  enter('#webfareMOPSelect', 'CC_2');
  next();
  // The whole record is searched as text, so the number or security code of the abandoned card is
  // found wherever it might remain.
  expect(JSON.stringify(vanto.utils.Json.copy(getRecord()))).not.toMatch(/4111|737/);
});

test('a card that has expired is rejected on the step where it is entered', async () => {
  // Month 6 is July, so today is 20 July 2031. Only `Date` is faked, which leaves timers running
  // for the code that waits.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2031, 6, 20) });
  await openForm({ tripType: { ...product, isAir: true }, list_air_mod: [] });
  enter('#airMOPSelect', 'AIR_1');
  for (const name of ['CCNumber', 'CCName', 'addressName', 'addressSt1', 'addressZip', 'addressCity', 'addressCountry'])
    enter(`#${name}`, '4111');
  // The form proposes January of the current year, which is already over in July. The card is
  // therefore refused until the month is changed to 07, as a card remains valid during the month
  // in which it expires.
  expect([read('#CCExpMonth'), read('#CCExpYear')]).toEqual(['01', '2031']);
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['air', ['Please check your input (350011)']]);
  enter('#CCExpMonth', '07');
  // Correcting the month removes the error at once, before the traveller taps next again.
  expect(screen.read('.tooltip-error')).toEqual([]);
  next();
  expect(getVisibleStep()).toBe('others');
  vi.useRealTimers();
});

test('each hotel is guaranteed with its own card, unless the company has arranged the payment', async () => {
  const [choices] = createModel().hotelsMopList ?? [];
  const arranged = { providerId: 'HRS', paymentOptions: [{ code: 'CONFIGURED_FOP', name: 'Prepaid', type: 'P' }] };
  const HOTEL = Array(4).fill(summary.HOTEL?.[0]);
  // The payments belong to the hotels by position. The second hotel has none, so it asks for
  // nothing and leaves `undefined` at its place in the record.
  const hotelsMopList = [choices, null, choices, arranged];
  await openForm({ tripType: { ...product, isHotel: true }, hotelsMopList }, { HOTEL });
  enter('#hotelMOPSelect0', '1');
  enter('#CC_NUMBER0', '4111111111111111');
  enter('#hotelMOPSelect2', '1');
  enter('#otherCCSelect0', 'VI');
  enter('#CC_NUMBER2', '378282246310005');
  screen.tap('.hotelCardCollect button');
  next();
  // One tap collects one card. After the first tap, one entered card and the prepaid hotel are
  // listed, and the step stays open until the second tap collects the card of the third hotel.
  expect([getVisibleStep(), screen.read('.defSelectedCard')]).toEqual(['hotel', ['Another card', 'Prepaid']]);
  screen.tap('.hotelCardCollect button');
  next();
  expect(getVisibleStep()).toBe('others');
  // No card type was selected for the third hotel, yet its record must contain `AX`, which fits
  // the number entered there.
  expect(getRecord().hotelList).toEqual([
    { value: 'GUAR_HOTEL_1', type: 'CC', otherCC: { CCType: 'VI', CCNumber: '4111111111111111' } },
    undefined,
    { value: 'GUAR_HOTEL_1', type: 'CC', otherCC: { CCType: 'AX', CCNumber: '378282246310005' } },
    { value: 'CONFIGURED_FOP', type: 'P' },
  ]);
});

test('the field for the security code stays hidden after the look-up of a value if the card has no code', async () => {
  const webfareCC = [{ code: 'CC_1', name: 'First', CVVSupported: true }, { code: 'CC_2' }];
  const asked = { displayCVVSection: true, displayTLACVVSection: true };
  await openForm({ tripType: { ...product, isLowCost: true }, webfareCC, ...asked });
  // An empty string means that the field is shown without a value, and `undefined` means that it
  // isn't shown. The last check of this test relies on that difference.
  expect(read('#CCSecurityCode')).toBe('');
  enter('#webfareMOPSelect', 'CC_2');
  next();
  screen.tap('#customField_11');
  // Leaving for the list of values and returning draws the form again, so both the step and the
  // selected card have to survive this.
  await screen.showPage('kormex/customField');
  await screen.showPage('kormex/tripFinish');
  expect([getVisibleStep(), read('#CCSecurityCode')]).toEqual(['others', undefined]);
});

test('flights on a travel pass need no other payment, but a payment that is filled in is checked and sent', async () => {
  const fare = { recommendation: { productType: 'AIR' }, price: { listSpecialProgram: [{ code: 'TPC' }] } };
  screen.controller.data.priceList = [fare] as never;
  const pass = { listTPCCard: [{ id: 'P1', type: 'TPC', number: '7' } as const], readOnlyTPC: true, maskModMop: false };
  const specialProgram = { ...pass, useTpcByDefault: true, useMEPByDefault: false };
  await openForm({ tripType: { ...product, isAir: true }, specialProgram });
  next();
  expect(getVisibleStep()).toBe('others');
  screen.tap('#leftArrow button');
  // Choosing a payment without filling in its fields still counts as no payment, so the step can
  // be left.
  enter('#airMOPSelect', 'AIR_1');
  next();
  expect(getVisibleStep()).toBe('others');
  screen.tap('#leftArrow button');
  enter('#airMODSelect1', 'ETCKT');
  enter('#docType1', 'DL');
  for (const name of ['CCName', 'addressName', 'addressSt1', 'addressZip', 'addressCity', 'addressCountry'])
    enter(`#${name}`, 'York');
  enter('#CCExpYear', nextYear);
  next();
  // Once some card fields are filled in, the rest is required as well. The two errors belong to
  // the card number and the number of the identity document, the two fields supplied next.
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['air', [mandatory, mandatory]]);
  enter('#CCNumber', '4111111111111111');
  enter('#FOIDDOCNUM1', 'WHITF901');
  next();
  expect(getVisibleStep()).toBe('others');
  expect(getRecord()).toMatchObject({ otherCreditCard: { CCNumber: '4111111111111111' }, document: { type: 'DL' } });
});

// The value `202011` is a year followed by a month, shown as 11 and 2020. That date is long past,
// but the traveller can't change a read-only field, so it must not block the step.
test.each([
  ['is read-only', { mandatory: 'Y', readOnly: 'Y', value: '202011' }, ['11', '2020']],
  ['is optional', { mandatory: 'N', readOnly: 'N' }, ['', '']],
] as const)("the expiry date of a hotel's card is not checked if it %s", async (_case, field, shown) => {
  const mopFields = [{ code: 'CC_EXP', description: 'Expiry', dispFinishing: 'Y', ...field }] as const;
  const paymentOptions = [{ code: 'CC_1', name: 'Company card', type: 'CC', mopFields: [...mopFields] }];
  const hotelsMopList = [{ providerId: 'HRS', paymentOptions }];
  await openForm({ tripType: { ...product, isHotel: true }, hotelsMopList }, summary);
  expect([read('#CCExpMonth0'), read('#CCExpYear0')]).toEqual(shown);
  screen.tap('.hotelCardCollect button');
  next();
  expect([getVisibleStep(), screen.read('.tooltip-error')]).toEqual(['others', []]);
});

const nothing = { cc: false, call_me: false, userCC: [], webfareCC: [], readonly_webfare_mop: null };

test.each([
  ['e-tickets for ticketless flights', { isLowCost: true }, { TLATicketless: true, list_air_mod: ['ETCKT'] }],
  ['payments of flights', { isAir: true }, { ...nothing, list_air_mod: [] }],
  ['payments of low-cost flights', { isLowCost: true }, nothing],
  ['payments of flights of both kinds', { isAir: true, isLowCost: true }, { ...nothing, list_air_mod: [] }],
  ['payments and deliveries of trains', { isRail: true }, { rail_mop: [], rail_mod: [] }],
] as const)('a list without options is not shown and requires no selection: %s', async (_case, products, offer) => {
  const webfareCC = [{ code: 'CC_2', name: 'Second' }];
  // `offer` is spread last, so its empty `webfareCC` replaces the list with `CC_2`. Rows that
  // don't mention `webfareCC` keep that card.
  const changes = { webfareCC, as_per_agreement_mod: false, ...offer } as Partial<TripFinishModel>;
  await openForm({ tripType: { ...product, ...products }, ...changes });
  const lists = [...document.querySelectorAll('select')].filter((list) => jQuery(list).is(':visible'));
  // A visible list is useless if it has no options or if its last option has an empty value, as
  // when it holds nothing but a placeholder.
  expect(lists.filter(({ options }) => options.length === 0 || !options[options.length - 1].value)).toEqual([]);
  next();
  expect(getVisibleStep()).toBe('others');
});
