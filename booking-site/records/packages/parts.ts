/*
 * Provides the building blocks that package records share: offer numbers, currencies, prices,
 * places and addresses. Airport places and street addresses get their city and country from the
 * same helper, so both follow the same fallbacks.
 */
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { PackagePlace } from '#kormex/records/packages/FlightOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { PackagePrice } from '#kormex/records/packages/PackagePrice';
import { type CurrencyCode, currencies } from '../../data/places';
import { createLocation } from '../location';

/** Returns the number of the offer at an index. Offers are numbered from 1. */
export const getOfferNumber = (index: number): number => index + 1;
/**
 * Reverses getOfferNumber: number 1 finds the offer at index 0. Number 0 or one past the end gives
 * undefined.
 */
export const findOfferByNumber = <Offered>(offers: Offered[], index: number): Offered | undefined => offers[index - 1];

export const createCurrency = (code: CurrencyCode): CodeAndName => ({ code, name: currencies[code].name });

/**
 * The amount is passed on without rounding.
 */
export const createPrice = (amount: number, currency: CurrencyCode): PackagePrice => ({
  amount,
  currency: createCurrency(currency),
});

/**
 * A place without a city code uses its own location code as the city's.
 */
const createCityAndCountry = (place: LocationBean): Omit<PackagePlace, 'location'> => ({
  city: { code: place.cityCode ?? place.locationCode, name: place.cityName },
  country: { code: place.countryCode, name: place.countryName ?? '' },
  stateCode: place.stateCode ?? null,
});

export const createPlace = (airport: string): PackagePlace => {
  const place = createLocation(airport);
  return { location: { code: airport, name: place.locationName ?? '' }, ...createCityAndCountry(place) };
};

interface StreetAddress {
  street: string;
  postalCode: string;
  point: LocationBean;
}

/**
 * The || also turns an empty postal code into null, which ?? wouldn't do.
 */
export const createAddress = ({ street, postalCode, point }: StreetAddress): Omit<PackageAddress, 'location'> => ({
  line1: street,
  line2: null,
  zipCode: postalCode || null,
  ...createCityAndCountry(point),
  latitude: point.latitude,
  longitude: point.longitude,
});
