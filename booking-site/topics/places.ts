/*
 * Finds the places for a search form. One action delivers the suggestion file for a first letter,
 * with airports or stations. The other two turn the departure and arrival of a search into lists
 * of matching places and add the search rule that follows from the continents of the first
 * matches. Both run the common search check before they look for places.
 */
import * as v from 'valibot';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { InitSearchModel } from '#kormex/records/search/InitSearchModel';
import { type CountryCode, countries } from '../data/places';
import { filledText, language } from '../fields';
import { assertValid } from '../InvalidRequest';
import { matchAirports, matchAirportsNearStation, matchStations } from '../records/matches';
import { createAirportFile, createStationFile } from '../records/placeFile';
import { checkSearch, searchInput } from '../searchInput';
import { createDemoSearch } from '../shopping';
import { defineAction, type Topic } from '../Topic';

const autoComplete = defineAction('autoComplete', {
  input: v.strictObject({
    language: v.nullable(language),
    folder: filledText,
    fileLabel: filledText,
    firstChar: v.pipe(v.string(), v.length(1)),
  }),
  run({ folder, fileLabel, firstChar, ...input }, { site, traveller }) {
    const isAir = folder === 'AIRCAR';
    const provider = site.parameters[traveller.site].SITE_RAIL_PROVIDER || 'SNCF';
    assertValid(isAir || folder === provider, `folder must be AIRCAR or ${provider}`);
    // Airport files exist per language, while station files are requested without one. That is why
    // the language must be null for stations.
    const languageOfFile = isAir ? traveller.language : null;
    assertValid(input.language === languageOfFile, `language must be ${languageOfFile}`);
    // Joins the parts that are present: folder AIRCAR, language GB and letter M give
    // "AIRCAR_GB_M". For stations, the null language is filtered out, which leaves only the folder
    // and the letter.
    const label = [folder, languageOfFile, firstChar].filter(Boolean).join('_');
    assertValid(fileLabel === label, `fileLabel must be ${label}`);
    const createFile = isAir ? createAirportFile : createStationFile;
    return { fileAsString: createFile(firstChar, traveller.language) };
  },
});

type MatchedPlaces = Omit<InitSearchModel, 'searchType' | 'rule_id'>;

/**
 * Only the first match counts. The continent is the first part of the country's time zone, so
 * "Europe/Paris" gives "Europe". An empty list gives undefined.
 */
const getContinent = ([place]: LocationBean[]): string | undefined =>
  place && countries[place.countryCode as CountryCode].zone.split('/')[0];

/**
 * Returns the company's search rule for a trip: "OVERSEAS" if the trip leads to another continent, and "_DEF_"
 * otherwise. With "OVERSEAS", the application may list each bound separately instead of whole trips.
 */
function getSearchRule({ bLocationList, eLocationList, bRailLocationList, eRailLocationList }: MatchedPlaces): string {
  // An air list takes precedence over a rail list, even if it is empty. If just one end has no
  // match, its undefined continent differs from the other and the rule is "OVERSEAS". If both ends
  // have none, they count as equal and the rule is "_DEF_".
  const from = getContinent(bLocationList ?? bRailLocationList ?? []);
  return from === getContinent(eLocationList ?? eRailLocationList ?? []) ? '_DEF_' : 'OVERSEAS';
}

const initSearch = defineAction('initSearch', {
  input: searchInput,
  bookingFlowRole: 'step',
  run(input, context) {
    checkSearch(input, context);
    const { searchType, departure, arrival, tripReason = null } = input;
    // Kept in the booking for later steps. A search without a reason overwrites an earlier one
    // with null.
    context.booking.tripReasonCode = tripReason;
    // Fills only the pair of lists that belongs to the search type, so the response doesn't
    // contain the other pair.
    const places: MatchedPlaces =
      searchType === 'AIR'
        ? { bLocationList: matchAirports(departure), eLocationList: matchAirports(arrival) }
        : { bRailLocationList: matchStations(departure), eRailLocationList: matchStations(arrival) };
    return { searchType, ...places, rule_id: getSearchRule(places) };
  },
});

/**
 * Returns the airports for a mixed search, which covers flights and trains. If a station has already been found, the
 * airport is in its town. Otherwise, it is found by the text that the traveller entered.
 */
const initAirportsForMixedSearch = defineAction('initAirportsForMixedSearch', {
  input: searchInput,
  bookingFlowRole: 'step',
  run(input, context) {
    checkSearch(input, context);
    const { departure, arrival, railDepartureStation, railArrivalStation } = input;
    // Each end is decided separately, so a found station at the departure can be combined with a
    // text search at the arrival.
    const places: MatchedPlaces = {
      bLocationList: railDepartureStation ? matchAirportsNearStation(railDepartureStation) : matchAirports(departure),
      eLocationList: railArrivalStation ? matchAirportsNearStation(railArrivalStation) : matchAirports(arrival),
    };
    return { searchType: 'MIXED', ...places, rule_id: getSearchRule(places) };
  },
});

export const places: Topic = {
  actions: [autoComplete, initSearch, initAirportsForMixedSearch],
  demo: {
    autocomplete(client) {
      client.logIn();
      // The label has to agree with the other three values, and the language with that of the demo
      // traveller, or the action rejects the request.
      const label = { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_M', firstChar: 'M' };
      return client.request('autoComplete', label);
    },
    initSearch(client) {
      client.logIn();
      return client.request('initSearch', createDemoSearch());
    },
    initAirportsForMixedSearch(client) {
      client.logIn();
      return client.request('initAirportsForMixedSearch', createDemoSearch());
    },
  },
};
