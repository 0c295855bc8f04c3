/*
 * Runs the airport and city searches on a small data file in the compact text format that the
 * handlers parse. Most tests pass that text directly to `_getSuggestions`; the last one goes
 * through `getSuggestions`, which first picks a file by the text's first letter. The entries are
 * chosen so that country, state, city group, accent and code matching each make a visible
 * difference.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';

/**
 * A block starts with the country in brackets, then an optional state, then entries that start
 * with `#` and a three-letter code. The character after the code tells the kind of entry: `{`
 * opens a city with several airports, and `)` is an airport of that city.
 */
const canada =
  '[CACanada]QCQuebec#YMQ{2,Montreal#YMX),Mirabel#YUL),P Trudeau International]ONOntario#YOW-,Ottawa#ZZS(,M Sila';
/**
 * The part after `~` gives Basel a country of its own, which differs from that of its block.
 */
const france =
  '[FRFrance#MLH{1,Mulhouse#BSL),Basel Euroairport~CHSwitzerland#CFE{1,Clermont-Ferrand#CFX),Aulnat#NCE-,Nicé';
const australia =
  '[AUAustralia]VIVictoria#MEL+2,Melbourne,Melbourne Airport#AVV),Avalon#MEB),Essendon#LCY(,Lucy,Melton';
const sweden = '[SESweden#ORB-,Örebro#OSD{1,Åre Östersund#OSF),Frösön Östra';
const file = canada + france + sweden + australia;

beforeAll(async () => {
  await startFramework();
  await load('vanto.resources.handlers.AIRResourcesHandler', 'vanto.resources.handlers.CitiesResourcesHandler');
});

const short = ({ type, iata, cityName, airportName, exactMatch }: LocationSuggestion): string =>
  `${type} ${iata} ${cityName}/${airportName}${exactMatch ? ' exact' : ''}`;

// A match on a city also returns its airports, while a match on an airport's name returns only
// that airport. Matching by code marks the whole group as exact. Entries marked with `(` are never
// suggested here, so neither `zzs` nor Melton appears. Text with a valid percent escape is
// decoded, and a stray `%` must not throw.
test.each([
  ['montreal', ['1 YMQ Montreal/null', '2 YMX Montreal/Mirabel', '2 YUL Montreal/P Trudeau International']],
  [
    'ymq',
    ['1 YMQ Montreal/null exact', '2 YMX Montreal/Mirabel exact', '2 YUL Montreal/P Trudeau International exact'],
  ],
  ['mirabel', ['4 YMX Montreal/Mirabel']],
  ['ottawa', ['5 YOW Ottawa/Ottawa']],
  ['clermont-ferrand', ['1 CFE Clermont-Ferrand/null', '2 CFX Clermont-Ferrand/Aulnat']],
  ['aulnat', ['4 CFX Clermont-Ferrand/Aulnat']],
  ['nice', ['5 NCE Nicé/Nicé']],
  ['orebro', ['5 ORB Örebro/Örebro']],
  ['åre ost', ['1 OSD Åre Östersund/null', '2 OSF Åre Östersund/Froson Ostra']],
  [
    'mel',
    [
      '7 MEL Melbourne/Melbourne Airport exact',
      '2 MEL Melbourne/Melbourne Airport exact',
      '2 AVV Melbourne/Avalon exact',
      '2 MEB Melbourne/Essendon exact',
    ],
  ],
  ['ess', ['4 MEB Melbourne/Essendon']],
  ['zzs', []],
  ['p%20trud', ['4 YUL Montreal/P Trudeau International']],
  ['100%', []],
])('suggests the right airports for "%s"', (text, expected) => {
  const handler = new vanto.resources.handlers.AIRResourcesHandler();
  expect(handler._getSuggestions(text, file)?.map(short)).toEqual(expected);
});

test('an airport has the state and country of its block in the file, or its own country', () => {
  const handler = new vanto.resources.handlers.AIRResourcesHandler();
  const areas = ['mirabel', 'basel', 'mulhouse', 'avalon'].map((text) => {
    const { countryCode, countryName, stateCode, stateName } = handler._getSuggestions(text, file)![0];
    return [countryCode, countryName, stateCode, stateName];
  });
  // The French block follows one with states, so an empty state shows that the previous block's
  // state isn't carried over.
  expect(areas).toEqual([
    ['CA', 'Canada', 'QC', 'Quebec'],
    ['CH', 'Switzerland', '', ''],
    ['FR', 'France', '', ''],
    ['AU', 'Australia', 'VI', 'Victoria'],
  ]);
});

test('cities are found by code and by any of their names, with or without accents', () => {
  const handler = new vanto.resources.handlers.CitiesResourcesHandler();
  // Here the `(` entries are the ones that are found. Any of their names can match, but for a
  // match by code the first name is shown.
  const cities = `${file}#XAC(,Acheres,Béziers,Bézigny`;
  const find = (text: string) => handler._getSuggestions(text, cities)?.map(({ iata, cityName }) => [iata, cityName]);
  expect(find('melt')).toEqual([['LCY', 'Melton']]);
  expect(find('beziers')).toEqual([['XAC', 'Béziers']]);
  expect(find('xac')).toEqual([['XAC', 'Acheres']]);
  expect(find('montreal')).toEqual([]);
  expect(handler.suggestionToLabel(handler._getSuggestions('xac', cities)![0])).toBe('Acheres (XAC)');
});

test('the first letter and the region determine the data file', () => {
  const handler = new vanto.resources.handlers.AIRResourcesHandler();
  const getSuggestedLabels = (text: string) => {
    // This value would remain if the callback weren't called before `getSuggestions` returns,
    // which it must be because the files are already loaded.
    let labels: unknown = 'none yet';
    handler.getSuggestions(text, (suggestions: LocationSuggestion[] | null) => {
      labels = suggestions?.map((suggestion) => handler.suggestionToLabel(suggestion)) ?? null;
    });
    return labels;
  };
  // The file is named after the upper-case first letter, or after its character code if it has an
  // accent: É has the code 201.
  for (const name of ['M', '201']) vanto.core.DownloadMgr.loadFileContent(`vanto/resources/AIR/US/${name}.txt`, file);
  expect(getSuggestedLabels('mirabel')).toEqual(['Montreal,Mirabel (YMX)']);
  expect(getSuggestedLabels('éss')).toEqual(['Melbourne,Essendon (MEB)']);
  // Texts that are too short or don't start with a letter give null, unlike a search without
  // matches, which gives an empty list.
  expect(['', 'mi', '1abc', ' mi'].map(getSuggestedLabels)).toEqual([null, null, null, null]);
  // A file that failed to load counts as one without matches.
  vanto.core.DownloadMgr.loadFileContent('vanto/resources/AIR/US/Z.txt', null, true);
  expect(getSuggestedLabels('zurich')).toEqual([]);
});
