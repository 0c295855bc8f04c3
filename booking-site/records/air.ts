import type { AirItinerary, Airline, Stop, TripSegment } from '#kormex/records/AirItinerary';
import { findCheckin } from '../checkin';
import type { BookedTrip, Flight } from '../data/BookedTrip';
import { aircraft, airlines } from '../data/companies';
import { findCabin, nameCabin } from './cabin';
import { writeLocation } from './location';
import { writeDate } from './moment';
import { findTimes, splitPlace, writeSpan } from './ride';
import { writeStatus } from './status';
import type { TripReader } from './trip';

/** Check-in closes this number of minutes before departure. */
const checkinEnd = 40;

const meals = [{ code: 'S', name: 'SNACK OR BRUNCH' }];

const writeBags = (count: number) => ({ code: `${count}PC`, value: count, inPieces: true, inKilos: false });

const writeAirline = (code: string, { host }: TripReader): Airline => ({
  code,
  name: airlines[code],
  checkinUrl: findCheckin(code, host),
});

function writeSegment(
  flight: Flight,
  index: number,
  { recordLocator }: BookedTrip,
  start: number,
  reader: TripReader,
): TripSegment {
  const [code, flightNumber] = flight.flight.split(' ');
  const { departure } = findTimes(flight, start);
  const flightTime = flight.minutes * 60_000;
  const closing = checkinEnd * 60_000;
  const cabin = findCabin(flight, 'M');
  return {
    type: 'AIR',
    itemId: index + 1,
    ...writeSpan([flight], start),
    confirmationNumber: recordLocator,
    airline: writeAirline(code, reader),
    opAirline: flight.operatedBy ? writeAirline(flight.operatedBy, reader) : null,
    flightNumber,
    departureTerminal: splitPlace(flight.from).terminal,
    arrivalTerminal: splitPlace(flight.to).terminal,
    equipmentCode: flight.aircraft,
    equipmentName: aircraft[flight.aircraft],
    cabins: [{ code: cabin, name: nameCabin(cabin), rbd: cabin }],
    meals,
    flightTimeInMillisecond: flightTime,
    flightTime,
    baggageAllowance: flight.bags,
    nbrOfStops: 0,
    travellerTypesInfos: { ADT: { baggageAllowance: writeBags(Number(flight.bags ?? 1)), meals } },
    lastCheckinTimeBeforeDeparture: writeDate({ instant: closing, clock: closing }),
    checkinInfo: writeDate({ instant: departure.instant - closing, clock: departure.clock - closing }),
  };
}

function writeStop(flight: Flight, next: Flight, start: number): Stop {
  return {
    location: writeLocation(splitPlace(flight.to).code),
    nextLocation: writeLocation(splitPlace(next.from).code),
    timeBetweenFlights: findTimes(next, start).departure.instant - findTimes(flight, start).arrival.instant,
  };
}

export function writeAirItineraries(trip: BookedTrip, start: number, reader: TripReader): AirItinerary[] | null {
  if (!trip.air) return null;
  const { bounds, webFares = [] } = trip.air;
  return bounds.map((flights, index) => {
    const segments = flights.map((flight, position) => writeSegment(flight, position, trip, start, reader));
    return {
      type: webFares.includes(index) ? 'WEB_FARE' : 'AIR',
      statusName: writeStatus(trip, reader.language).name,
      itemId: index + 1,
      lineNumber: index + 1,
      ...writeSpan(flights, start),
      departureTerminal: segments[0].departureTerminal,
      arrivalTerminal: segments[segments.length - 1].arrivalTerminal,
      confirmationNumber: trip.recordLocator,
      airlines: [segments[0].airline],
      segments,
      stops: flights.slice(1).map((flight, position) => writeStop(flights[position], flight, start)),
      nbrOfSegements: flights.length,
      nbrOfStops: flights.length - 1,
    };
  });
}
