import type { PageId } from '#kormex/cfg/PageId';
import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { RequestedPlace, SearchInput } from '#kormex/records/search/SearchInput';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { ResponseTo } from '../server/responses';

type PlacesResponse = ResponseTo<'initSearch' | 'initAirportsForMixedSearch'>;
type Places = NonNullable<NonNullable<PlacesResponse['response']>['model']>;
type Candidates = LocationBean[] | null | undefined;

/** The field names, pages and error messages for the two ends of a trip: first the departure, then the arrival. */
const tripEnds = [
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

type TripEnd = (typeof tripEnds)[number];

/** The variable parts of the name under which usage tracking records a search, such as "MOB_Search_air_RoundTrip". */
const trackedSearchTypes: Record<string, string | undefined> = { AIR: 'air_', MIXED: 'mixed_', RAIL: 'rail_' };
const trackedTripTypes: Record<string, string | undefined> = { R: 'RoundTrip', O: 'One-Way' };

const getCodeOrName = ({ iata, cityCode, locationCode, cityName, locationName }: RequestedPlace): string =>
  iata || cityCode || locationCode || cityName || locationName || '';

const isAmbiguous = (candidates: Candidates): boolean => !!candidates && candidates.length > 1;
const isUnknown = (candidates: Candidates): boolean => candidates?.length === 0;

/**
 * Selects the airport or station for the departure and the arrival if there is only one match. Returns the ends of the
 * trip that still need one.
 */
function selectUniqueMatches(input: SearchInput, places: Places, kind: 'airport' | 'station'): TripEnd[] {
  for (const end of tripEnds) {
    const candidates = places[end[`${kind}s`]];
    if (candidates?.length === 1) input[end[kind]] = candidates[0];
  }
  return tripEnds.filter((end) => !input[end[kind]]);
}

/**
 * Has the booking site look up the typed places, lets the traveller choose if there are several matches, and then
 * requests the offers.
 */
export const search = defineMembers<Controller>()({
  initSearch(inputOrJson: SearchInput | string): void {
    const input = readRecord(inputOrJson);
    const { searchType, tripType, tripReason } = input;
    this._trackAction(`MOB_Search_${trackedSearchTypes[searchType] ?? ''}${trackedTripTypes[tripType] ?? ''}`);
    this.setSelectedTripReason(tripReason);
    this.__showSearchLoader(input);
    const callback = { fn: this.__initSearchCallback, args: input };
    this.closeSiteTripBeforeSearch(() => this._submitJsonRequest('initSearch', input, callback));
  },
  /**
   * Called when the booking site has looked up the typed places. Discards the previous search and continues the new
   * one.
   */
  __initSearchCallback(response: PlacesResponse, input: SearchInput): void {
    const places = this.__handleResponse(response);
    if (!places) return;
    this.__clearFlowData('search');
    Object.assign(this.data, { searchInput: input, isClassicSearchActive: false });
    if (places.searchType === 'AIR') this.__handleAirportMatches(places);
    else if (places.searchType === 'RAIL' || places.searchType === 'MIXED') this.__handleStationMatches(places);
    else this.showGeneralError();
  },

  /** Shows the search criteria on the loading screen. */
  __showSearchLoader({ searchType, tripType, departure, arrival, departureDate }: SearchInput): void {
    const { RoundTrip, OneWay } = this.getResourceSet().res.search.label;
    const route = `${getCodeOrName(departure)}&nbsp;>&nbsp;${getCodeOrName(arrival)}`;
    // External callers may pass a `Date`, or no date at all.
    const date = vanto.utils.Date.format(new Date(departureDate ?? ''), 'dd/MM/yyyy');
    const messages = [tripType === 'R' ? RoundTrip : OneWay, date];
    if (trackedSearchTypes[searchType]) messages.unshift(route);
    this.raiseEvent({ name: 'search.loading', messages });
  },

  __handleStationMatches(places: Places): void {
    const input = this.data.searchInput as SearchInput;
    const { searchType, bRailLocationList, eRailLocationList } = places;
    input.searchType = searchType;
    const unresolvedEnds = selectUniqueMatches(input, places, 'station');
    if (unresolvedEnds.length > 0) {
      this.raiseEvent('search.loaded');
      this.data.locationDecodingList = { bRailLocationList, eRailLocationList };
      const ambiguousEnd = unresolvedEnds.find(({ stations }) => isAmbiguous(places[stations]));
      if (ambiguousEnd) {
        kormex.appCtrl.load(ambiguousEnd.stationPage);
        return;
      }
    }
    if (searchType === 'MIXED') {
      this.initAirportsForMixedSearch(input);
      return;
    }
    const unknownEnd = unresolvedEnds.find(({ stations }) => isUnknown(places[stations]));
    if (unknownEnd) {
      this.__showNoMatchError(unknownEnd);
      return;
    }
    for (const { airport, airports } of tripEnds) input[airport] = places[airports]?.[0];
    this.__requestOffers(places);
  },

  initAirportsForMixedSearch(inputOrJson: SearchInput | string): void {
    const input = readRecord(inputOrJson);
    // The booking site accepts only the latest page ticket. The one in the input may be outdated.
    input.pageTicket = this.getPageTicket();
    this.data.searchInput = input;
    this.__showSearchLoader(input);
    this._submitJsonRequest('initAirportsForMixedSearch', input, { fn: this.__initAirportsForMixedSearchCallback });
  },
  __initAirportsForMixedSearchCallback(response: PlacesResponse): void {
    this.raiseEvent('search.loaded');
    const places = this.__handleResponse(response);
    if (!places) return;
    this.__handleAirportMatches(places);
  },

  __handleAirportMatches(places: Places): void {
    const input = this.data.searchInput as SearchInput;
    const { searchType, bLocationList, eLocationList } = places;
    input.searchType = searchType;
    const unresolvedEnds = selectUniqueMatches(input, places, 'airport');
    if (unresolvedEnds.length === 0) {
      this.__requestOffers(places);
      return;
    }
    this.raiseEvent('search.loaded');
    this.data.locationDecodingList = { bLocationList, eLocationList };
    const unresolvedEnd = unresolvedEnds.find(
      ({ airports }) => isAmbiguous(places[airports]) || isUnknown(places[airports]),
    );
    if (!unresolvedEnd) this.showGeneralError();
    else if (isAmbiguous(places[unresolvedEnd.airports])) kormex.appCtrl.load(unresolvedEnd.airportPage);
    else if (searchType === 'MIXED') this.__askForNearbyAirport(unresolvedEnd);
    else this.__showNoMatchError(unresolvedEnd);
  },

  __showNoMatchError({ noMatch: { code, text } }: TripEnd): void {
    const messages = this.createError(code, 'E', this.getResourceSet().res.location.label[text]);
    // If the traveller has just selected the other place on a separate page, return to the search form, where the
    // unknown place can be corrected.
    if (this.getCurrentLayout().endsWith('LocationDecoding')) kormex.appCtrl.load(getSearchPage(this), messages);
    else this.raiseEvent({ name: 'error.display', messages });
  },

  /** Called when a town has no airport. Asks the traveller for one nearby. */
  __askForNearbyAirport(end: TripEnd): void {
    const tmpSearchInput = this.data.searchInput as SearchInput;
    this.data.missingAirport = { tmpSearchInput, location: end === tripEnds[0] ? 0 : 1, used: false };
    const page: PageId = 'kormex/lookForAirport';
    const isShown = this.getCurrentLayout() === page;
    kormex.appCtrl.load(page, [createOwnMessage(this.getResourceSet().res.location.label.MissingAirport, 'E')]);
    if (isShown) this.raiseEvent('update');
  },

  /**
   * Requests the offers. The booking site's settings, and sometimes a rule for this search, decide whether the outbound
   * and the inbound are selected separately (`search`) or together (`classicSearch`).
   */
  __requestOffers({ rule_id: ruleId }: Places): void {
    const { SITE_ACTIVATE_OSS, SITE_FORCE_SV_DEFAULT_FG } = this.getSiteParameters() ?? {};
    const hasRule = !!ruleId && ruleId !== '_DEF_';
    const input = this.data.searchInput as SearchInput;
    if (SITE_ACTIVATE_OSS === true && (SITE_FORCE_SV_DEFAULT_FG === true || hasRule)) this.search(input);
    else this.classicSearch(input);
  },
});
