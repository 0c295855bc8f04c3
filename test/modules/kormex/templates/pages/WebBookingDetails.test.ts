/*
 * Checks the page that sums up the price of a booking before the purchase: price rows in one or
 * two currencies, fees, the amount to be paid and the purchase conditions. Small builders create
 * the model, and show stores it in the wrapper, opens the page and returns the price rows. The
 * last test sets up the same state by hand, because it needs a trip without web fares.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { BookingFee, BookingPrice, WebBookingDetailsModel } from '#kormex/records/booking/WebBookingDetailsModel';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

const flight = {
  company: { name: 'Skylark' },
  tripNumber: '4521',
  origin: { cityName: 'London' },
  destination: { cityName: 'Oslo' },
};
const inEuros = { code: 'EUR' };
const inPounds = { code: 'GBP' };
/**
 * The given fields replace the defaults. Amount (100), amountWithoutTax (80) and totalAmount
 * (103.5) differ on purpose, so that a row built from the wrong field is noticed.
 */
const price = (currency: { code: string }, fields: Partial<BookingPrice> = {}): BookingPrice => ({
  ...{ amount: 100, amountWithoutTax: 80, tax: 20, totalAmount: 103.5, currency },
  ...fields,
});
const fee = (type: string, amount: number, currencyCode = 'EUR'): BookingFee => ({ type, amount, currencyCode });

/**
 * Describes one web fare with its price in the traveller's currency, then in the carrier's. The
 * condition is plain text and not a link, so it can be read in the layer on the page.
 */
const booking = (preferredBookingPrice: BookingPrice, nativeBookingPrice: BookingPrice): WebBookingDetailsModel => ({
  pageTicket: 'T3',
  listGDSBookingDetails: null,
  listWebfareBookingDetails: [{ itineraries: [flight], preferredBookingPrice, nativeBookingPrice }],
  webfarePurchaseList: [{ webfareDetailsList: [{ title: 'Changes', isLink: false, content: 'For a fee' }] }],
});

beforeEach(() => screen.logInAs('AWHITFIELD'));

/**
 * The model and the displayWebfare flag have to be in place before the page opens, since the rows
 * are read as soon as it is shown.
 */
async function show(model: WebBookingDetailsModel): Promise<string[]> {
  screen.wrapper.setConfData(model);
  screen.wrapper.getData().dataModel = { displayWebfare: true } as never;
  await screen.showPage('kormex/webBookingDetails');
  return screen.read('.priceRow');
}

test("shows each price in the carrier's currency, too, if that is a different one", async () => {
  expect(await show(booking(price(inEuros), price(inEuros)))).toEqual([
    'Price 80 EUR',
    'Taxes 20 EUR',
    'Total Price 103.5 EUR',
  ]);
  // In the carrier's currency, the first row comes from amount, 86, and not from amountWithoutTax,
  // which stays at the default of 80. The second row of a pair has no label.
  const native = price(inPounds, { amount: 86, tax: 17.2, totalAmount: 89 });
  expect(await show(booking(price(inEuros), native))).toEqual([
    ...['Price 80 EUR', '86 GBP', 'Taxes 20 EUR', '17.2 GBP', 'Total Price 103.5 EUR', '89 GBP'],
  ]);
  expect(screen.read('dt')).toEqual(['Skylark 4521 - London/Oslo']);

  const nameless = booking(price(inEuros), price(inEuros));
  // Replaces the flight with a copy, because the other tests share the original. A missing company
  // name must leave neither "null" nor a gap before the trip number.
  nameless.listWebfareBookingDetails?.[0]?.itineraries.splice(0, 1, { ...flight, company: { name: null } });
  await show(nameless);
  expect(screen.read('dt')).toEqual(['4521 - London/Oslo']);
});

test('a booking without a price shows "N/A" as its total, besides the details that are known', async () => {
  // Fees whose amount is null or empty must not produce a row, not even a blank one.
  const listFee = [null, ''].map((amount) => ({ type: 'BAG', amount, currencyCode: 'EUR' }));
  const model = booking(price(inEuros, { listFee }), price(inEuros));
  const [known] = model.listWebfareBookingDetails ?? [];
  const unpriced = { itineraries: [{ ...flight, origin: null }] };
  expect(await show({ ...model, listWebfareBookingDetails: [unpriced, known] })).toEqual([
    'Total Price N/A',
    ...['Price 80 EUR', 'Taxes 20 EUR', 'Total Price 103.5 EUR'],
  ]);
  expect(screen.read('dt')).toEqual(['Skylark 4521 - Oslo', 'Skylark 4521 - London/Oslo']);
  expect(screen.read('dd')).not.toContain('');

  // Even an entry that is null leaves a usable page, with an unknown total and the link to the
  // conditions.
  await show({ ...model, listWebfareBookingDetails: [null] });
  expect(screen.read('dd')).toEqual(['Total Price N/A', 'Purchase Conditions']);
});

test("fees in the traveller's currency are listed by type, except for those of zero", async () => {
  const listFee = [fee('14', 0), fee('BAG', 25), fee('X', 1)];
  const native = [fee('14', 0, 'GBP'), fee('BAG', 21.5, 'GBP'), fee('PRIO', 4, 'GBP')];
  const rows = await show(booking(price(inEuros, { listFee }), price(inPounds, { listFee: native })));
  // The slice drops price and taxes at the start and the total at the end, two rows each. BAG is
  // paired by type with its 21.5 GBP. X has no counterpart and gets a single row with a general
  // label, and PRIO is left out because it exists only in the carrier's currency.
  expect(rows.slice(4, -2)).toEqual(['Baggage fee 25 EUR', '21.5 GBP', 'Other fee 1 EUR']);
});

describe('the amount to be paid', () => {
  const plain = { itineraries: [flight], preferredBookingPrice: { amount: 100, currency: inEuros } };
  const cardFee = { OBFeeAmount: 5, currency: inEuros };
  // By default, the card fee of 5 is added to the total of 100. OBFeeAmountDecimal takes
  // precedence over OBFeeAmount, hence 105.50. A booking without a fee object adds nothing, but a
  // fee object without an amount makes the sum unknown and hides the row. A listTotalAmount is
  // shown as it is, without the fee, and the total follows as a second row if its currency
  // differs.
  test.each([
    ['with the card fee', {}, ['To be paid 105.00 EUR']],
    [
      'with the card fee of each booking',
      { listGDSBookingDetails: [plain, { ...plain, obFeeBookingPrice: { ...cardFee, OBFeeAmountDecimal: '5.50' } }] },
      ['To be paid 105.50 EUR'],
    ],
    [
      'only where each fee is known',
      { listGDSBookingDetails: [plain, { ...plain, obFeeBookingPrice: { currency: inEuros } }] },
      [],
    ],
    [
      'as calculated by the booking site',
      { listTotalAmount: [{ value: 100, currency: inEuros }] },
      ['To be paid 100.00 EUR'],
    ],
    [
      'in two currencies',
      { listTotalAmount: [{ value: 90, currency: inPounds }] },
      ['To be paid 90.00 GBP', '100.00 EUR'],
    ],
  ])('is shown %s', async (_case, more, expected) => {
    await show({
      listGDSBookingDetails: [{ ...plain, obFeeBookingPrice: cardFee }],
      listWebfareBookingDetails: [],
      totalAmount: { value: 100, currency: inEuros },
      ...more,
    });
    expect(screen.read('.toBePaid .priceRow')).toEqual(expected);
  });
});

test('the trip can be booked only after its conditions have been accepted', async () => {
  const book = vi.fn();
  screen.controller.bookingEntryPoint = book;
  await show(booking(price(inEuros), price(inEuros)));
  screen.tap('.sumPurchaseCondition');
  expect(screen.read('#purchaseLayer .contentPop')).toEqual(['Changes For a fee']);
  screen.tap('#purchaseLayer .buttonOk');

  screen.tap('#summaryConfirmButton');
  // Tapping OK in the layer doesn't count as acceptance; the switch does. The final check for
  // exactly one call also covers this first tap.
  expect(book).not.toHaveBeenCalled();
  screen.tap('.onoffswitch');
  screen.tap('#summaryConfirmButton');
  expect(book).toHaveBeenCalledExactlyOnceWith('checkout', { pageTicket: 'T3', isLowCostSubmit: true });
});

test("the conditions of a trip without low-cost fares open on the carrier's website", async () => {
  const opened = vi.fn();
  Object.assign(globalThis.plugins ?? {}, { systemBrowser: { open: opened } });
  Object.assign(globalThis, { carrierTerms: { FR: 'https://carrier.example/terms' } });
  // The code of the carrier, FR, is the key under which the address is looked up in carrierTerms.
  const plan = { boundTripsToDisplay: [{ boundItineraryList: [{ segments: [{ company: { code: 'FR' } }] }] }] };
  screen.controller.data.summaryDataModel = plan as never;
  screen.wrapper.setConfData({ listGDSBookingDetails: null, listWebfareBookingDetails: null });
  // With this flag off, the same link opens the system browser instead of the layer.
  screen.wrapper.getData().dataModel = { displayWebfare: false } as never;
  await screen.showPage('kormex/webBookingDetails');
  expect(screen.read('.priceRow')).toEqual(['Total Price N/A']);
  screen.tap('.sumPurchaseCondition');
  expect(opened).toHaveBeenCalledExactlyOnceWith('https://carrier.example/terms');
});
