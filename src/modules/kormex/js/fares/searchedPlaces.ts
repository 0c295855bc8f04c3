import type { PublicController } from '#kormex/controller/Controller';
import type { MatchedPlace } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

type SearchedPlace = MatchedPlace | SearchPlace | null | undefined;

/**
 * Returns the places of departure and arrival of the last search. Prefers the booking site's own records of the places,
 * because these include the city even if the traveller entered only a code.
 */
export function getSearchedPlaces(controller: PublicController): [departure: SearchedPlace, arrival: SearchedPlace] {
  const searchInput = controller.getSearchInput();
  return [
    searchInput?.airDepartureAirport ?? searchInput?.railDepartureStation ?? controller.getDepartureLocation(),
    searchInput?.airArrivalAirport ?? searchInput?.railArrivalStation ?? controller.getArrivalLocation(),
  ];
}
