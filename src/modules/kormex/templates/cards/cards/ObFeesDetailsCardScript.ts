import { findCardFee } from '#kormex/js/shared/findCardFee';
import type { CardFeeDetails, FeeFlight } from '#kormex/records/booking/CardFeeDetails';
import type { PriceGroup } from '../../lib/PriceGroup';

const isNumber = (amount: unknown): boolean => Number.isFinite(Number(amount));

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.ObFeesDetailsCardScript',
  $fields: {} as { data: { obFeesDetails: CardFeeDetails } },
  $prototype: {
    describeFees(): PriceGroup[] {
      const [booking] = this.data.obFeesDetails.listOBFeesBookingDetails ?? [];
      const price = booking?.obFeeBookingPrice;
      if (!price) return [];
      const { airlineCreditCardFee, total } = this.moduleRes.res.ObFeesDetails.label;
      const fee = findCardFee(price) ?? '0';
      const write = (amount: string): string[] => [`${amount} ${price.currency.code}`];
      const flights = this.removeDupItinerary(booking.itineraries ?? []).map(
        ({ airLineName, airLineCode, flightNumber, bLocCityCode, eLocCityCode }) =>
          `${airLineName}\n${airLineCode} ${flightNumber} - ${bLocCityCode} / ${eLocCityCode}`,
      );
      return [
        ...(flights.length ? [{ label: flights.join('\n'), prices: write(this.getPrice(price.amount)) }] : []),
        { label: airlineCreditCardFee, prices: write(this.getPrice(fee)) },
        ...(isNumber(fee)
          ? [{ label: total, prices: write(this.getTotalPrice(price.amount, fee)), isTotal: true }]
          : []),
      ];
    },

    /** The site may have written it in a way of its own. */
    getPrice(amount: unknown): string {
      return isNumber(amount) ? Number(amount).toFixed(2) : String(amount);
    },
    getTotalPrice(amount: unknown, fee: unknown): string {
      return this.getPrice(Number(amount) + Number(fee));
    },

    /** A flight that is listed again keeps its place, and takes the later entry. */
    removeDupItinerary(flights: FeeFlight[]): FeeFlight[] {
      return [...new Map(flights.map((flight) => [`${flight.flightNumber}-${flight.airLineCode}`, flight])).values()];
    },
  },
});
