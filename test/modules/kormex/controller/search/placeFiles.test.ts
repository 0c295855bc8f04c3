import { beforeAll, expect, test, vi } from 'vitest';
import { airports, stations } from '#site/data/places';
import { matchStations } from '#site/records/matches';
import { load } from '#test/framework';
import { useScreen } from '#test/modules/kormex/screen';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';

const screen = useScreen();
const handlers = 'modules.kormex.resources.handlers';
beforeAll(() => load(`${handlers}.AirResources`, `${handlers}.CitiesResources`));

const file = { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_L', firstChar: 'L' };
const readNames = (): string[] => screen.events.map(({ name }) => name);

test('a file is asked for once in a row, and kept', async () => {
  await screen.logInAs('AWHITFIELD');
  screen.wrapper.getAutocompleteFile(file);
  screen.wrapper.getAutocompleteFile(file);
  expect(screen.wrapper.autoCompleteLoading()).toBe(true);
  expect(readNames()).toEqual(['file.request']);
  await screen.waitForSite();
  expect(screen.wrapper.autoCompleteLoading()).toBe(false);
  expect(readNames()).toEqual(['file.request', 'file.received']);
  expect(localStorage.getObject('AIRCAR_GB_L')).toContain('#LHR),Heathrow');
});

test('a letter without places leaves nobody waiting', async () => {
  await screen.logInAs('AWHITFIELD');
  screen.wrapper.getAutocompleteFile({ ...file, fileLabel: 'AIRCAR_GB_X', firstChar: 'X' });
  await screen.waitForSite();
  expect(readNames()).toEqual(['file.request', 'file.received']);
  expect(localStorage.getObject('AIRCAR_GB_X')).toBe(null);
});

/** What the device finds for a text, with the site's own files. */
async function find(handler: 'AirResources' | 'CitiesResources', text: string): Promise<LocationSuggestion[]> {
  const answer = vi.fn();
  const look = (): void => Vanto.getClassInstance(`${handlers}.${handler}`).getSuggestions(text, answer);
  look();
  await screen.waitForSite();
  if (answer.mock.calls.length === 0) look();
  return answer.mock.lastCall?.[0];
}

test('a notice in place of a file is not kept, and one that was kept makes way for the file', async () => {
  const notice = 'Service temporarily unavailable';
  await screen.logInAs('AWHITFIELD');
  screen.controller.__getAutocompleteFileCallback({ response: { model: { fileAsString: notice } } }, 'AIRCAR_GB_L');
  expect(localStorage.getObject('AIRCAR_GB_L')).toBe(null);
  localStorage.setObject('AIRCAR_GB_L', notice);
  expect(await find('AirResources', 'LHR')).toMatchObject([{ iata: 'LHR' }]);
});

test('every place of the sample site is found by its code, its city and its name', async () => {
  await screen.logInAs('AWHITFIELD');
  for (const [code, { city, name }] of Object.entries(airports)) {
    for (const text of [code, city, name]) {
      const found = (await find('AirResources', text)).map(({ iata }) => iata);
      expect(found, `${text} should find ${code}`).toContain(code);
    }
  }
  for (const [code, station] of Object.entries(stations)) {
    for (const text of [station.name, station.city]) {
      const found = (await find('CitiesResources', text)).flatMap(({ cityName }) =>
        matchStations({ locationCode: cityName }).map(({ locationCode }) => locationCode),
      );
      expect(found, `${text} should find ${code}`).toContain(code);
    }
  }
});
