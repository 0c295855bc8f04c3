/*
 * Turns the card fee details of bookings into price groups for display. A booking with a price
 * yields a line for its flights with the ticket price and a line for the airline's card fee, and
 * the totals follow at the end. The flight text comes from `_formatFlights`, which merges repeated
 * flights through `removeDupItinerary` first.
 */
import { findCardFee } from '#kormex/js/shared/findCardFee';
import { joinParts } from '#kormex/js/shared/joinWords';
import { formatPriceWithDecimals, formatTotalsByCurrency } from '#kormex/js/shared/prices';
import type { CardFeeDetails, FeeBooking, FeeFlight } from '#kormex/records/booking/CardFeeDetails';
import type { PriceGroup } from '../../lib/PriceGroup';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.ObFeesDetailsCardScript',
  $fields: {} as { data: { obFeesDetails: CardFeeDetails } },
  $prototype: {
    getPrice: formatPriceWithDecimals,
    getTotalPrice: formatTotalsByCurrency,

    createFeeGroups(): PriceGroup[] {
      const { airlineCreditCardFee, total } = this.moduleRes.res.ObFeesDetails.label;
      const bookings = (this.data.obFeesDetails.listOBFeesBookingDetails ?? []).flatMap((booking) => {
        const { obFeeBookingPrice: price } = booking;
        // The empty array vanishes in `flatMap`, so a booking without a price adds no lines and
        // nothing to the totals.
        if (!price) return [];
        const { code } = price.currency;
        return {
          flights: this._formatFlights(booking),
          ticket: { amount: price.amount, code },
          fee: { amount: findCardFee(price) ?? 0, code },
        };
      });
      // Ticket prices count here even for a booking whose flight text is empty and whose ticket
      // line is therefore left out below.
      const totals = this.getTotalPrice(bookings.flatMap(({ ticket, fee }) => [ticket, fee]));
      return [
        ...bookings.flatMap(({ flights, ticket, fee }) => [
          ...(flights ? [{ label: flights, prices: [this.getPrice(ticket.amount, ticket.code)] }] : []),
          { label: airlineCreditCardFee, prices: [this.getPrice(fee.amount, fee.code)] },
        ]),
        ...(totals.length ? [{ label: total, prices: totals, isTotal: true }] : []),
      ];
    },
    // Gives two lines per flight, such as "Airline" and "XX 12 - AAA / BBB". Without flights the
    // result is an empty string, which makes `createFeeGroups` omit the ticket line.
    _formatFlights({ itineraries }: FeeBooking): string {
      return this.removeDupItinerary(itineraries ?? [])
        .map(({ airLineName, airLineCode, flightNumber, bLocCityCode, eLocCityCode }) => {
          const route = joinParts(' / ', bLocCityCode, eLocCityCode);
          return joinParts('\n', airLineName, joinParts(' - ', joinParts(' ', airLineCode, flightNumber), route));
        })
        .join('\n');
    },

    /**
     * Removes duplicate flights. The last entry of a flight replaces the earlier ones, at the position of the first.
     */
    removeDupItinerary(flights: FeeFlight[]): FeeFlight[] {
      // A `Map` keeps a key at its first position when a later entry overwrites the value. The
      // route isn't part of the key.
      return [...new Map(flights.map((flight) => [`${flight.flightNumber}-${flight.airLineCode}`, flight])).values()];
    },
  },
});
