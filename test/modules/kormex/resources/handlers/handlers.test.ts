/*
 * Checks how the suggestion handlers for airports, cities and stations search the texts stored in
 * the browser, and what they do without them. Most tests put a file into `localStorage` under a
 * key that ends with the first letter of the typed text, then call the handler and read what it
 * passed to its callback. The last test covers the handler that asks the booking site instead.
 * Storage and the shared `getFile` mock are emptied before each test, since a file left behind
 * would hide a missing one.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { RailSuggestion } from '#kormex/resources/handlers/RailSuggestion';
import { load } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';

const handlers = 'modules.kormex.resources.handlers';
/**
 * Avalon and Essendon follow Melbourne without naming a city, and the first case below expects
 * them as airports of Melbourne.
 */
const australia =
  '[AUAustralia]VIVictoria#MEL+2,Melbourne,Melbourne Airport#AVV),Avalon#MEB),Essendon#ZZS(,M Sila' +
  '[FRFrance#MCU|,Montluçon#MPL{2,Mont Ville#MVV),Megève#MCX|,Montaigu';
/**
 * Stands in for the download of a file and never delivers one, so a handler that needs a missing
 * file leaves its callback uncalled.
 */
const getFile = vi.fn();

beforeAll(async () => {
  await startMainController();
  await load(`${handlers}.AirResources`, `${handlers}.CitiesResources`, `${handlers}.RailResources`);
});

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  getFile.mockClear();
  const { controller } = createMainController();
  // The language becomes part of the key of the airport files, as in AIRCAR_GB_M. The station
  // files, such as SNCF_P, have none.
  controller.data.user = { preferredLanguage: 'GB' } as never;
  controller.getAutocompleteFile = getFile;
});

/**
 * Returns the suggestions that a handler passes to its callback, or "nothing yet" if it doesn't call back immediately.
 */
function getSuggestions<Suggestion>(
  name: 'AirResources' | 'CitiesResources',
  text: string,
): Suggestion[] | null | string {
  // The initial text tells a callback that hasn't run from one that received null.
  let result: Suggestion[] | null | string = 'nothing yet';
  const handler = Vanto.getClassInstance(`${handlers}.${name}`) as vanto.resources.handlers.AIRResourcesHandler;
  handler.getSuggestions(text, (suggestions: Suggestion[] | null) => {
    result = suggestions;
  });
  return result;
}

const findAirports = (text: string): unknown => {
  const result = getSuggestions<LocationSuggestion>('AirResources', text);
  // A null from the handler becomes undefined here. In the cases below, undefined therefore means
  // that the handler answered without a list, while an empty array means that it searched and
  // found nothing.
  return typeof result === 'string'
    ? result
    : result?.map(({ type, iata, cityName, airportName }) => `${type} ${iata} ${cityName}/${airportName}`);
};

test.each([
  [
    'mel',
    [
      '7 MEL Melbourne/Melbourne Airport',
      '2 MEL Melbourne/Melbourne Airport',
      '2 AVV Melbourne/Avalon',
      '2 MEB Melbourne/Essendon',
    ],
  ],
  ['mess', []],
  ['M Sila', []],
  ['Montluçon', ['5 MCU Montluçon/Montluçon']],
  ['MONTLUÇON', ['5 MCU Montluçon/Montluçon']],
  // Montaigu also belongs to Mont Ville, but isn't suggested with it, since "|" marks it as a city of its own.
  ['mont v', ['1 MPL Mont Ville/null', '2 MVV Mont Ville/Megeve']],
  ['me', undefined],
  ['', undefined],
  ['1mel', undefined],
])('returns the airport suggestions for "%s"', (text, expected) => {
  localStorage.setObject('AIRCAR_GB_M', australia);
  expect(findAirports(text)).toEqual(expected);
});

// The letter of the file is the first letter without its accent: "Évry" needs the file for E, and
// "Łódź" the one for L.
test.each([
  ['AirResources', 'Évry', { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_E', firstChar: 'E' }],
  ['AirResources', 'Łódź', { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_L', firstChar: 'L' }],
  ['CitiesResources', 'ñu', { language: null, folder: 'SNCF', fileLabel: 'SNCF_N', firstChar: 'N' }],
] as const)('%s requests a missing file before it returns suggestions', (name, text, file) => {
  sessionStorage.setObject('siteParameters', { SITE_RAIL_PROVIDER: '' });
  expect(getSuggestions(name, text)).toBe('nothing yet');
  expect(getFile).toHaveBeenCalledExactlyOnceWith(file);
});

test.each([
  ['AirResources', 'sao paulo', 'São Paulo'],
  ['AirResources', 'SÃO PAULO', 'São Paulo'],
  ['AirResources', 'kobenhavn', 'København'],
  ['AirResources', 'lodz', 'Łódź'],
  ['AirResources', 'istanbul', 'İstanbul'],
  ['CitiesResources', 'nimes', 'Nîmes'],
  ['CitiesResources', 'nîmes', 'Nimes'],
  ['CitiesResources', 'istanbul', 'İstanbul'],
] as const)('%s ignores accents and capitals: "%s" finds %s', (name, text, place) => {
  const letter = text[0].toUpperCase();
  sessionStorage.setObject('siteParameters', { SITE_RAIL_PROVIDER: '' });
  localStorage.setObject(`AIRCAR_GB_${letter}`, `[XXCountry#XXX-,${place}`);
  // İzmir precedes the place because "İ" becomes two code units in lower case. A position found in
  // a lower-cased copy of the text would be off by one in the original. It must not be suggested
  // itself, as the expected array has one element.
  localStorage.setObject(`SNCF_${letter}`, `[XX,İzmir,${place}`);
  expect(getSuggestions(name, text)).toMatchObject([{ cityName: place }]);
});

test('suggests at most ten stations whose names start with the text, and each name once per country', () => {
  const many = Array.from({ length: 12 }, (_station, index) => `Porto ${index}`);
  // The array is joined with commas, which gives twelve stations from "Porto 0" to "Porto 11", two
  // more than may be suggested.
  localStorage.setObject('SNCF_P', `[FR,Paris Nord,Paris Orly*,Paris Nord[BE,Paris Nord[PT,${many}`);
  const find = (text: string): unknown =>
    (getSuggestions<RailSuggestion>('CitiesResources', text) as RailSuggestion[])?.map(
      ({ locationCode, countryCode }) => `${locationCode} ${countryCode}`,
    );
  // The second "Paris Nord" of France is dropped and the Belgian one stays. The asterisk isn't
  // part of the name.
  expect(find('PAR')).toEqual(['Paris Nord FR', 'Paris Orly FR', 'Paris Nord BE']);
  expect(find('porto')).toHaveLength(10);
  expect(find('pa')).toEqual([]);
  expect(find('100%')).toBeUndefined();
});

test('removes the marks around the typed text from the station names of the booking site', async () => {
  const station = {
    alias: 'STO',
    city: 'Stockholm',
    country: { code: 'SE', name: 'Sweden' },
    iata: 'XEV',
    location: { code: '7400001', name: '<@Sto@>ckholm C' },
    state: '',
  };
  const submit = vi
    .spyOn(vanto.modules.RequestMgr, 'submitJsonRequest')
    .mockImplementation((_action, _input, callback) => {
      // Calls back before the request method returns, with the same station for whatever text was
      // sent. The empty list expected for "st" is therefore not simply this answer.
      (callback as { fn: (answer: object) => void }).fn({
        response: { model: { content: { locationList: [station] } } },
      });
      return 0;
    });
  const onSuggestions = vi.fn();
  const handler = new modules.kormex.resources.handlers.RailResources();
  handler.getSuggestions('sto', onSuggestions);
  handler.getSuggestions('st', onSuggestions);
  expect(submit.mock.calls[0].slice(0, 2)).toMatchObject([
    { moduleName: 'modules.airrail.search', actionName: 'autocomplete' },
    { term: 'sto', lang: 'GB', site: 'ABCD1234' },
  ]);
  submit.mockRestore();
  expect(onSuggestions.mock.calls.map(([suggestions]) => suggestions)).toMatchObject([
    [{ type: 'rail', locationName: 'Stockholm C', locationCode: '7400001', countryCode: 'SE', stateCode: null }],
    [],
  ]);
});
