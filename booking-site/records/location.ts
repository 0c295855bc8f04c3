import type { LocationBean } from '#kormex/records/LocationBean';
import { airports, type CurrencyCode, countries, type Place, states, stations } from '../data/places';
import { createCurrency } from './price';

const formatDegrees = (degrees: number): string => String(Math.round(degrees * 100_000));

export const getPlace = (code: string): Place => airports[code] ?? stations[code];

/** Returns the codes of all airports of a city. For the code of an airport, returns only that airport. */
export const findAirportCodes = (code: string): string[] =>
  code in airports ? [code] : Object.keys(airports).filter((airport) => airports[airport].cityCode === code);

export const isKnownPlace = (code: string): boolean => code in stations || findAirportCodes(code).length > 0;

export function getTimeZone(code: string): string {
  const { country, state } = getPlace(code);
  return (state ? states[state] : countries[country]).zone;
}

/** Returns the currency of the country in which an airport or a station lies. */
export const getLocalCurrency = (code: string): CurrencyCode => countries[getPlace(code).country].currency;

/** Creates the location record of an airport or a station. */
export function createLocation(code: string): LocationBean {
  const { name, city, cityCode = code, country, state = null, latitude, longitude } = getPlace(code);
  return {
    locationCode: code,
    locationName: name,
    cityCode,
    cityName: city,
    formattedCityName: city,
    countryCode: country,
    countryName: countries[country].name,
    stateCode: state,
    stateName: state && states[state].name,
    latitude: formatDegrees(latitude),
    longitude: formatDegrees(longitude),
    currency: createCurrency(countries[country].currency),
    type: code in stations ? 'SNCF' : null,
  };
}

/** Creates the location record of an airport's city. */
export function createCityLocation(airport: string): LocationBean {
  const location = createLocation(airport);
  return { ...location, locationCode: location.cityCode, locationName: location.cityName };
}

/** Creates the location record of a point in a city, such as a hotel. */
export const createPointLocation = (
  airport: string,
  name: string,
  latitude: number,
  longitude: number,
): LocationBean => ({
  ...createCityLocation(airport),
  locationName: name,
  latitude: formatDegrees(latitude),
  longitude: formatDegrees(longitude),
});
