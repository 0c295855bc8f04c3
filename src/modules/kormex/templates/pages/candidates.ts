import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { SearchInput } from '#kormex/records/search/SearchInput';

type End = 'departure' | 'arrival';

const airports = { departure: 'airDepartureAirport', arrival: 'airArrivalAirport' } as const;
const stations = { departure: 'railDepartureStation', arrival: 'railArrivalStation' } as const;

/** Asks for the arrival where that is open as well; then the site looks at the search again. */
function goOn(controller: PublicController, end: End, arrivals: keyof LocationDecodingList, page: PageId): void {
  const candidates = controller.getLocationDecodingList()?.[arrivals] ?? [];
  if (end === 'departure' && candidates.length > 1) {
    kormex.appCtrl.load(page);
  } else {
    const input = controller.getSearchInput() as SearchInput;
    // Who comes back from the offers has a newer page ticket than the search had
    input.pageTicket = controller.getPageTicket();
    controller.initSearch(input);
  }
}

/** Puts the chosen airport into the search that waits; the form keeps what was typed. */
export function takeAirport(controller: PublicController, end: End, airport: LocationBean): void {
  const input = controller.getSearchInput() as SearchInput;
  const { cityName, locationCode } = airport;
  input[airports[end]] = airport;
  Object.assign(input[end], { cityName, iata: locationCode, locationCode, exactMatch: true });
  goOn(controller, end, 'eLocationList', 'kormex/eLocationDecoding');
}

/** Takes the chosen station, which goes by its name. */
export function takeStation(controller: PublicController, end: End, station: LocationBean): void {
  const input = controller.getSearchInput() as SearchInput;
  const { cityName } = station;
  input[stations[end]] = station;
  Object.assign(input[end], { cityName, iata: cityName, locationCode: cityName });
  goOn(controller, end, 'eRailLocationList', 'kormex/eRailLocationDecoding');
}
