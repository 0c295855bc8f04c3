import { toProperCase } from '#kormex/js/shared/toProperCase';
import { airports, countries, type Place, states, stations } from '../data/places';
import { translateName } from '../names';
import { listPlaceNames, normaliseText } from './matches';

type Airport = [code: string, place: Place];

const compareStrings = (a: string, b: string): number => (a < b ? -1 : 1);

/**
 * Formats the entries for a city and its airports. A city with several airports has its own entry, followed by an entry
 * for each airport. A city with a single airport shares one entry with it.
 */
function formatCityEntries([[code, { name, city, cityCode = code }], ...others]: Airport[]): string {
  if (others.length === 0) return name === city ? `#${code}-,${city}` : `#${code}+,${city},${name}`;
  const otherEntries = others.map((airport) => `#${airport[0]}),${airport[1].name}`);
  return `#${cityCode}{${others.length + 1},${city}#${code}),${name}${otherEntries.join('')}`;
}

/** Returns the airports grouped by city, with their names in the given language. */
function groupAirportsByCity(language: string): Airport[][] {
  const airportsByCity = new Map<string, Airport[]>();
  for (const [code, place] of Object.entries(airports)) {
    const cityCode = place.cityCode ?? code;
    const [name, city] = [place.name, place.city].map((text) => translateName(text, language));
    airportsByCity.set(cityCode, [...(airportsByCity.get(cityCode) ?? []), [code, { ...place, name, city }]]);
  }
  return [...airportsByCity.values()];
}

/**
 * Returns the airports that the application searches when the typed text begins with the given letter, in a compact
 * text format. Accents are ignored.
 */
export function createAirportFile(letter: string, language: string): string {
  const blocks = new Map<string, string>();
  for (const city of groupAirportsByCity(language)) {
    const { country, state, city: name, cityCode = '' } = city[0][1];
    const searchableTexts = [name, cityCode, ...city.flatMap(([code, place]) => [code, place.name])];
    if (!searchableTexts.some((text) => normaliseText(text).startsWith(normaliseText(letter)))) continue;
    const block = `[${country}${translateName(countries[country].name, language)}${state ? `]${state}${states[state].name}` : ''}`;
    blocks.set(block, (blocks.get(block) ?? block) + formatCityEntries(city));
  }
  return [...blocks.values()].sort(compareStrings).join('');
}

/**
 * Returns the names under which travellers may search for a station. The first is its own name. If that doesn't begin
 * with the name of the town in the given language, an English or translated name is added.
 */
function listStationNames(station: Place, language: string): string[] {
  const [name, englishName] = listPlaceNames(station);
  const town = translateName(station.city, language);
  if (normaliseText(`${name} `).startsWith(normaliseText(`${town} `))) return [name];
  return [name, town === station.city ? englishName : town];
}

/**
 * Returns the stations that the application searches when the typed text begins with the given letter, in a compact
 * text format. Unlike airports, stations are listed without their codes.
 */
export function createStationFile(letter: string, language: string): string {
  const blocks = new Map<string, Set<string>>();
  for (const station of Object.values(stations).sort((a, b) => compareStrings(a.name, b.name))) {
    for (const name of listStationNames(station, language)) {
      if (!normaliseText(name).startsWith(normaliseText(letter))) continue;
      const block = blocks.get(station.country) ?? new Set();
      blocks.set(station.country, block.add(toProperCase(name)));
    }
  }
  return [...blocks].map(([country, names]) => `[${country},${[...names]}`).join('');
}
