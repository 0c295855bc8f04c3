import type { CardFeeDetails, FeeFlight } from '#kormex/records/booking/CardFeeDetails';
import { listBounds } from '../../basket';
import { findAdded, isTicketed } from '../../checkout/products';
import { createBuyer } from '../../offers/Buyer';
import type { PricedBound } from '../../offers/Offer';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { createCompany, createJourneyRecord } from '../leg';
import { getTotalAmount } from '../offer';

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
export function createCardFeeDetails(plan: Basket, fee: number, { traveller }: TravellerCall): CardFeeDetails {
  const flights = listBounds(findAdded(plan)).filter(isTicketed);
  const { currency } = createBuyer(traveller);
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
