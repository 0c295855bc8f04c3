import { toProperCase } from '#kormex/js/shared/toProperCase';
import { airports, countries, type Place, states, stations } from '../data/places';
import { translateName } from '../names';
import { fold, listNames } from './matches';

type Airport = [code: string, place: Place];

const bySpelling = (a: string, b: string): number => (a < b ? -1 : 1);

/** A city that has several airports is an entry before them; the only airport of a city is one with it. */
function writeCity([[code, { name, city, cityCode = code }], ...others]: Airport[]): string {
  if (others.length === 0) return name === city ? `#${code}-,${city}` : `#${code}+,${city},${name}`;
  const rest = others.map((airport) => `#${airport[0]}),${airport[1].name}`);
  return `#${cityCode}{${others.length + 1},${city}#${code}),${name}${rest.join('')}`;
}

/** Airports of one city stand together. */
function groupByCity(language: string): Airport[][] {
  const cities = new Map<string, Airport[]>();
  for (const [code, place] of Object.entries(airports)) {
    const cityCode = place.cityCode ?? code;
    const [name, city] = [place.name, place.city].map((text) => translateName(text, language));
    cities.set(cityCode, [...(cities.get(cityCode) ?? []), [code, { ...place, name, city }]]);
  }
  return [...cities.values()];
}

/** The compact file of the airports that the device searches for a text with that first letter, accents aside. */
export function writeAirportFile(letter: string, language: string): string {
  const blocks = new Map<string, string>();
  for (const city of groupByCity(language)) {
    const { country, state, city: name, cityCode = '' } = city[0][1];
    const texts = [name, cityCode, ...city.flatMap(([code, place]) => [code, place.name])];
    if (!texts.some((text) => fold(text).startsWith(fold(letter)))) continue;
    const block = `[${country}${translateName(countries[country].name, language)}${state ? `]${state}${states[state].name}` : ''}`;
    blocks.set(block, (blocks.get(block) ?? block) + writeCity(city));
  }
  return [...blocks.values()].sort(bySpelling).join('');
}

/** Its own name and, where that begins otherwise, the one in the traveller's language. */
function listStationNames(station: Place, language: string): string[] {
  const [name, english] = listNames(station);
  const town = translateName(station.city, language);
  if (fold(`${name} `).startsWith(fold(`${town} `))) return [name];
  return [name, town === station.city ? english : town];
}

/** The same for stations, which have no codes. */
export function writeStationFile(letter: string, language: string): string {
  const blocks = new Map<string, Set<string>>();
  for (const station of Object.values(stations).sort((a, b) => bySpelling(a.name, b.name))) {
    for (const name of listStationNames(station, language)) {
      if (!fold(name).startsWith(fold(letter))) continue;
      const block = blocks.get(station.country) ?? new Set();
      blocks.set(station.country, block.add(toProperCase(name)));
    }
  }
  return [...blocks].map(([country, names]) => `[${country},${[...names]}`).join('');
}
