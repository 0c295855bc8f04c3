import type { LocationBean } from '#kormex/records/LocationBean';
import { airports, type CurrencyCode, countries, type Place, states, stations } from '../data/places';
import { writeCurrency } from './price';

const writeDegrees = (degrees: number): string => String(Math.round(degrees * 100_000));

export const findPlace = (code: string): Place => airports[code] ?? stations[code];

/** Returns the codes of all airports of a city. For the code of an airport, returns only that airport. */
export const findAirports = (code: string): string[] =>
  code in airports ? [code] : Object.keys(airports).filter((airport) => airports[airport].cityCode === code);

export const isKnownPlace = (code: string): boolean => code in stations || findAirports(code).length > 0;

export function findZone(code: string): string {
  const { country, state } = findPlace(code);
  return (state ? states[state] : countries[country]).zone;
}

/** Returns the currency of the country in which an airport or a station lies. */
export const findCurrency = (code: string): CurrencyCode => countries[findPlace(code).country].currency;

/** Creates the location record of an airport or a station. */
export function writeLocation(code: string): LocationBean {
  const { name, city, cityCode = code, country, state = null, latitude, longitude } = findPlace(code);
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
    latitude: writeDegrees(latitude),
    longitude: writeDegrees(longitude),
    currency: writeCurrency(countries[country].currency),
    type: code in stations ? 'SNCF' : null,
  };
}

/** Creates the location record of an airport's city. */
export function writeCity(airport: string): LocationBean {
  const location = writeLocation(airport);
  return { ...location, locationCode: location.cityCode, locationName: location.cityName };
}

/** Creates the location record of a point in a city, such as a hotel. */
export const writePoint = (airport: string, name: string, latitude: number, longitude: number): LocationBean => ({
  ...writeCity(airport),
  locationName: name,
  latitude: writeDegrees(latitude),
  longitude: writeDegrees(longitude),
});
