import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { SearchInput } from '#kormex/records/search/SearchInput';

type RouteEnd = 'departure' | 'arrival';

const airports = { departure: 'airDepartureAirport', arrival: 'airArrivalAirport' } as const;
const stations = { departure: 'railDepartureStation', arrival: 'railArrivalStation' } as const;

/**
 * If the traveller has just selected the departure and several places match the arrival, opens the page to select the
 * arrival. Otherwise sends the search to the booking site again.
 */
function continueSearch(
  controller: PublicController,
  end: RouteEnd,
  arrivalListKey: keyof LocationDecodingList,
  page: PageId,
): void {
  const arrivalCandidates = controller.getLocationDecodingList()?.[arrivalListKey] ?? [];
  if (end === 'departure' && arrivalCandidates.length > 1) {
    kormex.appCtrl.load(page);
  } else {
    const input = controller.getSearchInput() as SearchInput;
    // The page ticket in `input` is outdated if the traveller has come back from the offers, so replace it.
    input.pageTicket = controller.getPageTicket();
    controller.initSearch(input);
  }
}

/** Sets the selected airport as the departure or the arrival of the pending search, and continues the search. */
export function selectAirport(controller: PublicController, end: RouteEnd, airport: LocationBean): void {
  const input = controller.getSearchInput() as SearchInput;
  const { cityName, locationCode } = airport;
  input[airports[end]] = airport;
  Object.assign(input[end], { cityName, iata: locationCode, locationCode, exactMatch: true });
  continueSearch(controller, end, 'eLocationList', 'kormex/eLocationDecoding');
}

/**
 * Sets the selected station as the departure or the arrival of the pending search, and continues the search. Stations
 * are identified by their names.
 */
export function selectStation(controller: PublicController, end: RouteEnd, station: LocationBean): void {
  const input = controller.getSearchInput() as SearchInput;
  const { cityName } = station;
  input[stations[end]] = station;
  Object.assign(input[end], { cityName, iata: cityName, locationCode: cityName });
  continueSearch(controller, end, 'eRailLocationList', 'kormex/eRailLocationDecoding');
}
