/*
 * Assembles the answer to a package search from flights, stays, rentals and the combinations of
 * them. Offers are first created per type, then attached to the requested products, and the
 * combinations are rewritten as lists of offer numbers. The initial selection is resolved last,
 * because it searches the finished products for the numbers in the first package. The return type
 * leaves out the page ticket.
 */
import type { NonEmptyList } from '#kormex/records/NonEmptyList';
import type { FoundPackages, PackageProduct } from '#kormex/records/packages/PackageAvailability';
import type { PackageProductType, PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { countNights } from '../../hotels/stays';
import { translate, type Wording } from '../../language';
import { createBuyer } from '../../offers/Buyer';
import type { Packages } from '../../packages/findPackages';
import type { TravellerContext } from '../../Topic';
import { formatDateTime } from '../moment';
import { createCarOffer } from './car';
import { createBound, createFlightOffer } from './flight';
import { createHotelOffer } from './hotel';
import { createCurrency, getOfferNumber } from './parts';

/** Creates the selection that the site proposes, which consists of the offers in the first package. */
function createInitialSelection(products: PackageProduct[], recos: number[]): FoundPackages['selection'] {
  const selectedOffers = products.map(({ recommendations }, position) =>
    recommendations.find(({ index }) => index === recos[position]),
  ) as PackageRecommendation[];
  // Offers without a price are dropped here. At least one price must remain, because the next line
  // reads the currency of the first and would throw on an empty list.
  const prices = selectedOffers.flatMap(({ price }) => price ?? []);
  const [{ currency }] = prices;
  // Decides whether a total makes sense. If one code differs, the selection gets a null price
  // instead of a sum over mixed currencies.
  const haveSameCurrency = prices.every((price) => price.currency.code === currency.code);
  return {
    products: products.map(
      ({ index, type }, position): SelectedProduct => ({ index, type, recommendation: selectedOffers[position] }),
    ) as NonEmptyList<SelectedProduct>,
    price: haveSameCurrency ? { amount: prices.reduce((sum, { amount }) => sum + Number(amount), 0), currency } : null,
    dangerousGoods: selectedOffers.some(({ dangerousGoods }) => dangerousGoods),
    conditionsCheck: false,
  };
}

export function createPackagesResponse(
  { products: requestedProducts, flights, stays, rentals, combinations }: Packages,
  context: TravellerContext,
): Omit<FoundPackages, 'pageTicket'> {
  const { currency } = createBuyer(context.traveller);
  // The dates of the flight product come from the first flight alone: the start of its first bound
  // and the end of its second. A flight with a single bound would throw when the end date is read.
  const [out, back] = flights[0].bounds.map(createBound);
  const translateText = (text: Wording): string => translate(text, context.language);
  const productDetails: Record<PackageProductType, Omit<PackageProduct, 'index' | 'type'>> = {
    AIR: {
      ...{ driver: true, label: translateText(['Flight', 'Vol']), messages: [] },
      ...{ fromDate: out.fromDate, toDate: back.toDate },
      recommendations: flights.map((flight, index) => createFlightOffer(flight, index, currency)),
    },
    HOTEL: {
      ...{ driver: false, label: translateText(['Hotel', 'Hôtel']), messages: [] },
      fromDate: formatDateTime(Date.parse(`${stays[0].checkIn}T15:00Z`)),
      toDate: formatDateTime(Date.parse(`${stays[0].checkOut}T11:00Z`)),
      nbNights: countNights(stays[0]),
      recommendations: stays.map((stay, index) => createHotelOffer(stay, index, context)),
    },
    CAR: {
      ...{ driver: false, label: translateText(['Car', 'Voiture']), messages: [] },
      recommendations: rentals.map((rental, index) => createCarOffer(rental, index, context)),
    },
  };
  // The index is the position in the request, which is also the position of the product's number
  // in each package.
  const products = requestedProducts.map((type, index) => ({
    index,
    type,
    ...productDetails[type],
  })) as NonEmptyList<PackageProduct>;
  // A combination holds positions counted from 0, while offers are numbered from 1. If flights and
  // hotels are requested, the positions AIR 0 and HOTEL 1 become [1, 2]. Two combinations that
  // differ only in the car then share the key "1,2" below and leave one package.
  const recos = combinations.map(
    (combination) => requestedProducts.map((type) => getOfferNumber(combination[type])) as NonEmptyList<number>,
  );
  // Remove duplicate packages. They occur if a type of product isn't requested, because some combinations differ only
  // in that type.
  const packages = [...new Map(recos.map((indexes) => [indexes.join(), { recos: indexes }])).values()];
  // There must be at least one combination, since the selection reads the first package.
  return {
    defaultCurrency: createCurrency(currency),
    messages: [],
    products,
    packages,
    selection: createInitialSelection(products, packages[0].recos),
  };
}
