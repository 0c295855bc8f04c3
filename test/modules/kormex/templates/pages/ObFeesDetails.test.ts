/*
 * Checks the page that lists the card fees of bookings before the traveller accepts them. The
 * tests replace getObFeesData(), from which the page takes its bookings, then read the rendered
 * rows. Confirming merges the stored checkout request with the ticket of the page and hands it to
 * the booking entry point, which is mocked so that no checkout starts.
 */
import { expect, test, vi } from 'vitest';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

test('the card fees of several bookings are listed and added to the totals', async () => {
  await screen.logInAs('AWHITFIELD');
  const describe = (amount: number, OBFeeAmount: string, code = 'EUR') => ({
    obFeeBookingPrice: { amount, OBFeeAmount, currency: { code } },
  });
  // Without an airline name, the row starts with the airline code.
  const itineraries = [{ airLineName: null, airLineCode: 'LH', flightNumber: '2045', eLocCityCode: 'MUC' }];
  screen.controller.bookingCtrl.getObFeesData = () => ({
    listOBFeesBookingDetails: [
      { ...describe(100, '2.5'), itineraries },
      ...[describe(80, '4'), describe(60, '3', 'GBP'), {}],
    ],
  });
  await screen.showPage('kormex/ObFeesDetails');
  // The totals are kept apart by currency: 100 + 2.5 + 80 + 4 gives 186.50 EUR, and 60 + 3 gives
  // 63.00 GBP. The entry without a price adds no row.
  expect(screen.read('.priceRow')).toEqual([
    'LH 2045 - MUC 100.00 EUR',
    ...['2.50 EUR', '4.00 EUR', '3.00 GBP'].map((fee) => `Airline credit card fee ${fee}`),
    ...['Total 186.50 EUR', '63.00 GBP'],
  ]);
});

// A fee with a decimal comma is shown just as it was sent, and the total row is left out. With a
// point, 100 + 2.5 gives 102.50.
test.each([
  ['2.5', ['Airline credit card fee 2.50 EUR', 'Total 102.50 EUR']],
  ['2,50', ['Airline credit card fee 2,50 EUR']],
])('a card fee sent as "%s" is shown with its flights and can be accepted', async (OBFeeAmount, rows) => {
  await screen.logInAs('AWHITFIELD');
  const leg = { airLineName: 'Lufthansa', airLineCode: 'LH', flightNumber: '2045', bLocCityCode: 'CPH' };
  const { bookingCtrl } = screen.controller;
  bookingCtrl.getObFeesData = () => ({
    pageTicket: 'T2',
    listOBFeesBookingDetails: [
      {
        obFeeBookingPrice: { amount: 100, OBFeeAmount, OBFeeAmountDecimal: '0', currency: { code: 'EUR' } },
        itineraries: [
          { ...leg, eLocCityCode: 'MUC' },
          { ...leg, eLocCityCode: 'FRA' },
        ],
      },
    ],
  });
  bookingCtrl.settempData({ tripName: 'Oslo' } as CheckoutRequest);
  const book = vi.fn();
  screen.controller.bookingEntryPoint = book;

  await screen.showPage('kormex/ObFeesDetails');
  // Two legs with the same flight number share one row, which names FRA but not MUC.
  expect(screen.read('dt, .priceRow')).toEqual(['Anna Whitfield', 'Lufthansa LH 2045 - CPH / FRA 100.00 EUR', ...rows]);
  screen.tap('#obFeesConfirmButton');
  // The trip name comes from the stored request, the ticket from the fee data, and the flag tells
  // the checkout that the fees have been accepted.
  const accepted = { tripName: 'Oslo', pageTicket: 'T2', isObFeesFlowDone: true };
  expect(book).toHaveBeenCalledExactlyOnceWith('checkout', accepted);
});
