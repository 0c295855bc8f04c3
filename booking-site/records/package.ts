/*
 * Builds the records of packages that combine a flight, a hotel stay and a car rental.
 * `writePackages` turns the three lists into products with numbered offers, rewrites the
 * combinations as offer numbers and fills the selection from the first combination. Lists count
 * from 0 but records count from 1, so `numberOffer` and `findOffer` have to stay each other's
 * inverse, and a list must keep its order between writing and lookup. Car terms and hotel
 * conditions are null in the offers; `writeCarTerms` and `writeStayConditions` write them
 * separately.
 */
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { CarOffer, CarTerms } from '#kormex/records/packages/CarOffer';
import type { FlightOffer, PackageBound, PackagePlace, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { HotelConditionSection, HotelConditions, HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { FoundPackages, PackageProduct } from '#kormex/records/packages/PackageAvailability';
import type { PackagePrice } from '#kormex/records/packages/PackagePrice';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import { writeAddress } from '../address';
import { carOffices } from '../cars/offices';
import { carTerms } from '../data/cars';
import { airlines, carCompanies } from '../data/companies';
import { chains, facilities } from '../data/hotels';
import { type CurrencyCode, currencies } from '../data/places';
import { findTerminal } from '../data/terminals';
import { writeTerms } from '../hotelShopper/answers';
import { hotels } from '../hotels/hotels';
import { countNights } from '../hotels/stays';
import { translate, type Wording } from '../language';
import { describeBuyer } from '../offers/Buyer';
import type { Choice, Offer } from '../offers/Option';
import { countDays, type PackageRental, type PackageStay, type Packages } from '../packages/findPackages';
import type { TravellerCall } from '../Topic';
import { findDuration, type Leg } from '../timetable/journeys';
import { writeCompany, writeEquipment } from './leg';
import { writeLocation, writePoint } from './location';
import { airCabins } from './login';
import { writeDate } from './moment';
import { addAmounts } from './offer';

/** Offers are numbered from 1. */
const numberOffer = (place: number): number => place + 1;
/**
 * Undoes `numberOffer`: number 1 gives the first offer. Number 0 or a number past the end gives
 * undefined, which callers must handle.
 */
export const findOffer = <Offered>(offers: Offered[], index: number): Offered | undefined => offers[index - 1];

/**
 * Callers have only a local clock value, so it fills the instant as well. Just the `date` text of
 * the result is kept.
 */
const writeClock = (clock: number): string => writeDate({ instant: clock, clock }).date;

const writeCurrency = (code: CurrencyCode): CodeAndName => ({ code, name: currencies[code].name });

const writePrice = (amount: number, currency: CurrencyCode): PackagePrice => ({
  amount,
  currency: writeCurrency(currency),
});

/**
 * Leaves out `location` because callers differ there: an airport has one, while a hotel address
 * sets it to null. A place without a city code uses its own location code as the city's.
 */
const writeTown = (place: LocationBean): Omit<PackagePlace, 'location'> => ({
  city: { code: place.cityCode ?? place.locationCode, name: place.cityName },
  country: { code: place.countryCode, name: place.countryName ?? '' },
  stateCode: place.stateCode ?? null,
});

/**
 * Takes the code of an airport and adds it as the `location` that `writeTown` leaves out.
 */
const writePlace = (airport: string): PackagePlace => {
  const place = writeLocation(airport);
  return { location: { code: airport, name: place.locationName ?? '' }, ...writeTown(place) };
};

/** From the first of these flights to the last. */
const writeStretch = (
  first: Leg,
  last = first,
): Omit<PackageBound, 'airlines' | 'duration' | 'nbStops' | 'segments'> => ({
  from: writePlace(first.from),
  to: writePlace(last.to),
  fromDate: writeClock(first.departure.clock),
  toDate: writeClock(last.arrival.clock),
  fromTerminal: findTerminal(first.from, first.company),
  toTerminal: findTerminal(last.to, last.company),
});

/**
 * Passing a single leg to `writeStretch` makes it both first and last, so the places, times and
 * terminals are those of this flight. A cabin code that is not in `airCabins` gets an empty name,
 * and a leg without a separate operator gets null.
 */
const writeSegment = (leg: Leg, { fare: { family } }: Choice): PackageSegment => ({
  ...writeStretch(leg),
  carrierNumber: leg.number,
  supplier: writeCompany(leg),
  operatingSupplier: leg.operator ? { code: leg.operator, name: airlines[leg.operator] } : null,
  equipment: writeEquipment(leg),
  cabin: { code: family.cabin, name: airCabins.find(({ code }) => code === family.cabin)?.name ?? '' },
  rateType: { code: family.code, name: family.name },
});

/**
 * The journey needs at least one leg, because its first and last legs supply the endpoints.
 */
function writeBound(choice: Choice): PackageBound {
  const { journey } = choice.option;
  // Keying by company code lists each airline once, in the order of its first flight: legs with
  // AF, KL and AF give AF, KL.
  const companies = new Map(journey.map((leg) => [leg.company, writeCompany(leg)]));
  return {
    ...writeStretch(journey[0], journey[journey.length - 1]),
    airlines: [...companies.values()],
    duration: findDuration(journey),
    nbStops: journey.length - 1,
    segments: journey.map((leg) => writeSegment(leg, choice)),
  };
}

/** Airlines that have their travellers confirm that they carry nothing dangerous. */
const airlinesWithNotice = ['AA', 'BA', 'DL', 'LH'];

/**
 * The notice depends on the company of the first leg of each bound. One such bound is enough to
 * set it for the whole offer.
 */
const writeFlight = ({ id, bounds }: Offer, place: number, currency: CurrencyCode): FlightOffer => ({
  type: 'AIR',
  index: numberOffer(place),
  subIndex: null,
  recommendationId: id,
  price: writePrice(addAmounts(bounds), currency),
  dangerousGoods: bounds.some(({ option }) => airlinesWithNotice.includes(option.journey[0].company)),
  purchaseConditionsAvailable: true,
  bounds: bounds.map(writeBound),
});

/**
 * The part of an address that hotels and car offices have in common, so that `writeGround` can
 * serve both. The town and the coordinates are read from `point`.
 */
interface Ground {
  street: string;
  postalCode: string;
  point: LocationBean;
}

/**
 * An empty postal code becomes null. `location` is left to the caller, as in `writeTown`.
 */
const writeGround = ({ street, postalCode, point }: Ground): Omit<PackageAddress, 'location'> => ({
  line1: street,
  line2: null,
  zipCode: postalCode || null,
  ...writeTown(point),
  latitude: point.latitude,
  longitude: point.longitude,
});

/**
 * Both code and price come from the stay; the rest is looked up in `hotels`, so the code must
 * exist there.
 */
function writeHotel({ hotel: code, price }: PackageStay, place: number, { host, language }: TravellerCall): HotelOffer {
  // `address` collects the fields not named here and must still hold `street` and `postalCode` for
  // `writeGround`. Naming one of those two in this pattern would remove it from the address.
  const { name, chain, stars, near, latitude, longitude, phone, fax, rooms, has, ...address } = hotels[code];
  // The offer shows the hotel's first room. `writeStayConditions` also takes `rooms[0]`, and the
  // two must agree or the conditions would describe another room.
  const [room] = rooms;
  // The price of the stay is used for both the offer and its room.
  const total = writePrice(price.amount, price.currency);
  const picture = `modules/shopper/pkg-korm-mobile/pictures/${code}.svg`;
  return {
    type: 'HOTEL',
    index: numberOffer(place),
    subIndex: 0,
    price: total,
    dangerousGoods: false,
    purchaseConditionsAvailable: true,
    hotel: { code, name },
    company: { code: chain ?? '', name: chain ? chains[chain].name : '' },
    gdsCode: `${chain ?? ''}${code}`,
    stars,
    description: null,
    facilities: has.map((facility) => ({ code: facility, name: translate(facilities[facility], language) })),
    imagesURLs: [{ url: writeAddress(host, picture), width: 120, height: 120 }],
    location: { ...writeGround({ ...address, point: writePoint(near, name, latitude, longitude) }), location: null },
    phoneNumbers: [
      { code: 'V', name: 'Voice', value: phone },
      ...(fax ? [{ code: 'F', name: 'Fax', value: fax }] : []),
    ],
    room: {
      index: 0,
      bookingCode: room.code,
      occupancy: '1',
      breakfastIncluded: /breakfast/.test(room.name),
      type: { code: room.code, name: room.name },
      price: total,
    },
    conditionsResult: { conditions: null, messages: [] },
  };
}

/**
 * Combines the office's own street and coordinates with the airport's name and code, which become
 * the `location` of the address.
 */
function writeOffice(airport: string): PackageAddress {
  const { latitude, longitude, ...address } = carOffices[airport];
  const { location } = writePlace(airport);
  return { ...writeGround({ ...address, point: writePoint(airport, location.name, latitude, longitude) }), location };
}

/**
 * The order of the keys is the order in which the attributes are listed. `satisfies` checks the
 * wordings but keeps the exact keys, so `writeAttributes` fails to compile if it lacks a value for
 * one of them.
 */
const attributes = {
  CLASS: ['Category', 'Catégorie'],
  TRANSMISSION: ['Transmission', 'Transmission'],
  AIR_CONDITIONING: ['Air conditioning', 'Climatisation'],
  TYPE: ['Doors', 'Portes'],
} satisfies Record<string, Wording>;

function writeAttributes({ car }: PackageRental, language: string): CarOffer['carAttributes'] {
  // Only the category and the transmission depend on the car; the other two entries are the same
  // for all cars. The category code is taken from index 0 of the wording, so it does not change
  // with the language.
  const values: Record<keyof typeof attributes, [code: string, name: Wording]> = {
    CLASS: [car.category[0].toUpperCase(), car.category],
    TRANSMISSION: car.isAutomatic
      ? ['A', ['Automatic transmission', 'Boîte automatique']]
      : ['M', ['Manual transmission', 'Boîte manuelle']],
    AIR_CONDITIONING: ['R', ['Air conditioning', 'Climatisation']],
    TYPE: ['4-5', ['4-5 doors', '4-5 portes']],
  };
  // `Object.keys` is typed as returning plain strings, so the cast is needed to index `values` and
  // `attributes`.
  return (Object.keys(attributes) as (keyof typeof attributes)[]).map((id) => {
    const [code, name] = values[id];
    return { id, code, label: translate(attributes[id], language), name: translate(name, language) };
  });
}

/**
 * Pick-up and drop-off share one office, that of the rental's airport. The day count is at least
 * 1, so a rental for which `countDays` gives 0 still shows one day.
 */
function writeCar(rental: PackageRental, place: number, { host, language }: TravellerCall): CarOffer {
  const { car, airport, pickUp, dropOff, price } = rental;
  return {
    type: 'CAR',
    index: numberOffer(place),
    subIndex: null,
    price: writePrice(price.amount, price.currency),
    dangerousGoods: false,
    purchaseConditionsAvailable: false,
    company: { code: car.company, name: carCompanies[car.company] },
    carModel: car.model,
    carAttributes: writeAttributes(rental, language),
    imageUrl: writeAddress(host, `cars/${car.body}.svg`),
    pickupAddress: writeOffice(airport),
    dropOffAddress: writeOffice(airport),
    pickupDate: writeClock(pickUp),
    dropOffDate: writeClock(dropOff),
    nbDays: Math.max(1, countDays(pickUp, dropOff)),
    termsResult: { terms: null, messages: [] },
  };
}

/** What the site proposes is a copy of the first package that it sells. */
function writeSelection(products: PackageProduct[], recos: number[]): FoundPackages['selection'] {
  // `recos` holds one offer number per product, in the order of `products`. The cast hides a
  // failed lookup from the compiler: a number without an offer would make the next statement
  // throw.
  const chosen = products.map(({ recommendations }, position) =>
    recommendations.find(({ index }) => index === recos[position]),
  ) as PackageRecommendation[];
  // Offers without a price are skipped here, but at least one must have a price for `currency` to
  // be read below.
  const prices = chosen.flatMap(({ price }) => price ?? []);
  const [{ currency }] = prices;
  // Amounts are added up only within one currency. Prices of 300, 200 and 100 in the same currency
  // give 600; if one of them is in another currency, the total is null.
  const isOfOneKind = prices.every((price) => price.currency.code === currency.code);
  return {
    products: products.map(({ index, type }, position) => ({ index, type, recommendation: chosen[position] })),
    price: isOfOneKind ? { amount: prices.reduce((sum, { amount }) => sum + amount, 0), currency } : null,
    dangerousGoods: chosen.some(({ dangerousGoods }) => dangerousGoods),
    conditionsCheck: false,
  };
}

/**
 * Needs at least one flight, stay and combination, since the first of each supplies dates or the
 * selection. The caller adds the `pageTicket` that the return type omits.
 */
export function writePackages(
  { flights, stays, rentals, combinations }: Packages,
  call: TravellerCall,
): Omit<FoundPackages, 'pageTicket'> {
  const { currency } = describeBuyer(call.traveller);
  // The flight product takes its dates from the first flight, which must have two bounds:
  // `back.toDate` throws on a one-way trip.
  const [out, back] = flights[0].bounds.map(writeBound);
  const write = (text: Wording): string => translate(text, call.language);
  // The order of flight, hotel and car must match the order of the positions inside each
  // combination, because `recos` are matched to products by position. The hotel's dates are
  // check-in at 15:00 and check-out at 11:00, parsed as UTC so that the clock values keep those
  // hours.
  const products: PackageProduct[] = [
    {
      ...{ index: 0, type: 'AIR', driver: true, label: write(['Flight', 'Vol']), messages: [] },
      ...{ fromDate: out.fromDate, toDate: back.toDate },
      recommendations: flights.map((flight, place) => writeFlight(flight, place, currency)),
    },
    {
      ...{ index: 1, type: 'HOTEL', driver: false, label: write(['Hotel', 'Hôtel']), messages: [] },
      fromDate: writeClock(Date.parse(`${stays[0].checkIn}T15:00Z`)),
      toDate: writeClock(Date.parse(`${stays[0].checkOut}T11:00Z`)),
      nbNights: countNights(stays[0]),
      recommendations: stays.map((stay, place) => writeHotel(stay, place, call)),
    },
    {
      ...{ index: 2, type: 'CAR', driver: false, label: write(['Car', 'Voiture']), messages: [] },
      recommendations: rentals.map((rental, place) => writeCar(rental, place, call)),
    },
  ];
  // Converts list positions to offer numbers: a combination [0, 2, 1] becomes recos [1, 3, 2],
  // meaning the first flight, the third hotel and the second car.
  const packages = combinations.map((places) => ({ recos: places.map(numberOffer) }));
  return {
    defaultCurrency: writeCurrency(currency),
    messages: [],
    products,
    packages,
    selection: writeSelection(products, packages[0].recos),
  };
}

export function writeCarTerms({ airport }: PackageRental, language: string): CarTerms {
  const { street, postalCode } = carOffices[airport];
  const { city } = writePlace(airport);
  // `trim` removes the leading space that remains when the postal code is empty.
  const address = [`${street}`, `${postalCode} ${city.name}`.trim()].join(', ');
  // Only the time of day matters in these two values; the date just makes them complete. The hours
  // from 06:00 to 23:30 apply to both pick-up and drop-off.
  const [first, last] = [writeClock(Date.parse('1970-01-01T06:00Z')), writeClock(Date.parse('1970-01-01T23:30Z'))];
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

export function writeStayConditions({ hotel }: PackageStay, call: TravellerCall): HotelConditions {
  const { title, lines } = writeTerms({ property: hotel, room: hotels[hotel].rooms[0].code }, call);
  // The first line describes the room and becomes the section's description. The remaining lines
  // become the elements under the cancellation and payment heading, and that list is empty if
  // there is only one line.
  const [room, ...rules] = lines;
  const elements = rules.map((description): HotelConditionSection => ({ name: null, description, elements: null }));
  const name = translate(['Cancellation and payment', 'Annulation et paiement'], call.language);
  return {
    conditions: {
      sections: [{ name: title, description: room, elements: [{ name, description: null, elements }] }],
    },
    messages: [],
  };
}
