import type { PublicController } from '#kormex/controller/Controller';
import type { MatchedPlace } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

type Place = MatchedPlace | SearchPlace | null | undefined;

/**
 * Returns the places of departure and arrival of the last search. Prefers the booking site's own records of the places,
 * because these include the city even if the traveller entered only a code.
 */
export function findPlaces(controller: PublicController): [departure: Place, arrival: Place] {
  const found = controller.getSearchInput();
  return [
    found?.airDepartureAirport ?? found?.railDepartureStation ?? controller.getDepartureLocation(),
    found?.airArrivalAirport ?? found?.railArrivalStation ?? controller.getArrivalLocation(),
  ];
}
