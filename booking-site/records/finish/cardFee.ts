import type { CardFeeDetails, FeeFlight } from '#kormex/records/booking/CardFeeDetails';
import { listBounds } from '../../basket';
import { findAdded, isTicketed } from '../../checkout/products';
import { describeBuyer } from '../../offers/Buyer';
import type { Choice } from '../../offers/Option';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeCompany, writeJourney } from '../leg';
import { addAmounts } from '../offer';

const writeFlights = ({ option }: Choice): FeeFlight[] =>
  option.journey.map((leg) => {
    const { code, name } = writeCompany(leg);
    const { origin, destination } = writeJourney([leg]);
    return {
      airLineName: name,
      airLineCode: code,
      flightNumber: leg.number,
      bLocCityCode: origin.cityCode,
      eLocCityCode: destination.cityCode,
    };
  });

/** Returns the price of the tickets and the fee for paying it by card. */
export function writeCardFee(basket: Basket, fee: number, { traveller }: TravellerCall): CardFeeDetails {
  const flights = listBounds(findAdded(basket)).filter(isTicketed);
  const { currency } = describeBuyer(traveller);
  return {
    listOBFeesBookingDetails: [
      {
        obFeeBookingPrice: {
          amount: addAmounts(flights),
          OBFeeAmount: fee,
          OBFeeAmountDecimal: fee,
          currency: { code: currency },
        },
        itineraries: flights.flatMap(writeFlights),
      },
    ],
  };
}
