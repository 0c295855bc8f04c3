/*
 * Builds the application's side of package shopping: the search request and the later booking
 * request. The products come from the site's parameters, and the search sends them with a round
 * trip between two airports. The booking request then takes the selection and the page ticket from
 * the packages found.
 */
import type { FoundPackages } from '#kormex/records/packages/PackageAvailability';
import type { PackageBookRequest } from '#kormex/records/packages/PackageBookRequest';
import type { PackageProductType } from '#kormex/records/packages/PackageRecommendation';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SiteClient } from '../SiteClient';
import { addMatchingPlaces } from '../shopping';

/** Returns the types of product that a company's packages contain. */
export const listPackageProducts = (parameters: SiteParameters): PackageProductType[] =>
  (['AIR', 'HOTEL', 'CAR'] as const).filter((product) => parameters[`SITE_${product}`] === true);

export function searchPackages(client: SiteClient, search: SearchInput): FoundPackages {
  const { departureDate, arrivalDate, airDepartureAirport, airArrivalAirport } = addMatchingPlaces(client, search);
  // An airport that is missing after matching leaves its code undefined, and the request is sent
  // all the same.
  const [from, to] = [airDepartureAirport?.locationCode, airArrivalAirport?.locationCode];
  return client.request('searchPackageShopper@packageshopper', {
    baseBounds: [
      { fromLocation: from, toLocation: to, dateTime: departureDate },
      { fromLocation: to, toLocation: from, dateTime: arrivalDate },
    ],
    products: listPackageProducts(client.site.parameters[client.traveller.site]),
  }) as FoundPackages;
}

/** Creates the application's request to book a package, without the products that the traveller has removed. */
export const createPackageBookRequest = ({ selection, pageTicket }: FoundPackages): PackageBookRequest => ({
  recommendations: selection.products.flatMap(({ recommendation, removed }) => {
    // The empty list makes flatMap drop the product, both when the traveller has removed it and
    // when there is no recommendation for it.
    if (!recommendation || removed) return [];
    // Copies just these six fields, so other details of the recommendation stay out of the
    // request.
    const { index, subIndex, type, price, dangerousGoods, purchaseConditionsAvailable } = recommendation;
    return { index, subIndex, type, price, dangerousGoods, purchaseConditionsAvailable };
  }),
  pageTicket,
});
