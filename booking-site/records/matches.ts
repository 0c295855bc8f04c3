import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { LocationBean } from '#kormex/records/LocationBean';
import { airports, englishNames, type Place, stations } from '../data/places';
import { translateName } from '../names';
import { findAirports, findPlace, writeCity, writeLocation } from './location';

type Requested = Pick<LocationBean, 'locationCode'>;
type Places = Record<string, Place>;

/** Converts a text to lower case and removes its accents, so that texts can be compared. */
export const fold = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Returns a place's own name and its English name. */
export const listNames = ({ name }: Place): string[] => [name, englishNames[name] ?? name];

/** Returns the name of a place's town in each language. */
const listTownNames = ({ city }: Place): string[] =>
  ['GB', 'FR', 'DE'].map((language) => translateName(city, language));

/** The ways in which a text can match a place, the most reliable first. */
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

/**
 * Finds the airports that a traveller may mean. For the code of a city with several airports, returns a single location
 * for the whole city. If no airport matches, looks for a station and returns the airport of its town.
 */
export function matchAirports(requested: Requested): LocationBean[] {
  const { locationCode } = requested;
  const [first, ...others] = findAirports(locationCode.toUpperCase());
  if (others.length > 0) return [writeCity(first)];
  const codes = findCodes(airports, locationCode);
  return codes.length > 0 ? codes.map(writeLocation) : matchStations(requested).slice(0, 1).flatMap(matchAirportsNear);
}

/** Returns the airport in the town of a station, or the town itself if it has several airports. */
export function matchAirportsNear({ locationCode }: Requested): LocationBean[] {
  const [first, ...others] = findInTown(airports, findPlace(locationCode));
  if (!first) return [];
  return [others.length > 0 ? writeCity(first) : writeLocation(first)];
}

/**
 * Finds the stations that a traveller may mean. The code of an airport matches the stations of its town. In the
 * returned records, `cityName` is the name of the station, too.
 */
export function matchStations({ locationCode }: Requested): LocationBean[] {
  const [airport] = findAirports(locationCode.toUpperCase());
  const codes = airport ? findInTown(stations, findPlace(airport)) : findCodes(stations, locationCode);
  return codes.map((code) => {
    const name = toProperCase(findPlace(code).name);
    return { ...writeLocation(code), locationName: name, cityName: name };
  });
}
