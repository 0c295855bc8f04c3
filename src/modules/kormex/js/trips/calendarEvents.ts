import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { joinWords } from '#kormex/js/shared/joinWords';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { CalendarEvent } from '#types/phone';
import { getHotelName } from './hotelNames';

/** Converts a local time to a timestamp, as if the place were in the phone's time zone. */
function toPhoneTimestamp(moment: string | number): number {
  const date = readLocalTime(moment);
  const day = [date.getFullYear(), date.getMonth(), date.getDate()] as const;
  return new Date(...day, date.getHours(), date.getMinutes()).getTime();
}

/**
 * Returns the start and end time of a flight. If the UTC time of the departure or arrival is unknown, both local times
 * are read in the phone's time zone. If only one of them were read like that, the flight could end before it begins.
 */
function getFlightTimes(...dates: ServerDate[]): Pick<CalendarEvent, 'startTime' | 'endTime'> {
  const areUtcTimesKnown = dates.every(({ GMTTimeStamp }) => GMTTimeStamp > 0);
  const [startTime, endTime] = dates.map((date) =>
    areUtcTimesKnown ? date.GMTTimeStamp : toPhoneTimestamp(date.timeStamp),
  );
  return { startTime, endTime };
}

/** Creates an entry for the phone's calendar for each flight and each hotel of a trip. */
export function createCalendarEvents(trip: Partial<TripRecord>, texts: ResourceSections): CalendarEvent[] {
  const labels = texts.moreOptions.label;
  const { To } = texts.searchByClassic.label;
  const formatTitle = (...words: Parameters<typeof joinWords>): string =>
    [trip.recLoc || trip.status, joinWords(...words)].filter(Boolean).join(' : ');
  const flights = (trip.airItineraries ?? []).flatMap(({ segments }) => segments);
  return [
    ...flights.map(({ flightNumber, departureLocation: from, arrivalLocation: to, departureDate, arrivalDate }) => ({
      title: formatTitle(labels.Flight, flightNumber, labels.From, from.cityCode, To, to.cityCode),
      location: [from.cityName, from.cityCode && `(${from.cityCode})`].filter(Boolean).join(''),
      ...getFlightTimes(departureDate, arrivalDate),
      notes: '',
    })),
    ...(trip.hotels ?? []).map(({ departureLocation: { cityName }, departureDate, arrivalDate, ...stay }) => ({
      title: formatTitle(labels.Hotel, getHotelName(stay), labels.In, cityName),
      location: cityName ?? '',
      startTime: toPhoneTimestamp(departureDate.formatDateAsYYYYMMdd),
      endTime: toPhoneTimestamp(arrivalDate.formatDateAsYYYYMMdd),
      notes: '',
    })),
  ];
}
