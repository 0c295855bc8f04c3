import type { ExternalService } from '#kormex/records/ExternalService';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { BookedTrip, Service } from '../data/BookedTrip';
import { providers } from '../data/companies';
import { hotels } from '../hotels/hotels';
import { translate } from '../language';
import { findZone, writeLocation, writePoint } from './location';
import { addMinutes, findMoment, writeDate, writeDay } from './moment';
import { writeCurrency } from './price';
import { writeStatus } from './status';
import { makeNumber } from './stay';

type Leg = NonNullable<ExternalService['segments']>[number];

const findZoneOf = (place: string): string => findZone(hotels[place]?.near ?? place);

/** Creates the location record of a hotel, an airport or a station, with its address lines if they are known. */
function writeAddress(code: string): LocationBean {
  const hotel = hotels[code];
  if (!hotel) return { ...writeLocation(code), locationAddressBean: { addressList: [] } };
  const { name, near, street, postalCode, latitude, longitude } = hotel;
  const location = writePoint(near, name, latitude, longitude);
  return { ...location, locationAddressBean: { addressList: [street, `${postalCode} ${location.cityName}`] } };
}

/**
 * Creates the record of one leg of a service. If the leg has no duration, its end repeats the date and time of its
 * start, but without the time in GMT.
 */
function writeLeg({ from, to, day, time, minutes }: Service['legs'][number], index: number, start: number): Leg {
  const departure = findMoment(start + day, time, findZoneOf(from));
  const arrivalDate: ServerDate = minutes
    ? writeDate(addMinutes(departure, minutes, findZoneOf(to)))
    : writeDay(departure);
  return {
    departureDate: writeDate(departure),
    arrivalDate,
    departureLocation: writeAddress(from),
    arrivalLocation: writeAddress(to),
    reference: `${index + 1}`,
  };
}

/** Draws a logo with the provider's initial on the provider's colour. */
function drawLogo(name: string, colour: string): string {
  const text = `<text x="40" y="56" fill="#fff" font-family="sans-serif" font-size="46" text-anchor="middle">${name[0]}</text>`;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="80"><rect width="80" height="80" rx="10" fill="${colour}"/>${text}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}

export function writeServices(trip: BookedTrip, start: number, language: string): ExternalService[] | null {
  return (
    trip.services?.map(({ provider, price, legs }) => {
      const { name, colour, information, links } = providers[provider];
      const segments = legs.map((leg, index) => writeLeg(leg, index, start));
      const [first, last] = [segments[0], segments[segments.length - 1]];
      const [link, second] = links.map(({ address, text }) => ({ address, text: translate(text, language) }));
      return {
        type: 'EXTERNAL_PROVIDER',
        operatorName: name,
        imageUrl: drawLogo(name, colour),
        listPrices: [{ totalAmount: price, currency: writeCurrency(trip.currency) }],
        segments,
        departureDate: first.departureDate,
        arrivalDate: last.arrivalDate,
        departureLocation: first.departureLocation,
        arrivalLocation: last.arrivalLocation,
        statusName: writeStatus(trip, language).name,
        confirmationNumber: makeNumber(trip.recordLocator, 52),
        additionalInformationList: information.map((text) => translate(text, language)),
        linkUrl: link?.address ?? null,
        linkText: link?.text ?? null,
        linkUrl2: second?.address ?? null,
        linkText2: second?.text ?? null,
      };
    }) ?? null
  );
}
