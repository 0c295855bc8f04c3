/*
 * Checks how the site turns typed text into airports and stations, and in which language it names
 * them. The searches send the text as entered and compare the codes of the places found. A mixed
 * search takes two requests: the first finds stations, the second finds airports for the chosen
 * station.
 */
import { expect, test } from 'vitest';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SiteClient } from '#site/SiteClient';
import { createTestSite, logInTo } from './testSite';

/**
 * The text fills the name and both code fields alike, so the site itself has to find out whether
 * it is a code or a name.
 */
const createPlace = (text: string) => ({ cityName: text, iata: text, locationCode: text, type: 'undefined' });

function createSearch(searchType: SearchInput['searchType'], from: string, to = 'Vienna'): SearchInput {
  return {
    searchType,
    tripType: 'R',
    departure: createPlace(from),
    arrival: createPlace(to),
    departureDate: '2027/01/31 08:00:00',
    arrivalDate: '2027/02/02 18:00:00',
    timeWindow: '2',
    tripReason: 'CUSTOMER',
    isDirectTrips: false,
  };
}

const logIn = (): SiteClient => logInTo(createTestSite(), 'EBRANDT');

/**
 * An empty list gives an empty text, but a missing list gives undefined. The rows that expect ''
 * therefore require a list without entries.
 */
const readCodes = (places?: LocationBean[] | null) => places?.map(({ locationCode }) => locationCode).join(' ');

// A city code such as LON stays one place, while the city's name is resolved to its airports. The
// beginning of a name is enough: "Portl" finds both PDX and PWM.
test.each([
  // Codes and names of airports and their cities.
  ['LHR', 'LHR'],
  ['LON', 'LON'],
  ['lon', 'LON'],
  ['London', 'LCY LGW LHR LTN STN'],
  ['gatwick', 'LGW'],
  ['Birmingham', 'BHM BHX'],
  ['Zürich', 'ZRH'],
  ['Köln', 'CGN'],
  ['Londres', 'LCY LGW LHR LTN STN'],
  ['Portl', 'PDX PWM'],
  // Stations in towns with and without an airport, and texts that match nothing.
  ['FRLPD', 'LYS'],
  ['Lyon Part Dieu', 'LYS'],
  ['York', ''],
  ['Xyzzy', ''],
  ['x', ''],
])('a flight search from "%s" finds the airports "%s"', (text, codes) => {
  expect(readCodes(logIn().request('initSearch', createSearch('AIR', text)).bLocationList)).toBe(codes);
});

test.each([
  // Names of stations and towns, codes of airports, and a text that matches nothing.
  ['York', 'GBYRK', ''],
  ['Lyon Part Dieu', 'FRLPD', 'LYS'],
  ['Milan Centrale', 'ITMIL', 'MIL'],
  ['Paris Gare', 'FRPLY FRPNO', 'PAR'],
  ['BRU', 'BEBRU', 'BRU'],
  ['LBA', '', 'LBA'],
  ['Xyzzy', '', ''],
])('a mixed search from "%s" finds the stations "%s" and the airports "%s"', (text, stations, airports) => {
  const client = logIn();
  const search = createSearch('MIXED', text);
  const { bRailLocationList } = client.request('initSearch', search);
  expect(readCodes(bRailLocationList)).toBe(stations);
  // The first station is passed on, as if it had been chosen. For "Paris Gare" that is FRPLY,
  // which leads to PAR. For "LBA" there is none, and the airport must be found from the text
  // alone.
  const railDepartureStation = bRailLocationList?.[0];
  const response = client.request('initAirportsForMixedSearch', { ...search, railDepartureStation });
  expect(readCodes(response.bLocationList)).toBe(airports);
});

test("places, trip reasons and classes are named in the traveller's language", () => {
  const client = logInTo(createTestSite(), 'KLENZ');
  const request = { language: 'DE', folder: 'AIRCAR', fileLabel: 'AIRCAR_DE_M', firstChar: 'M' };
  // `[^[]*` can't pass the next opening bracket, so München must be listed in the block of Germany
  // and not in that of a later country.
  expect(client.request('autoComplete', request).fileAsString).toMatch(/\[DEDeutschland#[^[]*#MUC\+,München,/);
  const { siteParameters, railCabins } = client.logIn({}, 'mobileSessionDuplicated');
  expect([siteParameters?.tripReasons?.[0].name, railCabins?.[0].name]).toEqual(['Kundenbesuch', '1. Klasse']);
  expect(client.request('initSearch', createSearch('AIR', 'FRA')).eLocationList).toMatchObject([{ cityName: 'Wien' }]);
});

test.each([
  ['AWHITFIELD', '[BE,Brugge,Bruges,Bruxelles Midi,Brussels Midi'],
  ['KLENZ', '[BE,Brugge,Bruges,Bruxelles Midi,Brüssel'],
])(
  "the station file for %s contains the local names of stations, and their names in the traveller's language",
  (who, expected) => {
    // The request names no language, so the difference between the two files can only come from
    // the traveller who is logged in.
    const request = { language: null, folder: 'SNCF', fileLabel: 'SNCF_B', firstChar: 'B' };
    expect(logInTo(createTestSite(), who).request('autoComplete', request).fileAsString).toContain(expected);
  },
);

test('a trip to another continent has its own search rule', () => {
  const client = logIn();
  // The departure is the same in both searches, so only the destination can change the rule.
  const findRule = (to: string) => client.request('initSearch', createSearch('AIR', 'Amsterdam', to)).rule_id;
  expect(['Rome', 'Boston'].map(findRule)).toEqual(['_DEF_', 'OVERSEAS']);
});
