/*
 * Checks how place files get from the booking site into localStorage and how suggestions are read
 * from them. One screen, created when the module loads, serves all tests, and each test logs in
 * first. The first three tests watch the loading state, the events and the stored text, and the
 * last one searches the files for the site's own airports and stations. The exact event lists and
 * the null checks hold only if events and stored files of an earlier test are gone by then.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { airports, stations } from '#site/data/places';
import { matchStations } from '#site/records/matches';
import { load } from '#test/framework';
import { createTestScreen } from '#test/modules/kormex/screen';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';

const screen = createTestScreen();
const handlers = 'modules.kormex.resources.handlers';
beforeAll(() => load(`${handlers}.AirResources`, `${handlers}.CitiesResources`));

const file = { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_L', firstChar: 'L' };
const readNames = (): string[] => screen.events.map(({ name }) => name);

test('a place file is requested only once by two calls in a row, and then stored', async () => {
  await screen.logInAs('AWHITFIELD');
  // No await separates the two calls, so the second one runs while the first file is still loading
  // and must not add another file.request event.
  screen.wrapper.getAutocompleteFile(file);
  screen.wrapper.getAutocompleteFile(file);
  expect(screen.wrapper.autoCompleteLoading()).toBe(true);
  expect(readNames()).toEqual(['file.request']);
  await screen.waitForSite();
  expect(screen.wrapper.autoCompleteLoading()).toBe(false);
  expect(readNames()).toEqual(['file.request', 'file.received']);
  expect(localStorage.getObject('AIRCAR_GB_L')).toContain('#LHR),Heathrow');
});

test('a response without places ends the loading state, and nothing is stored', async () => {
  await screen.logInAs('AWHITFIELD');
  screen.wrapper.getAutocompleteFile({ ...file, fileLabel: 'AIRCAR_GB_X', firstChar: 'X' });
  await screen.waitForSite();
  expect(readNames()).toEqual(['file.request', 'file.received']);
  expect(localStorage.getObject('AIRCAR_GB_X')).toBe(null);
});

/** Returns the places that the device suggests for a text. Loads the place file from the booking site if necessary. */
async function findSuggestions(
  handler: 'AirResources' | 'CitiesResources',
  text: string,
): Promise<LocationSuggestion[]> {
  const callback = vi.fn();
  const requestSuggestions = (): void =>
    Vanto.getClassInstance(`${handlers}.${handler}`).getSuggestions(text, callback);
  requestSuggestions();
  await screen.waitForSite();
  // Repeats the request only if the callback has had no answer yet, as when the file had to be
  // loaded first. If there is still no answer, the function returns undefined.
  if (callback.mock.calls.length === 0) requestSuggestions();
  return callback.mock.lastCall?.[0];
}

test('an error text in place of a place file is not stored, and one that is already stored is replaced by the file', async () => {
  const notice = 'Service temporarily unavailable';
  await screen.logInAs('AWHITFIELD');
  screen.controller.__getAutocompleteFileCallback({ response: { model: { fileAsString: notice } } }, 'AIRCAR_GB_L');
  expect(localStorage.getObject('AIRCAR_GB_L')).toBe(null);
  // Puts the notice into the storage directly, past the check in the callback. LHR can then be
  // found only if the stored text is rejected and the real file is loaded.
  localStorage.setObject('AIRCAR_GB_L', notice);
  expect(await findSuggestions('AirResources', 'LHR')).toMatchObject([{ iata: 'LHR' }]);
});

test('airports are found by their code, city and name, and stations by their name and city', async () => {
  await screen.logInAs('AWHITFIELD');
  for (const [code, { city, name }] of Object.entries(airports)) {
    for (const text of [code, city, name]) {
      const found = (await findSuggestions('AirResources', text)).map(({ iata }) => iata);
      expect(found, `${text} should find ${code}`).toContain(code);
    }
  }
  for (const [code, station] of Object.entries(stations)) {
    for (const text of [station.name, station.city]) {
      // The cityName of a suggestion is passed on as a locationCode, so a station counts as found
      // only if the site's own matching leads from the suggested text back to its code.
      const found = (await findSuggestions('CitiesResources', text)).flatMap(({ cityName }) =>
        matchStations({ locationCode: cityName }).map(({ locationCode }) => locationCode),
      );
      expect(found, `${text} should find ${code}`).toContain(code);
    }
  }
});
