import type { PublicController } from '#kormex/controller/Controller';
import type { MatchedPlace } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

type Place = MatchedPlace | SearchPlace | null | undefined;

/** The two ends of the last search. The site has found the city of a place that was given by its code. */
export function findPlaces(controller: PublicController): [departure: Place, arrival: Place] {
  const found = controller.getSearchInput();
  return [
    found?.airDepartureAirport ?? found?.railDepartureStation ?? controller.getDepartureLocation(),
    found?.airArrivalAirport ?? found?.railArrivalStation ?? controller.getArrivalLocation(),
  ];
}
