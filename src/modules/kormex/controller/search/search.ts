import type { PageId } from '#kormex/cfg/PageId';
import { findSearchPage } from '#kormex/js/page/returnToSearch';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { RequestedPlace, SearchInput } from '#kormex/records/search/SearchInput';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { AnswerTo } from '../server/answers';

type PlacesAnswer = AnswerTo<'initSearch' | 'initAirportsForMixedSearch'>;
type Places = NonNullable<NonNullable<PlacesAnswer['response']>['model']>;
type Candidates = LocationBean[] | null | undefined;

/** The field names, pages and error messages for the two ends of a trip: first the departure, then the arrival. */
const ends = [
  {
    airports: 'bLocationList',
    airport: 'airDepartureAirport',
    airportPage: 'kormex/bLocationDecoding',
    stations: 'bRailLocationList',
    station: 'railDepartureStation',
    stationPage: 'kormex/bRailLocationDecoding',
    noMatch: { code: 19211, text: 'NoDepartureMatch' },
  },
  {
    airports: 'eLocationList',
    airport: 'airArrivalAirport',
    airportPage: 'kormex/eLocationDecoding',
    stations: 'eRailLocationList',
    station: 'railArrivalStation',
    stationPage: 'kormex/eRailLocationDecoding',
    noMatch: { code: 19212, text: 'NoArrivalMatch' },
  },
] as const;

type End = (typeof ends)[number];

/** The variable parts of the name under which usage tracking records a search, such as "MOB_Search_air_RoundTrip". */
const countedTypes: Record<string, string | undefined> = { AIR: 'air_', MIXED: 'mixed_', RAIL: 'rail_' };
const countedTrips: Record<string, string | undefined> = { R: 'RoundTrip', O: 'One-Way' };

const describePlace = ({ iata, cityCode, locationCode, cityName, locationName }: RequestedPlace): string =>
  iata || cityCode || locationCode || cityName || locationName || '';

const isAmbiguous = (candidates: Candidates): boolean => !!candidates && candidates.length > 1;
const isUnknown = (candidates: Candidates): boolean => candidates?.length === 0;

/**
 * Selects the airport or station for the departure and the arrival if there is only one match. Returns the ends of the
 * trip that still need one.
 */
function matchEnds(input: SearchInput, places: Places, kind: 'airport' | 'station'): End[] {
  for (const end of ends) {
    const candidates = places[end[`${kind}s`]];
    if (candidates?.length === 1) input[end[kind]] = candidates[0];
  }
  return ends.filter((end) => !input[end[kind]]);
}

/**
 * Has the booking site look up the typed places, lets the traveller choose if there are several matches, and then
 * requests the offers.
 */
export const search = members<Controller>()({
  initSearch(given: SearchInput | string): void {
    const input = readRecord(given);
    const { searchType, tripType, tripReason } = input;
    this._trackAction(`MOB_Search_${countedTypes[searchType] ?? ''}${countedTrips[tripType] ?? ''}`);
    this.setSelectedTripReason(tripReason);
    this.__tellSearch(input);
    const callback = { fn: this.__initSearchCallback, args: input };
    this.beginPlan(() => this._submitJsonRequest('initSearch', input, callback));
  },
  /**
   * Called when the booking site has looked up the typed places. Discards the previous search and continues the new
   * one.
   */
  __initSearchCallback(answer: PlacesAnswer, input: SearchInput): void {
    const places = this.__handleResponse(answer);
    if (!places) return;
    this.__clearFlows('search');
    Object.assign(this.data, { searchInput: input, isClassicSearchActive: false });
    if (places.searchType === 'AIR') this.__matchAirports(places);
    else if (places.searchType === 'RAIL' || places.searchType === 'MIXED') this.__matchStations(places);
    else this.showFailure();
  },

  /** Shows the search criteria on the loading screen. */
  __tellSearch({ searchType, tripType, departure, arrival, departureDate }: SearchInput): void {
    const { RoundTrip, OneWay } = this.getResourceSet().res.search.label;
    const route = `${describePlace(departure)}&nbsp;>&nbsp;${describePlace(arrival)}`;
    const date = departureDate.slice(0, 10).split('/').reverse().join('/');
    const messages = [tripType === 'R' ? RoundTrip : OneWay, date];
    if (countedTypes[searchType]) messages.unshift(route);
    this.raiseEvent({ name: 'search.loading', messages });
  },

  __matchStations(places: Places): void {
    const input = this.data.searchInput as SearchInput;
    const { searchType, bRailLocationList, eRailLocationList } = places;
    input.searchType = searchType;
    const open = matchEnds(input, places, 'station');
    if (open.length > 0) {
      this.raiseEvent('search.loaded');
      this.data.locationDecodingList = { bRailLocationList, eRailLocationList };
      const ambiguous = open.find(({ stations }) => isAmbiguous(places[stations]));
      if (ambiguous) {
        kormex.appCtrl.load(ambiguous.stationPage);
        return;
      }
    }
    if (searchType === 'MIXED') {
      this.initAirportsForMixedSearch(input);
      return;
    }
    const unknown = open.find(({ stations }) => isUnknown(places[stations]));
    if (unknown) {
      this.__tellNoMatch(unknown);
      return;
    }
    for (const { airport, airports } of ends) input[airport] = places[airports]?.[0];
    this.__findOffers(places);
  },

  initAirportsForMixedSearch(given: SearchInput | string): void {
    const input = readRecord(given);
    // The booking site accepts only the latest page ticket. The one in the input may be outdated.
    input.pageTicket = this.getPageTicket();
    this.data.searchInput = input;
    this.__tellSearch(input);
    this._submitJsonRequest('initAirportsForMixedSearch', input, { fn: this.__initAirportsForMixedSearchCallback });
  },
  __initAirportsForMixedSearchCallback(answer: PlacesAnswer): void {
    this.raiseEvent('search.loaded');
    const places = this.__handleResponse(answer);
    if (!places) return;
    this.__matchAirports(places);
  },

  __matchAirports(places: Places): void {
    const input = this.data.searchInput as SearchInput;
    const { searchType, bLocationList, eLocationList } = places;
    input.searchType = searchType;
    const open = matchEnds(input, places, 'airport');
    if (open.length === 0) {
      this.__findOffers(places);
      return;
    }
    this.raiseEvent('search.loaded');
    this.data.locationDecodingList = { bLocationList, eLocationList };
    const next = open.find(({ airports }) => isAmbiguous(places[airports]) || isUnknown(places[airports]));
    if (!next) this.showFailure();
    else if (isAmbiguous(places[next.airports])) kormex.appCtrl.load(next.airportPage);
    else if (searchType === 'MIXED') this.__askForAirport(next);
    else this.__tellNoMatch(next);
  },

  __tellNoMatch({ noMatch: { code, text } }: End): void {
    const messages = this.createError(code, 'E', this.getResourceSet().res.location.label[text]);
    // If the traveller has just selected the other place on a separate page, return to the search form, where the
    // unknown place can be corrected.
    if (this.getCurrentLayout().endsWith('LocationDecoding')) kormex.appCtrl.load(findSearchPage(this), messages);
    else this.raiseEvent({ name: 'error.display', messages });
  },

  /** Called when a town has no airport. Asks the traveller for one nearby. */
  __askForAirport(end: End): void {
    const tmpSearchInput = this.data.searchInput as SearchInput;
    this.data.missingAirport = { tmpSearchInput, location: end === ends[0] ? 0 : 1, used: false };
    const page: PageId = 'kormex/lookForAirport';
    const isShown = this.getCurrentLayout() === page;
    kormex.appCtrl.load(page, this.createError('xxx', 'E', this.getResourceSet().res.location.label.MissingAirport));
    if (isShown) this.raiseEvent('update');
  },

  /**
   * Requests the offers. The booking site's settings, and sometimes a rule for this search, decide whether the outbound
   * and the inbound are selected separately (`search`) or together (`classicSearch`).
   */
  __findOffers({ rule_id: rule }: Places): void {
    const { SITE_ACTIVATE_OSS, SITE_FORCE_SV_DEFAULT_FG } = this.getSiteParameters() ?? {};
    const hasRule = !!rule && rule !== '_DEF_';
    const input = this.data.searchInput as SearchInput;
    if (SITE_ACTIVATE_OSS === true && (SITE_FORCE_SV_DEFAULT_FG === true || hasRule)) this.search(input);
    else this.classicSearch(input);
  },
});
