/*
 * Describes what a card payment covers: the ticket price, the fee and the flights concerned.
 * createCardFeeDetails selects the bounds once and uses that list for both the amount and the
 * itineraries, so the two match.
 */
import type { CardFeeDetails, FeeFlight } from '#kormex/records/booking/CardFeeDetails';
import { isTicketed, removeBookedElements } from '../../checkout/products';
import { createBuyer } from '../../offers/Buyer';
import type { PricedBound } from '../../offers/Offer';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { listBounds } from '../../tripPlan';
import { createCompany, createJourneyRecord } from '../leg';
import { getTotalAmount } from '../offer';

/**
 * Returns one entry per leg, so a bound with a change gives two. Each leg is looked up as its own
 * journey to get its own cities.
 */
const createFeeFlights = ({ option }: PricedBound): FeeFlight[] =>
  option.journey.map((leg) => {
    const { code, name } = createCompany(leg);
    const { origin, destination } = createJourneyRecord([leg]);
    return {
      airLineName: name,
      airLineCode: code,
      flightNumber: leg.number,
      bLocCityCode: origin.cityCode,
      eLocCityCode: destination.cityCode,
    };
  });

/** Returns the price of the tickets and the fee for paying it by card. */
export function createCardFeeDetails(plan: TripPlan, fee: number, { traveller }: TravellerContext): CardFeeDetails {
  // Elements that are already booked are removed first, so their price is not counted again.
  const flights = listBounds(removeBookedElements(plan)).filter(isTicketed);
  const { currency } = createBuyer(traveller);
  // The fee is passed on as given and is not part of the amount. It must already be in the buyer's
  // currency, as one currency is stated for both.
  return {
    listOBFeesBookingDetails: [
      {
        obFeeBookingPrice: {
          amount: getTotalAmount(flights),
          OBFeeAmount: fee,
          OBFeeAmountDecimal: fee,
          currency: { code: currency },
        },
        itineraries: flights.flatMap(createFeeFlights),
      },
    ],
  };
}
