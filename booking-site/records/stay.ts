import type { CarRental } from '#kormex/records/CarRental';
import type { HotelContent } from '#kormex/records/HotelContent';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { TripRecord } from '#kormex/records/TripRecord';
import { carOffices } from '../cars/offices';
import type { BookedTrip, Stay } from '../data/BookedTrip';
import { carCompanies } from '../data/companies';
import { facilities } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import { hotels } from '../hotels/hotels';
import { addNights } from '../hotels/stays';
import { translate } from '../language';
import { findCurrency, findPlace, findZone, writeCity, writeLocation, writePoint } from './location';
import { findMoment, type Moment, writeDate, writeDay } from './moment';
import { convertToBoth, formatAmount, writeCurrency } from './price';
import { writeStatus } from './status';

/** Creates a provider's confirmation number from the record locator, so that it is always the same for one trip. */
export const makeNumber = (recordLocator: string, prefix: number): string =>
  `${prefix}${[...recordLocator].map((letter) => letter.charCodeAt(0) % 10).join('')}`;

function writeRates(amount: number, currency: CurrencyCode, second: CurrencyCode): HotelStay['totalRateList'] {
  return convertToBoth(amount, currency, second).map(({ amount: price, code }) => ({
    price,
    currency: writeCurrency(code),
    formattedPriceWithCurrency: formatAmount(price, code),
  }));
}

/** Returns the moments at which a stay or a rental begins and ends, at the given times of day. */
function findDays({ from, to }: Stay, start: number, airport: string, times: [string, string]): [Moment, Moment] {
  const zone = findZone(airport);
  return [findMoment(start + from, times[0], zone), findMoment(start + to, times[1], zone)];
}

export function writeHotels(trip: BookedTrip, start: number, language: string): HotelStay[] | null {
  return (
    trip.hotels?.map((stay, index) => {
      const {
        name,
        street,
        postalCode,
        near,
        latitude,
        longitude,
        phone,
        fax = null,
        chain = null,
        rooms,
      } = hotels[stay.hotel];
      const room = rooms[stay.room ?? 0];
      const { city, country } = findPlace(near);
      const [arrival, departure] = findDays(stay, start, near, ['15:00', '11:00']);
      const nights = stay.to - stay.from;
      const currency = findCurrency(near);
      return {
        type: 'HOTEL',
        statusName: writeStatus(trip, language).name,
        itemId: index + 1,
        departureDate: writeDate(arrival),
        arrivalDate: writeDay(departure),
        departureLocation: writeCity(near),
        arrivalLocation: null,
        confirmationNumber: makeNumber(trip.recordLocator, 80 + index),
        hotel: { hotelName: name, hotelCode: stay.hotel, chainCode: chain },
        hotelInformation: {
          name,
          hotelCode: stay.hotel,
          address: { firstLine: street, zipCode: postalCode, city, country, companyName: null },
          location: writePoint(near, name, latitude, longitude),
          phoneNumber: phone,
          faxNumber: fax,
        },
        room: { roomTypeName: translate(room.name, language) },
        totalRateList: writeRates(addNights(hotels[stay.hotel], room, nights), currency, trip.currency),
        rateList: [{ listPrices: writeRates(room.rate, currency, trip.currency) }],
        numOfNights: nights,
        cancellationPolicy: 'CANCEL BY 6 PM ON THE DAY OF ARRIVAL TO AVOID A CHARGE OF ONE NIGHT',
        travellerId: 1,
      };
    }) ?? null
  );
}

export const writeFacilities = (hotel: string, language: string): HotelContent => ({
  LIST_FACILITY: Object.entries(facilities).map(([code, name]) => ({
    CODE: code,
    NAME: translate(name, language),
    AVAILABLE: hotels[hotel].has.some((own) => own === code) ? 'true' : 'false',
  })),
});

export const writeHotelContent = ({ hotels: stays }: BookedTrip, language: string): TripRecord['hotelContentBeans'] =>
  stays?.map(({ hotel }) => ({ hotelContent: writeFacilities(hotel, language) })) ?? null;

function writeOffice(place: string, companyCode: string): CarRental['pickupCarCompanyBean'] {
  const { street, postalCode } = carOffices[place];
  const { city, country } = findPlace(place);
  return { address: `${street}, ${city.toUpperCase()} ${postalCode} ${country}`, companyCode };
}

export function writeCars(trip: BookedTrip, start: number): CarRental[] | null {
  return (
    trip.cars?.map((rental, index) => {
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
      const [pickUp, dropOff] = findDays(rental, start, airport, times);
      return {
        type: 'CAR',
        itemId: index + 1,
        departureDate: writeDate(pickUp),
        arrivalDate: writeDate(dropOff),
        departureLocation: writeLocation(airport),
        arrivalLocation: writeLocation(returnedAt),
        confirmationNumber: makeNumber(trip.recordLocator, 31),
        companyCode: company,
        companyName: carCompanies[company],
        pickupCarCompanyBean: writeOffice(airport, company),
        dropoffCarCompanyBean: writeOffice(returnedAt, company),
        car: {
          make: model,
          className: category,
          transmissionName: 'Automatic transmission',
          doorsNumber: '4-5',
          airConditioningCode: 'R',
        },
        priceList: convertToBoth(rate * Math.max(1, to - from), findCurrency(airport), trip.currency).map(
          ({ amount, code }) => ({ totalPrice: amount, currency: writeCurrency(code) }),
        ),
        travellerId: 1,
      };
    }) ?? null
  );
}
