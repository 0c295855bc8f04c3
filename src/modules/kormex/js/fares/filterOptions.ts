import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { Company } from '#kormex/records/search/Company';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import { getCompany, listBounds, listSegments } from './classicOffers';

interface FilterOptions {
  companies: Company[];
  stops: number[];
}

type ReceivedFilterOptions = Pick<SearchModel, 'companies' | 'stops'>;

/**
 * Returns the carriers and numbers of stops by which offers can be filtered. If the booking site hasn't sent them, they
 * are taken from the offers, because an empty filter would hide all offers.
 */
function completeFilterOptions(
  { companies, stops }: ReceivedFilterOptions,
  listCarriers: () => Company[],
  listStopCounts: () => number[],
): FilterOptions {
  const receivedStops = stops?.filter((stop) => stop !== null);
  return {
    companies: companies?.length
      ? companies
      : [...new Map(listCarriers().map((company) => [company.code, company])).values()],
    stops: receivedStops?.length ? receivedStops : [...new Set(listStopCounts())],
  };
}

export const getFilterOptions = (receivedOptions: ReceivedFilterOptions, offers: Recommendation[]): FilterOptions =>
  completeFilterOptions(
    receivedOptions,
    () => offers.flatMap(({ segments }) => segments.map(({ company }) => company)),
    () => offers.map(({ segments }) => segments.length - 1),
  );

/** Returns the filter values for the combined list, in which each offer is a whole trip. */
export const getClassicFilterOptions = (
  receivedOptions: ReceivedFilterOptions,
  offers: ClassicRecommendation[],
): FilterOptions =>
  completeFilterOptions(
    receivedOptions,
    () => offers.flatMap((offer) => listSegments(offer).map(getCompany)),
    () => offers.map((offer) => Math.max(...listBounds(offer).map(({ stopNumber }) => stopNumber))),
  );
