/*
 * Turns a package search result into a record with the offers of the requested products, the
 * packages that combine them and a proposed selection. A package doesn't contain offers. It holds
 * one offer number per requested product, in the order of the products, so the position in that
 * list tells which product a number belongs to. Products and packages are therefore derived from
 * the same list of requested types, and the selection resolves the numbers of the first package.
 */
import type { FullList } from '#kormex/records/FullList';
import type { FoundPackages, PackageProduct } from '#kormex/records/packages/PackageAvailability';
import type { PackageProductType, PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { countNights } from '../../hotels/stays';
import { translate, type Wording } from '../../language';
import { describeBuyer } from '../../offers/Buyer';
import type { Packages } from '../../packages/findPackages';
import type { TravellerCall } from '../../Topic';
import { writeClock } from '../moment';
import { writeCar } from './car';
import { writeBound, writeFlight } from './flight';
import { writeHotel } from './hotel';
import { numberOffer, writeCurrency } from './parts';

/** Creates the selection that the site proposes, which consists of the offers in the first package. */
function writeSelection(products: PackageProduct[], recos: number[]): FoundPackages['selection'] {
  // Numbers and products are matched by position: with recos [2, 1], the first product gets its
  // offer with index 2 and the second its offer with index 1. The cast hides a failed search, so a
  // number without an offer would throw below.
  const chosen = products.map(({ recommendations }, position) =>
    recommendations.find(({ index }) => index === recos[position]),
  ) as PackageRecommendation[];
  const prices = chosen.flatMap(({ price }) => price ?? []);
  const [{ currency }] = prices;
  // Amounts are added up only if they share a currency: 200 and 150 in one currency give 350, but
  // a mixture gives a null price.
  const isOfOneKind = prices.every((price) => price.currency.code === currency.code);
  return {
    products: products.map(
      ({ index, type }, position): SelectedProduct => ({ index, type, recommendation: chosen[position] }),
    ) as FullList<SelectedProduct>,
    price: isOfOneKind ? { amount: prices.reduce((sum, { amount }) => sum + Number(amount), 0), currency } : null,
    dangerousGoods: chosen.some(({ dangerousGoods }) => dangerousGoods),
    conditionsCheck: false,
  };
}

export function writePackages(
  { products: asked, flights, stays, rentals, combinations }: Packages,
  call: TravellerCall,
): Omit<FoundPackages, 'pageTicket'> {
  const { currency } = describeBuyer(call.traveller);
  const [out, back] = flights[0].bounds.map(writeBound);
  const write = (text: Wording): string => translate(text, call.language);
  // The details of the three types are built before the requested ones are picked. So the first
  // flight and the first stay must exist even if that type isn't requested, whereas rentals may be
  // empty.
  const found: Record<PackageProductType, Omit<PackageProduct, 'index' | 'type'>> = {
    AIR: {
      ...{ driver: true, label: write(['Flight', 'Vol']), messages: [] },
      ...{ fromDate: out.fromDate, toDate: back.toDate },
      recommendations: flights.map((flight, place) => writeFlight(flight, place, currency)),
    },
    HOTEL: {
      ...{ driver: false, label: write(['Hotel', 'Hôtel']), messages: [] },
      fromDate: writeClock(Date.parse(`${stays[0].checkIn}T15:00Z`)),
      toDate: writeClock(Date.parse(`${stays[0].checkOut}T11:00Z`)),
      nbNights: countNights(stays[0]),
      recommendations: stays.map((stay, place) => writeHotel(stay, place, call)),
    },
    CAR: {
      ...{ driver: false, label: write(['Car', 'Voiture']), messages: [] },
      recommendations: rentals.map((rental, place) => writeCar(rental, place, call)),
    },
  };
  const products = asked.map((type, index) => ({ index, type, ...found[type] })) as FullList<PackageProduct>;
  const recos = combinations.map((places) => asked.map((type) => numberOffer(places[type])) as FullList<number>);
  // Remove duplicate packages. They occur if a type of product isn't requested, because some combinations differ only
  // in that type.
  const packages = [...new Map(recos.map((indexes) => [indexes.join(), { recos: indexes }])).values()];
  return {
    defaultCurrency: writeCurrency(currency),
    messages: [],
    products,
    packages,
    selection: writeSelection(products, packages[0].recos),
  };
}
