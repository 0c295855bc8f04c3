import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { PackagePlace } from '#kormex/records/packages/FlightOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { PackagePrice } from '#kormex/records/packages/PackagePrice';
import { type CurrencyCode, currencies } from '../../data/places';
import { writeLocation } from '../location';

/** Returns the number of the offer at an index. Offers are numbered from 1. */
export const numberOffer = (place: number): number => place + 1;
export const findOffer = <Offered>(offers: Offered[], index: number): Offered | undefined => offers[index - 1];

export const writeCurrency = (code: CurrencyCode): CodeAndName => ({ code, name: currencies[code].name });

export const writePrice = (amount: number, currency: CurrencyCode): PackagePrice => ({
  amount,
  currency: writeCurrency(currency),
});

const writeTown = (place: LocationBean): Omit<PackagePlace, 'location'> => ({
  city: { code: place.cityCode ?? place.locationCode, name: place.cityName },
  country: { code: place.countryCode, name: place.countryName ?? '' },
  stateCode: place.stateCode ?? null,
});

export const writePlace = (airport: string): PackagePlace => {
  const place = writeLocation(airport);
  return { location: { code: airport, name: place.locationName ?? '' }, ...writeTown(place) };
};

interface Ground {
  street: string;
  postalCode: string;
  point: LocationBean;
}

export const writeGround = ({ street, postalCode, point }: Ground): Omit<PackageAddress, 'location'> => ({
  line1: street,
  line2: null,
  zipCode: postalCode || null,
  ...writeTown(point),
  latitude: point.latitude,
  longitude: point.longitude,
});
