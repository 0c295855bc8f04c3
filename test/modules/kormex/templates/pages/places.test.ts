/*
 * Types into the place fields and picks suggestions as a traveller would, then checks the rows,
 * the stored locations and the opened pages. The first tests stay on the pages for departure and
 * arrival, where suggestions and recent places share one list. The later ones start whole searches
 * with ambiguous towns, follow the pages that ask which airport or station is meant, and check the
 * search that is sent again. The test user is logged in before each test, and the screen records
 * the pages that the program opens.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { SearchInput, SearchType } from '#kormex/records/search/SearchInput';
import { formatSearchDate } from '#site/shopping';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();
beforeEach(() => screen.logInAs('EBRANDT'));

const findField = () => document.getElementById('writtenLocation') as HTMLInputElement;
const readRows = () => screen.read('.placeRows .OnerowInput');
const readMessage = () => screen.read('.tooltip-error');

/**
 * Fires the input event by hand, since setting the value from code fires none, and then waits for
 * the site to answer.
 */
async function type(text: string): Promise<void> {
  findField().value = text;
  findField().dispatchEvent(new Event('input', { bubbles: true }));
  await screen.waitForSite();
}

/**
 * Picks an arrival place from the list. Rows are counted from 1, and suggestions stand above
 * recent places, so the default takes the first suggestion.
 */
async function pick(text: string, row = 1): Promise<void> {
  await screen.showPage('kormex/to');
  await type(text);
  screen.tap(`.placeRows .OnerowInput:nth-child(${row})`);
}

test('places are suggested from the third letter on, and selected places are offered again as recent places', async () => {
  await screen.showPage('kormex/from');
  await type('lo');
  expect(readRows()).toEqual([]);
  // Keyboards with word completion add a space after the word.
  await type('lon ');
  expect(readRows().slice(0, 2)).toEqual(['London United Kingdom', 'London London City (LCY), United Kingdom']);
  screen.tap('.placeRows .OnerowInput:nth-child(2)');
  expect(screen.opened).toEqual(['kormex/search']);
  expect(screen.wrapper.getDepartureLocation()).toMatchObject({ cityName: 'London', locationCode: 'LCY' });

  // The newest pick comes first. London City is picked here too, yet it is missing from the list
  // below, where it is already the departure.
  for (const text of ['rome', 'athens', 'lcy', 'oslo', 'porto', 'riga']) await pick(text);
  await screen.showPage('kormex/to');
  expect(readRows().map((row) => row.split(' ')[0])).toEqual(['Riga', 'Porto', 'Oslo', 'Athens', 'Rome']);
  await type('oslo');
  // Oslo moves up as a suggestion and isn't repeated among the recent places.
  expect(readRows().map((row) => row.split(' ')[0])).toEqual(['Oslo', 'Riga', 'Porto', 'Athens', 'Rome']);
  expect(screen.read('.recentPlaces')).toEqual(['Recent places']);
});

test('typing a letter that no place begins with removes the previous suggestions', async () => {
  await screen.showPage('kormex/to');
  await type('lon');
  await type('x');
  expect(readRows()).toEqual([]);
});

test('a loading indicator is shown until the suggestions arrive or the request fails', async () => {
  const isWaiting = (): boolean => !!document.querySelector('.placesLoading');
  await screen.showPage('kormex/to');
  // The promise is kept without awaiting it, so that the indicator can be read while the request
  // is still running.
  const found = type('lon');
  expect(isWaiting()).toBe(true);
  await found;
  expect([isWaiting(), readRows().length > 0]).toEqual([false, true]);
  // Replaces the handling of the response with an error event, so no suggestions arrive and the
  // error has to remove the indicator.
  vi.spyOn(screen.controller, '__handleResponse').mockImplementation(() => {
    screen.wrapper.raiseEvent({ name: 'error.display', messages: [] });
    return null as never;
  });
  const missed = type('par');
  expect(isWaiting()).toBe(true);
  await missed;
  expect(isWaiting()).toBe(false);
});

test('the visible part of a long list is rendered at once, and the other places later, above the recent ones', async () => {
  await pick('oslo');
  const names = Array.from({ length: 30 }, (_name, index) => `Mar ${index}`);
  // Stores a prepared list of places for the letter M, with entries such as #100-,Mar 0 under
  // France, so that the suggestions are known exactly.
  localStorage.setObject('AIRCAR_GB_M', `[FRFrance${names.map((name, index) => `#${100 + index}-,${name}`).join('')}`);
  await screen.showPage('kormex/to');
  const recent = readRows();
  expect(recent).toHaveLength(1);
  await type('mar');
  expect(readRows().length).toBeLessThan(20);
  await vi.waitUntil(() => readRows().length > 20);
  expect(readRows()).toEqual([...names.map((name) => `${name} France`), ...recent]);
  // Mar 17 and Mar 27 contain a 7 too, but don't begin with the typed text.
  await type('mar 7');
  expect(readRows()).toEqual(['Mar 7 France', ...recent]);
});

test('a rail search suggests stations, and has its own recent places', async () => {
  screen.wrapper.setSearchType('RAIL');
  await pick('brussels');
  expect(screen.wrapper.getArrivalLocation()).toMatchObject({ locationCode: 'Brussels Midi' });
  await screen.showPage('kormex/to');
  expect([findField().placeholder, ...readRows()]).toEqual(['Train station or City', 'Brussels Midi BE']);
  screen.wrapper.setSearchType('AIR');
  await screen.showPage('kormex/to');
  expect([findField().placeholder, ...readRows()]).toEqual(['Airport or City']);
});

test('any text can be used as a place, unless it contains markup', async () => {
  await screen.showPage('kormex/to');
  screen.tap('.locateMeIcon');
  await type('<b>paris');
  screen.tap('.locateMeIcon');
  expect([readMessage(), screen.opened]).toEqual([['Invalid input format'], []]);
  await type('paris');
  findField().dispatchEvent(new KeyboardEvent('keydown', { keyCode: 13, bubbles: true }));
  expect(screen.opened).toEqual(['kormex/search']);
  // The type is the text undefined, not a missing value. The typed text gets a capital letter and
  // serves as the name and as both codes.
  const place = { cityName: 'Paris', iata: 'Paris', locationCode: 'Paris', type: 'undefined' };
  expect(screen.wrapper.getArrivalLocation()).toEqual({ ...place, exactMatch: false, userInput: false });
  await screen.showPage('kormex/to');
  expect(readRows()).toEqual([]);
});

const place = (text: string) => ({ cityName: text, locationCode: text });

/** Starts a search in the same way as the search form. */
async function search(searchType: SearchType, from: string, to: string): Promise<void> {
  screen.wrapper.setSearchType(searchType);
  screen.wrapper.setDepartureLocation(place(from));
  screen.wrapper.setArrivalLocation(place(to));
  screen.wrapper.initSearch({
    searchType,
    tripType: 'O',
    departure: place(from),
    arrival: place(to),
    departureDate: formatSearchDate(12, 8),
    arrivalDate: null,
    timeWindow: '2',
    tripReason: 'CUSTOMER',
    isDirectTrips: false,
  } as SearchInput);
  await screen.waitForSite();
}

/**
 * Takes the last opened page off the record and shows it, so that a test can then tell which page
 * this choice has opened.
 */
async function choose(row: number): Promise<void> {
  await screen.showPage(screen.opened.pop() as 'kormex/bLocationDecoding');
  screen.tap(`.placeRows .OnerowInput:nth-child(${row})`);
  await screen.waitForSite();
}

test.each<[SearchType, string, string, object]>([
  ['AIR', 'several airports', 'LocationDecoding', { airDepartureAirport: 'LGW', airArrivalAirport: 'ORY' }],
  ['RAIL', 'several rail stations', 'RailLocationDecoding', { railDepartureStation: 'GBKGX' }],
])('in a search by %s with %s, both places are selected before it is repeated', async (type, found, page, codes) => {
  const submit = vi.spyOn(screen.controller, '_submitJsonRequest');
  await search(type, 'London', 'Paris');
  expect(screen.opened).toEqual([`kormex/b${page}`]);
  await choose(2);
  expect(screen.read('.suggestion')).toEqual([`We have found ${found} that match your search for: London`]);
  expect(screen.opened).toEqual([`kormex/e${page}`]);
  await choose(2);
  // The first request is the original search and the second its repetition, sent after both
  // choices. The content of the third doesn't matter here.
  expect(submit.mock.calls.map(([action]) => action)).toEqual(['initSearch', 'initSearch', expect.anything()]);
  const input = screen.wrapper.getSearchInput() as unknown as Record<string, { locationCode: string }>;
  const chosen = Object.keys(codes).map((name) => [name, input[name].locationCode]);
  expect(Object.fromEntries(chosen)).toEqual(codes);
  // The choice goes into the search input, while the form keeps the text London.
  expect(screen.wrapper.getDepartureLocation()).toEqual(place('London'));
});

test('a search that is repeated with the selected airport is sent with the latest page ticket', async () => {
  await search('AIR', 'LHR', 'Paris');
  // The ticket changes after the first search, so a repetition that reused the old input unchanged
  // would send the old one.
  screen.wrapper.setPageTicket('newer');
  // The spy starts after the first search, so it records the repetition alone, and the mocked
  // method keeps that request from being sent.
  const submit = vi.spyOn(screen.controller, '_submitJsonRequest').mockReturnValue(undefined);
  await choose(2);
  expect(submit.mock.calls).toMatchObject([['initSearch', { pageTicket: 'newer' }, {}]]);
});

test('for a town without an airport, the traveller is asked for a nearby airport', async () => {
  await search('MIXED', 'Vienna', 'York');
  expect(screen.opened).toEqual(['kormex/lookForAirport']);
  await screen.showPage('kormex/lookForAirport');
  await vi.waitUntil(() => screen.events.some(({ name }) => name === 'navigation.updateTitle'));
  expect(screen.events.findLast(({ name }) => name === 'navigation.updateTitle')).toMatchObject({ arguments: ['To'] });
  await type('leeds');
  screen.tap('.placeRows .OnerowInput');
  expect(screen.opened.at(-1)).toBe('kormex/search');
  expect(screen.wrapper.getArrivalLocation()).toMatchObject({ locationCode: 'LBA' });
  // York has to be replaced in the search input as well as on the form.
  expect(screen.wrapper.getSearchInput()?.airArrivalAirport).toMatchObject({ locationCode: 'LBA', cityCode: 'LBA' });
});
