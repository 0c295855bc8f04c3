import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { Company } from '#kormex/records/search/Company';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import { getCompany, listBounds, listSegments } from './classicOffers';

/** The values by which a list of offers can be filtered. */
interface FilterOptions {
  companies: Company[];
  stops: number[];
}

type Listed = Pick<SearchModel, 'companies' | 'stops'>;

/**
 * Returns the carriers and numbers of stops by which offers can be filtered. If the booking site hasn't sent them, they
 * are taken from the offers, because an empty filter would hide all offers.
 */
function completeFilterOptions(
  { companies, stops }: Listed,
  findCarriers: () => Company[],
  countStops: () => number[],
): FilterOptions {
  const listed = stops?.filter((stop) => stop !== null);
  return {
    companies: companies?.length
      ? companies
      : [...new Map(findCarriers().map((company) => [company.code, company])).values()],
    stops: listed?.length ? listed : [...new Set(countStops())],
  };
}

export const getFilterOptions = (listed: Listed, offers: Recommendation[]): FilterOptions =>
  completeFilterOptions(
    listed,
    () => offers.flatMap(({ segments }) => segments.map(({ company }) => company)),
    () => offers.map(({ segments }) => segments.length - 1),
  );

/** Returns the filter values for the combined list, in which each offer is a whole trip. */
export const getClassicFilterOptions = (listed: Listed, offers: ClassicRecommendation[]): FilterOptions =>
  completeFilterOptions(
    listed,
    () => offers.flatMap((offer) => listSegments(offer).map(getCompany)),
    () => offers.map((offer) => Math.max(...listBounds(offer).map(({ stopNumber }) => stopNumber))),
  );
