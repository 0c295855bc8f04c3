import { cityCentres } from '../data/cityCentres';
import { type ChainCode, chains, type Hotel, houses, markets, type Room } from '../data/hotels';
import { type CountryCode, countries } from '../data/places';
import { findPlace } from '../records/location';
import { isSameTown } from '../records/matches';
import { convert } from '../records/price';
import { createPicker, findChance } from '../timetable/chance';

/** The share of cities in which a chain has no hotel. Chains that aren't listed have one in every city. */
const absence: Partial<Record<ChainCode, number>> = { BEL: 0.35, LAR: 0.25 };

/** The countries in which an address begins with the house number. */
const numberFirst: CountryCode[] = ['CA', 'FR', 'GB', 'IE', 'LU', 'MT', 'NZ', 'SG', 'US'];

/** Rounds an amount to a whole number with at most three significant digits. */
const shorten = (amount: number): number => Math.round(Number(amount.toPrecision(3)));

function describeHotel(near: string, chain: ChainCode): Hotel {
  const { name, stars, rate, has, rooms, ...rest } = chains[chain];
  const { city, country } = findPlace(near);
  const { level, dial } = markets[country];
  const [street, other, postalCode, latitude, longitude] = cityCentres[near];
  const pick = createPicker(near, chain);
  const number = Math.floor(pick('number', 2, 180));
  const road = pick('street', 0, 1) < 0.5 ? street : other;
  const price = convert(rate * level * pick('price', 0.85, 1.15), 'EUR', countries[country].currency);
  return {
    name: [name, city, 'suffix' in rest && rest.suffix].filter(Boolean).join(' '),
    chain,
    stars,
    street: numberFirst.includes(country) ? `${number} ${road}` : `${road} ${number}`,
    postalCode,
    near,
    latitude: latitude + pick('latitude', -0.006, 0.006),
    longitude: longitude + pick('longitude', -0.009, 0.009),
    phone: `+${dial} 555 0${Math.floor(pick('phone', 100, 999))}`,
    rooms: rooms.map(({ share, ...room }): Room => ({ ...room, rate: shorten(price * share) })),
    has,
  };
}

const inCities = Object.keys(cityCentres).flatMap((near) =>
  (Object.keys(chains) as ChainCode[])
    .filter((chain) => findChance(near, chain) >= (absence[chain] ?? 0))
    .map((chain) => [`${near.slice(-3)}${chain}`, describeHotel(near, chain)]),
);

/** All hotels that the site sells, by code. */
export const hotels: Record<string, Hotel> = { ...houses, ...Object.fromEntries(inCities) };

const isSameCity = (one: string, other: string): boolean => isSameTown(findPlace(one), findPlace(other));

/**
 * Returns the code under which `cityCentres` lists the city of an airport or station, or the given code if the city
 * isn't listed.
 */
export const findCity = (place: string): string =>
  Object.keys(cityCentres).find((city) => isSameCity(city, place)) ?? place;

/** Returns the codes of the hotels in the city of the given airport or station, the cheapest first. */
export function findHotels(place: string): string[] {
  const priceOf = (code: string): number => Math.min(...hotels[code].rooms.map(({ rate }) => rate));
  return Object.keys(hotels)
    .filter((code) => isSameCity(hotels[code].near, place))
    .sort((one, other) => priceOf(one) - priceOf(other));
}
