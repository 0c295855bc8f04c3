import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { CalendarEvent } from '#types/phone';
import { nameHotel } from './nameHotel';

/** Midnight on the phone. */
function readDay({ formatDateAsYYYYMMdd: digits }: ServerDate): number {
  return new Date(Number(digits.slice(0, 4)), Number(digits.slice(4, 6)) - 1, Number(digits.slice(6))).getTime();
}

/** An entry of the phone's calendar for each flight and each hotel of a trip. */
export function listCalendarEvents(trip: Partial<TripRecord>, texts: ResourceSections): CalendarEvent[] {
  const labels = texts.moreOptions.label;
  const { To } = texts.searchByClassic.label;
  const name = trip.recLoc || trip.status;
  const flights = (trip.airItineraries ?? []).flatMap(({ segments }) => segments);
  return [
    ...flights.map(({ flightNumber, departureLocation: from, arrivalLocation: to, departureDate, arrivalDate }) => ({
      title: `${name} : ${labels.Flight} ${flightNumber} ${labels.From} ${from.cityCode} ${To} ${to.cityCode}`,
      location: `${from.cityName}(${from.cityCode})`,
      startTime: departureDate.GMTTimeStamp,
      endTime: arrivalDate.GMTTimeStamp,
      notes: '',
    })),
    ...(trip.hotels ?? []).map(({ departureLocation: { cityName }, departureDate, arrivalDate, ...stay }) => ({
      title: `${name} : ${labels.Hotel} ${nameHotel(stay)} ${labels.In} ${cityName}`,
      location: cityName,
      startTime: readDay(departureDate),
      endTime: readDay(arrivalDate),
      notes: '',
    })),
  ];
}
