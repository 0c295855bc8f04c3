/*
 * Creates the records of a trip's hotel stays and rental cars, and the lists of facilities of its
 * hotels. Stays and rentals both turn their day numbers into moments with `getStayMoments`, and
 * both give prices through `convertToBothCurrencies`, from the local currency to that of the trip.
 * The functions that create a list return null if the trip has no bookings of that kind, which
 * callers distinguish from a list. Confirmation numbers are derived from the record locator, so
 * nothing has to be stored for them.
 */
import type { CarRental } from '#kormex/records/CarRental';
import type { HotelContent } from '#kormex/records/HotelContent';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { TripRecord } from '#kormex/records/TripRecord';
import { carOffices } from '../cars/offices';
import type { BookedTrip, DayRange } from '../data/BookedTrip';
import { carCompanies } from '../data/companies';
import { facilities } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import { hotels } from '../hotels/hotels';
import { getRoomPrice } from '../hotels/stays';
import { translate } from '../language';
import {
  createCityLocation,
  createLocation,
  createPointLocation,
  getLocalCurrency,
  getPlace,
  getTimeZone,
} from './location';
import { createDateRecord, createDayRecord, getMomentInDays, type Moment } from './moment';
import { convertToBothCurrencies, createCurrency, formatAmount } from './price';
import { createTripStatus } from './status';

/** Creates a provider's confirmation number from the record locator, so that it is always the same for one trip. */
export const createConfirmationNumber = (recordLocator: string, prefix: number): string =>
  `${prefix}${[...recordLocator].map((letter) => letter.charCodeAt(0) % 10).join('')}`;

/**
 * Keeps the order of the converted amounts, because the total of the trip is calculated from the
 * last entry of `totalRateList`, which must be in the trip's currency.
 */
function createStayRates(
  amount: number,
  currency: CurrencyCode,
  otherCurrency: CurrencyCode,
): HotelStay['totalRateList'] {
  return convertToBothCurrencies(amount, currency, otherCurrency).map(({ amount: price, code }) => ({
    price,
    currency: createCurrency(code),
    formattedPriceWithCurrency: formatAmount(price, code),
  }));
}

/** Returns the moments at which a stay or a rental begins and ends, at the given times of day. */
function getStayMoments(
  { from, to }: DayRange,
  start: number,
  airport: string,
  times: [string, string],
): [Moment, Moment] {
  // The days of the range are relative to the first day of the trip: if `start` is 10, a stay from
  // 2 to 5 begins 12 days from today and ends 15 days from today.
  const zone = getTimeZone(airport);
  return [getMomentInDays(start + from, times[0], zone), getMomentInDays(start + to, times[1], zone)];
}

export function createHotelStays(trip: BookedTrip, start: number, language: string): HotelStay[] | null {
  return (
    trip.hotels?.map((stay, index) => {
      const {
        name,
        street,
        postalCode,
        nearbyPlace,
        latitude,
        longitude,
        phone,
        fax = null,
        chain = null,
        rooms,
      } = hotels[stay.hotel];
      // A stay that doesn't specify a room is in the first one of the hotel's list.
      const room = rooms[stay.room ?? 0];
      const { city, country } = getPlace(nearbyPlace);
      // The names change sides in the record: check-in at 15:00 becomes `departureDate` and
      // check-out at 11:00 becomes `arrivalDate`, because every trip element begins at its
      // departure and ends at its arrival.
      const [arrival, departure] = getStayMoments(stay, start, nearbyPlace, ['15:00', '11:00']);
      // A stay from day 2 to day 5 has 3 nights. `totalRateList` covers all of them, whereas
      // `rateList` contains the rate of a single night.
      const nights = stay.to - stay.from;
      const currency = getLocalCurrency(nearbyPlace);
      // The index is part of the prefix so that the stays of one trip have different numbers: for
      // the locator "ABC", whose letters give 5, 6 and 7, the first stay has 80567 and the second
      // 81567.
      return {
        type: 'HOTEL',
        statusName: createTripStatus(trip, language).name,
        itemId: index + 1,
        departureDate: createDateRecord(arrival),
        arrivalDate: createDayRecord(departure),
        departureLocation: createCityLocation(nearbyPlace),
        arrivalLocation: null,
        confirmationNumber: createConfirmationNumber(trip.recordLocator, 80 + index),
        hotel: { hotelName: name, hotelCode: stay.hotel, chainCode: chain },
        hotelInformation: {
          name,
          hotelCode: stay.hotel,
          address: { firstLine: street, zipCode: postalCode, city, country, companyName: null },
          location: createPointLocation(nearbyPlace, name, latitude, longitude),
          phoneNumber: phone,
          faxNumber: fax,
        },
        room: { roomTypeName: translate(room.name, language) },
        totalRateList: createStayRates(getRoomPrice(hotels[stay.hotel], room, nights), currency, trip.currency),
        rateList: [{ listPrices: createStayRates(room.rate, currency, trip.currency) }],
        numOfNights: nights,
        cancellationPolicy: 'CANCEL BY 6 PM ON THE DAY OF ARRIVAL TO AVOID A CHARGE OF ONE NIGHT',
        travellerId: 1,
      };
    }) ?? null
  );
}

/**
 * Lists every entry of `facilities`, even those that the hotel lacks, and marks each with the text
 * "true" or "false" instead of a boolean.
 */
export const createHotelFacilities = (hotel: string, language: string): HotelContent => ({
  LIST_FACILITY: Object.entries(facilities).map(([code, name]) => ({
    CODE: code,
    NAME: translate(name, language),
    AVAILABLE: hotels[hotel].facilityCodes.some((available) => available === code) ? 'true' : 'false',
  })),
});

/**
 * Has one entry per stay in the order of `createHotelStays`, so a hotel that is booked twice
 * appears twice.
 */
export const createHotelContent = ({ hotels: stays }: BookedTrip, language: string): TripRecord['hotelContentBeans'] =>
  stays?.map(({ hotel }) => ({ hotelContent: createHotelFacilities(hotel, language) })) ?? null;

/**
 * The place must have an entry in `carOffices`, or the destructuring throws. The address depends
 * on the place alone, so it is the same for every company.
 */
function createRentalOffice(place: string, companyCode: string): CarRental['pickupCarCompanyBean'] {
  const { street, postalCode } = carOffices[place];
  const { city, country } = getPlace(place);
  return { address: `${street}, ${city.toUpperCase()} ${postalCode} ${country}`, companyCode };
}

export function createCarRentals(trip: BookedTrip, start: number): CarRental[] | null {
  return (
    trip.cars?.map((rental, index) => {
      // A car without `returnedAt` goes back to the airport where it was picked up. The two
      // `times` are those of the pick-up and the return, in this order.
      const {
        company,
        airport,
        returnedAt = airport,
        model,
        category,
        rate,
        from,
        to,
        times = ['12:30', '16:00'],
      } = rental;
      const [pickUp, dropOff] = getStayMoments(rental, start, airport, times);
      // At least one day is charged, so that a car returned on the day of its pick-up isn't free:
      // at a rate of 50, a rental from day 3 to day 3 costs 50, and one from day 1 to day 4 costs
      // 150.
      return {
        type: 'CAR',
        itemId: index + 1,
        departureDate: createDateRecord(pickUp),
        arrivalDate: createDateRecord(dropOff),
        departureLocation: createLocation(airport),
        arrivalLocation: createLocation(returnedAt),
        confirmationNumber: createConfirmationNumber(trip.recordLocator, 31),
        companyCode: company,
        companyName: carCompanies[company],
        pickupCarCompanyBean: createRentalOffice(airport, company),
        dropoffCarCompanyBean: createRentalOffice(returnedAt, company),
        car: {
          make: model,
          className: category,
          transmissionName: 'Automatic transmission',
          doorsNumber: '4-5',
          airConditioningCode: 'R',
        },
        priceList: convertToBothCurrencies(rate * Math.max(1, to - from), getLocalCurrency(airport), trip.currency).map(
          ({ amount, code }) => ({ totalPrice: amount, currency: createCurrency(code) }),
        ),
        travellerId: 1,
      };
    }) ?? null
  );
}
