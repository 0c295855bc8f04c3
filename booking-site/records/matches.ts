import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { LocationBean } from '#kormex/records/LocationBean';
import { airports, englishNames, type Place, stations } from '../data/places';
import { translateName } from '../names';
import { createCityLocation, createLocation, findAirportCodes, getPlace } from './location';

type Requested = Pick<LocationBean, 'locationCode'>;
type Places = Record<string, Place>;

/** Converts a text to lower case and removes its accents, so that texts can be compared. */
export const normaliseText = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Returns a place's own name and its English name. */
export const listPlaceNames = ({ name }: Place): string[] => [name, englishNames[name] ?? name];

/** Returns the name of a place's town in each language. */
const listTownNameTranslations = ({ city }: Place): string[] =>
  ['GB', 'FR', 'DE'].map((language) => translateName(city, language));

/** The ways in which a text can match a place, the most reliable first. */
const matchers: ((text: string, place: Place, code: string) => boolean)[] = [
  (text, _place, code) => text === normaliseText(code),
  (text, place) => [...listPlaceNames(place), ...listTownNameTranslations(place)].map(normaliseText).includes(text),
  (text, place) =>
    text.length >= 3 && [...listPlaceNames(place), place.city].some((name) => normaliseText(name).startsWith(text)),
];

function findMatchingPlaceCodes(places: Places, text: string): string[] {
  for (const isMatch of matchers) {
    const codes = Object.keys(places).filter((code) => isMatch(normaliseText(text), places[code], code));
    if (codes.length > 0) return codes;
  }
  return [];
}

export const areInSameTown = (one: Place, other: Place): boolean =>
  one.city === other.city && one.country === other.country;

export const findPlaceCodesInTown = (places: Places, town: Place): string[] =>
  Object.keys(places).filter((code) => areInSameTown(places[code], town));

/**
 * Finds the airports that a traveller may mean. For the code of a city with several airports, returns a single location
 * for the whole city. If no airport matches, looks for a station and returns the airport of its town.
 */
export function matchAirports(requestedLocation: Requested): LocationBean[] {
  const { locationCode } = requestedLocation;
  const [first, ...others] = findAirportCodes(locationCode.toUpperCase());
  if (others.length > 0) return [createCityLocation(first)];
  const codes = findMatchingPlaceCodes(airports, locationCode);
  return codes.length > 0
    ? codes.map(createLocation)
    : matchStations(requestedLocation).slice(0, 1).flatMap(matchAirportsNearStation);
}

/** Returns the airport in the town of a station, or the town itself if it has several airports. */
export function matchAirportsNearStation({ locationCode }: Requested): LocationBean[] {
  const [first, ...others] = findPlaceCodesInTown(airports, getPlace(locationCode));
  if (!first) return [];
  return [others.length > 0 ? createCityLocation(first) : createLocation(first)];
}

/**
 * Finds the stations that a traveller may mean. The code of an airport matches the stations of its town. In the
 * returned records, `cityName` is the name of the station, too.
 */
export function matchStations({ locationCode }: Requested): LocationBean[] {
  const [airport] = findAirportCodes(locationCode.toUpperCase());
  const codes = airport
    ? findPlaceCodesInTown(stations, getPlace(airport))
    : findMatchingPlaceCodes(stations, locationCode);
  return codes.map((code) => {
    const name = toProperCase(getPlace(code).name);
    return { ...createLocation(code), locationName: name, cityName: name };
  });
}
