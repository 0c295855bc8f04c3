import type { SearchInput } from '#kormex/records/search/SearchInput';
import { findTraveller } from '#site/data/travellers';
import type { Site } from '#site/site';
import { Visitor } from '#site/Visitor';

/** So many days from today, at an hour: "2027/03/09 08:00:00". */
export function writeDay(days: number, hour: number): string {
  const day = new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10).replaceAll('-', '/');
  return `${day} ${String(hour).padStart(2, '0')}:00:00`;
}

const place = (text: string) => ({ cityName: text, iata: text, locationCode: text, type: 'undefined' });

/** A round trip in a month, with the form's usual options. */
export const describeSearch = (from: string, to: string, changes: Partial<SearchInput> = {}): SearchInput => ({
  searchType: 'AIR',
  tripType: 'R',
  departure: place(from),
  arrival: place(to),
  departureDate: writeDay(30, 8),
  arrivalDate: changes.tripType === 'O' ? null : writeDay(32, 18),
  timeWindow: '2',
  tripReason: 'CUSTOMER',
  isDirectTrips: false,
  ...changes,
});

/** Asks the site as the phone does, up to the request for offers. */
export class Searcher extends Visitor {
  constructor(site: Site, loginName: string) {
    super(site, findTraveller(loginName, site.travellers));
    this.logIn();
  }

  /** The search with the places that the site has found; of several the first. */
  match(search: SearchInput): SearchInput {
    const places = this.ask('initSearch', search);
    const matched: SearchInput = { ...search, pageTicket: places.pageTicket };
    if (search.searchType !== 'AIR') {
      matched.railDepartureStation = places.bRailLocationList?.[0];
      matched.railArrivalStation = places.eRailLocationList?.[0];
    }
    if (search.searchType === 'RAIL') return matched;
    const airports = search.searchType === 'AIR' ? places : this.ask('initAirportsForMixedSearch', matched);
    return {
      ...matched,
      airDepartureAirport: airports.bLocationList?.[0] ?? null,
      airArrivalAirport: airports.eLocationList?.[0] ?? null,
      pageTicket: airports.pageTicket,
    };
  }
}
