/*
 * Turns the services that a trip books with external providers into records, one per service. Each
 * leg becomes a segment first, and the service then takes its start from the first segment and its
 * end from the last, so the order of the legs matters. The provider's name, colour, texts and
 * links come from the `providers` table. Days are counted from `start`, the first day of the trip.
 */
import type { ExternalService } from '#kormex/records/ExternalService';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { BookedService, BookedTrip } from '../data/BookedTrip';
import { providers } from '../data/companies';
import { hotels } from '../hotels/hotels';
import { translate } from '../language';
import { createLocation, createPointLocation, getTimeZone } from './location';
import { addMinutes, createDateRecord, createDayRecord, getMomentInDays } from './moment';
import { createCurrency } from './price';
import { createTripStatus } from './status';
import { createConfirmationNumber } from './stay';

type Leg = NonNullable<ExternalService['segments']>[number];

/**
 * Accepts the code of a hotel as well as that of an airport or station, because a leg can begin or
 * end at a hotel, which has the time zone of its nearby place.
 */
const getPlaceTimeZone = (place: string): string => getTimeZone(hotels[place]?.nearbyPlace ?? place);

/** Creates the location record of a hotel, an airport or a station, with its address lines if they are known. */
function createLocationWithAddress(code: string): LocationBean {
  const hotel = hotels[code];
  // A place that isn't a hotel still gets an address list, though an empty one, so that both
  // results have the same shape.
  if (!hotel) return { ...createLocation(code), locationAddressBean: { addressList: [] } };
  const { name, nearbyPlace, street, postalCode, latitude, longitude } = hotel;
  const location = createPointLocation(nearbyPlace, name, latitude, longitude);
  return { ...location, locationAddressBean: { addressList: [street, `${postalCode} ${location.cityName}`] } };
}

/**
 * Creates the record of one leg of a service. If the leg has no duration, `arrivalDate` contains the date and time of
 * the departure, but without the time in GMT.
 */
function createLeg({ from, to, day, time, minutes }: BookedService['legs'][number], index: number, start: number): Leg {
  const departure = getMomentInDays(start + day, time, getPlaceTimeZone(from));
  // A duration of 0 counts as no duration, too.
  const arrivalDate: ServerDate = minutes
    ? createDateRecord(addMinutes(departure, minutes, getPlaceTimeZone(to)))
    : createDayRecord(departure);
  return {
    departureDate: createDateRecord(departure),
    arrivalDate,
    departureLocation: createLocationWithAddress(from),
    arrivalLocation: createLocationWithAddress(to),
    reference: `${index + 1}`,
  };
}

/** Draws a logo with the provider's initial on the provider's colour. */
function createLogoUrl(name: string, colour: string): string {
  const text = `<text x="40" y="56" fill="#fff" font-family="sans-serif" font-size="46" text-anchor="middle">${name[0]}</text>`;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="80"><rect width="80" height="80" rx="10" fill="${colour}"/>${text}</svg>`;
  // The encoding is needed because a `#` in the markup, such as that of `#fff`, would otherwise
  // end the data and begin a fragment.
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}

/**
 * Returns null if the trip has no `services`, but an empty list if that list is empty.
 */
export function createExternalServices(trip: BookedTrip, start: number, language: string): ExternalService[] | null {
  return (
    trip.services?.map(({ provider, price, legs }) => {
      const { name, colour, information, links } = providers[provider];
      const segments = legs.map((leg, index) => createLeg(leg, index, start));
      // A service needs at least one leg, as both ends are read without a check. With a single
      // leg, they are the same segment.
      const [first, last] = [segments[0], segments[segments.length - 1]];
      // The record has room for two links, so further ones are dropped. A missing link leaves its
      // address and text null.
      const [link, secondLink] = links.map(({ address, text }) => ({ address, text: translate(text, language) }));
      return {
        type: 'EXTERNAL_PROVIDER',
        operatorName: name,
        imageUrl: createLogoUrl(name, colour),
        listPrices: [{ totalAmount: price, currency: createCurrency(trip.currency) }],
        segments,
        departureDate: first.departureDate,
        arrivalDate: last.arrivalDate,
        departureLocation: first.departureLocation,
        arrivalLocation: last.arrivalLocation,
        statusName: createTripStatus(trip, language).name,
        confirmationNumber: createConfirmationNumber(trip.recordLocator, 52),
        additionalInformationList: information.map((text) => translate(text, language)),
        linkUrl: link?.address ?? null,
        linkText: link?.text ?? null,
        linkUrl2: secondLink?.address ?? null,
        linkText2: secondLink?.text ?? null,
      };
    }) ?? null
  );
}
