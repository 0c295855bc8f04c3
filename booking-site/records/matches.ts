import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { LocationBean } from '#kormex/records/LocationBean';
import { airports, englishNames, type Place, stations } from '../data/places';
import { translateName } from '../names';
import { findAirports, findPlace, writeCity, writeLocation } from './location';

type Requested = Pick<LocationBean, 'locationCode'>;
type Places = Record<string, Place>;

/** Without capitals and accents. */
export const fold = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** A place's own names. */
export const listNames = ({ name }: Place): string[] => [name, englishNames[name] ?? name];

/** What its town is called in each language. */
const listTownNames = ({ city }: Place): string[] =>
  ['GB', 'FR', 'DE'].map((language) => translateName(city, language));

/** What a text may be to a place, the surest first. */
const meanings: ((text: string, place: Place, code: string) => boolean)[] = [
  (text, _place, code) => text === fold(code),
  (text, place) => [...listNames(place), ...listTownNames(place)].map(fold).includes(text),
  (text, place) => text.length >= 3 && [...listNames(place), place.city].some((name) => fold(name).startsWith(text)),
];

function findCodes(places: Places, text: string): string[] {
  for (const fits of meanings) {
    const codes = Object.keys(places).filter((code) => fits(fold(text), places[code], code));
    if (codes.length > 0) return codes;
  }
  return [];
}

export const isSameTown = (one: Place, other: Place): boolean =>
  one.city === other.city && one.country === other.country;

export const findInTown = (places: Places, town: Place): string[] =>
  Object.keys(places).filter((code) => isSameTown(places[code], town));

/** The airports that a traveller may mean; the code of a city means all of its airports, a station that of its town. */
export function matchAirports(requested: Requested): LocationBean[] {
  const { locationCode } = requested;
  const [first, ...others] = findAirports(locationCode.toUpperCase());
  if (others.length > 0) return [writeCity(first)];
  const codes = findCodes(airports, locationCode);
  return codes.length > 0 ? codes.map(writeLocation) : matchStations(requested).slice(0, 1).flatMap(matchAirportsNear);
}

/** The airport of a station's town, or the town itself when it has several. */
export function matchAirportsNear({ locationCode }: Requested): LocationBean[] {
  const [first, ...others] = findInTown(airports, findPlace(locationCode));
  if (!first) return [];
  return [others.length > 0 ? writeCity(first) : writeLocation(first)];
}

/** The stations that a traveller may mean; a town may be known by its airport. They go by their names. */
export function matchStations({ locationCode }: Requested): LocationBean[] {
  const [airport] = findAirports(locationCode.toUpperCase());
  const codes = airport ? findInTown(stations, findPlace(airport)) : findCodes(stations, locationCode);
  return codes.map((code) => {
    const name = toProperCase(findPlace(code).name);
    return { ...writeLocation(code), locationName: name, cityName: name };
  });
}
