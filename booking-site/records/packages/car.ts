/*
 * Builds the car part of a package: the offer for a rental and, separately, its terms. Both look
 * up the rental's airport in `carOffices`, so an airport without an office there makes them throw.
 * The offer carries null terms, which `createCarTerms` supplies in a record of its own.
 */
import type { CarOffer, CarTerms } from '#kormex/records/packages/CarOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import { createUrl } from '../../address';
import { carOffices } from '../../cars/offices';
import { carTerms } from '../../data/cars';
import { carCompanies } from '../../data/companies';
import { translate, type Wording } from '../../language';
import type { PackageRental } from '../../packages/findPackages';
import type { TravellerContext } from '../../Topic';
import { createPointLocation } from '../location';
import { formatDateTime } from '../moment';
import { createAddress, createPlace, createPrice, getOfferNumber } from './parts';

/**
 * The point is named after the airport but placed at the office's coordinates. `createAddress`
 * gets the remaining office fields, and `location` is added last to identify the airport.
 */
function createRentalOfficeAddress(airport: string): PackageAddress {
  const { latitude, longitude, ...address } = carOffices[airport];
  const { location } = createPlace(airport);
  return {
    ...createAddress({ ...address, point: createPointLocation(airport, location.name, latitude, longitude) }),
    location,
  };
}

/**
 * Key order decides the order of the attributes in the offer. A key added here also needs a value
 * in `createCarAttributes`, which the `Record` type there enforces.
 */
const attributes = {
  CLASS: ['Category', 'Catégorie'],
  TRANSMISSION: ['Transmission', 'Transmission'],
  AIR_CONDITIONING: ['Air conditioning', 'Climatisation'],
  TYPE: ['Doors', 'Portes'],
} satisfies Record<string, Wording>;

function createCarAttributes({ car }: PackageRental, language: string): CarOffer['carAttributes'] {
  // Each value pairs a code, independent of the language, with a wording to translate. An
  // automatic car gets "A" and any other gets "M".
  const values: Record<keyof typeof attributes, [code: string, name: Wording]> = {
    CLASS: [car.category[0].toUpperCase(), car.category],
    TRANSMISSION: car.isAutomatic
      ? ['A', ['Automatic transmission', 'Boîte automatique']]
      : ['M', ['Manual transmission', 'Boîte manuelle']],
    AIR_CONDITIONING: ['R', ['Air conditioning', 'Climatisation']],
    TYPE: ['4-5', ['4-5 doors', '4-5 portes']],
  };
  // The cast restores the key type that `Object.keys` loses.
  return (Object.keys(attributes) as (keyof typeof attributes)[]).map((id) => {
    const [code, name] = values[id];
    return { id, code, label: translate(attributes[id], language), name: translate(name, language) };
  });
}

/**
 * `index` is the position in the list and is converted to an offer number. The car is returned to
 * the office where it was picked up, and `days` is taken from the rental as it stands.
 */
export function createCarOffer(rental: PackageRental, index: number, { host, language }: TravellerContext): CarOffer {
  const { car, airport, pickUp, dropOff, days, price } = rental;
  return {
    type: 'CAR',
    index: getOfferNumber(index),
    subIndex: null,
    price: createPrice(price.amount, price.currency),
    dangerousGoods: false,
    purchaseConditionsAvailable: false,
    company: { code: car.company, name: carCompanies[car.company] },
    carModel: car.model,
    carAttributes: createCarAttributes(rental, language),
    imageUrl: createUrl(host, `cars/${car.body}.svg`),
    pickupAddress: createRentalOfficeAddress(airport),
    dropOffAddress: createRentalOfficeAddress(airport),
    pickupDate: formatDateTime(pickUp),
    dropOffDate: formatDateTime(dropOff),
    nbDays: days,
    termsResult: { terms: null, messages: [] },
  };
}

export function createCarTerms({ airport }: PackageRental, language: string): CarTerms {
  const { street, postalCode } = carOffices[airport];
  const { city } = createPlace(airport);
  // Without a postal code, `trim` keeps the town from starting with a space.
  const address = [street, `${postalCode} ${city.name}`.trim()].join(', ');
  // Opening and closing times, 06:00 and 23:30, on an arbitrary date. Parsing them as UTC matches
  // `formatDateTime`, which prints in UTC, so the hours come out unchanged.
  const [first, last] = [
    formatDateTime(Date.parse('1970-01-01T06:00Z')),
    formatDateTime(Date.parse('1970-01-01T23:30Z')),
  ];
  return {
    terms: {
      ...{ pickupAddress: address, pickupHourMin: first, pickupHourMax: last },
      ...{ dropOffAddress: address, dropOffHourMin: first, dropOffHourMax: last },
      infos: carTerms.map(({ type, name, description }) => ({
        type,
        name: translate(name, language),
        description: translate(description, language),
      })),
    },
    messages: [],
  };
}
