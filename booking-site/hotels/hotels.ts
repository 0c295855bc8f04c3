import { cityCentres } from '../data/cityCentres';
import { type ChainCode, chains, type Hotel, independentHotels, markets, type Room } from '../data/hotels';
import { type CountryCode, countries } from '../data/places';
import { getPlace } from '../records/location';
import { areInSameTown } from '../records/matches';
import { convertCurrency } from '../records/price';
import { createNumberPicker, getPseudoRandomNumber } from '../timetable/chance';

/** The share of cities in which a chain has no hotel. Chains that aren't listed have one in every city. */
const shareWithoutHotel: Partial<Record<ChainCode, number>> = { BEL: 0.35, LAR: 0.25 };

/** The countries in which an address begins with the house number. */
const numberFirstCountries: CountryCode[] = ['CA', 'FR', 'GB', 'IE', 'LU', 'MT', 'NZ', 'SG', 'US'];

/** Rounds an amount to a whole number with at most three significant digits. */
const roundToThreeDigits = (amount: number): number => Math.round(Number(amount.toPrecision(3)));

function createHotel(nearbyPlace: string, chain: ChainCode): Hotel {
  const { name, stars, rate, facilityCodes, rooms, ...chainDetails } = chains[chain];
  const { city, country } = getPlace(nearbyPlace);
  const { level, dialCode } = markets[country];
  const [street, other, postalCode, latitude, longitude] = cityCentres[nearbyPlace];
  const pickNumber = createNumberPicker(nearbyPlace, chain);
  const number = Math.floor(pickNumber('number', 2, 180));
  const streetName = pickNumber('street', 0, 1) < 0.5 ? street : other;
  const price = convertCurrency(rate * level * pickNumber('price', 0.85, 1.15), 'EUR', countries[country].currency);
  return {
    name: [name, city, 'suffix' in chainDetails && chainDetails.suffix].filter(Boolean).join(' '),
    chain,
    stars,
    street: numberFirstCountries.includes(country) ? `${number} ${streetName}` : `${streetName} ${number}`,
    postalCode,
    nearbyPlace,
    latitude: latitude + pickNumber('latitude', -0.006, 0.006),
    longitude: longitude + pickNumber('longitude', -0.009, 0.009),
    phone: `+${dialCode} 555 0${Math.floor(pickNumber('phone', 100, 999))}`,
    rooms: rooms.map(({ share, ...room }): Room => ({ ...room, rate: roundToThreeDigits(price * share) })),
    facilityCodes,
  };
}

const chainHotels = Object.keys(cityCentres).flatMap((nearbyPlace) =>
  (Object.keys(chains) as ChainCode[])
    .filter((chain) => getPseudoRandomNumber(nearbyPlace, chain) >= (shareWithoutHotel[chain] ?? 0))
    .map((chain) => [`${nearbyPlace.slice(-3)}${chain}`, createHotel(nearbyPlace, chain)]),
);

/** All hotels that the site sells, by code. */
export const hotels: Record<string, Hotel> = { ...independentHotels, ...Object.fromEntries(chainHotels) };

const areInSameCity = (one: string, other: string): boolean => areInSameTown(getPlace(one), getPlace(other));

/**
 * Returns the code under which `cityCentres` lists the city of an airport or station, or the given code if the city
 * isn't listed.
 */
export const getHotelCityCode = (place: string): string =>
  Object.keys(cityCentres).find((city) => areInSameCity(city, place)) ?? place;

/** Returns the codes of the hotels in the city of the given airport or station, the cheapest first. */
export function findHotelCodes(place: string): string[] {
  const getLowestRate = (code: string): number => Math.min(...hotels[code].rooms.map(({ rate }) => rate));
  return Object.keys(hotels)
    .filter((code) => areInSameCity(hotels[code].nearbyPlace, place))
    .sort((one, other) => getLowestRate(one) - getLowestRate(other));
}
