/*
 * Converts the flights of a booked trip into the itinerary records that the application reads.
 * Each bound becomes one itinerary, each of its flights a segment, and each pair of consecutive
 * flights a stop. Times are worked out from the trip's start, which has to be the same for all of
 * these steps so that they agree.
 */
import type { AirItinerary, Airline, Stop, TripSegment } from '#kormex/records/AirItinerary';
import { getCheckinUrl } from '../checkin';
import type { BookedTrip, Flight } from '../data/BookedTrip';
import { aircraft, airlines } from '../data/companies';
import { getBookedCabin, getCabinName } from './cabin';
import { createLocation } from './location';
import { createDateRecord } from './moment';
import { createEndpoints, getRideTimes, parsePlaceAndTerminal } from './ride';
import { createTripStatus } from './status';
import type { TripContext } from './trip';

/** Check-in closes this number of minutes before departure. */
const checkinClosingMinutes = 40;

/**
 * Every segment lists this same meal, both for the flight itself and for its adult travellers.
 */
const meals = [{ code: 'S', name: 'SNACK OR BRUNCH' }];

/**
 * The allowance counts pieces and not weight: for two bags the code is "2PC" and the value 2.
 */
const createBagAllowance = (count: number) => ({ code: `${count}PC`, value: count, inPieces: true, inKilos: false });

const createAirline = (code: string, { host }: TripContext): Airline => ({
  code,
  name: airlines[code],
  checkinUrl: getCheckinUrl(code, host),
});

function createSegment(
  flight: Flight,
  index: number,
  { recordLocator }: BookedTrip,
  start: number,
  context: TripContext,
): TripSegment {
  const [code, flightNumber] = flight.flight.split(' ');
  const { departure } = getRideTimes(flight, start);
  const flightTime = flight.minutes * 60_000;
  // In milliseconds, 40 minutes are 2,400,000. The segment gives this both as a length of time,
  // wrapped in a date record, and as the moment when check-in closes. For a departure at 10:00
  // that moment is 09:20. It is subtracted from the instant and the clock alike, so the two keep
  // their distance.
  const closing = checkinClosingMinutes * 60_000;
  const cabin = getBookedCabin(flight, 'M');
  return {
    type: 'AIR',
    itemId: index + 1,
    ...createEndpoints([flight], start),
    confirmationNumber: recordLocator,
    airline: createAirline(code, context),
    opAirline: flight.operatedBy ? createAirline(flight.operatedBy, context) : null,
    flightNumber,
    departureTerminal: parsePlaceAndTerminal(flight.from).terminal,
    arrivalTerminal: parsePlaceAndTerminal(flight.to).terminal,
    equipmentCode: flight.aircraft,
    equipmentName: aircraft[flight.aircraft],
    cabins: [{ code: cabin, name: getCabinName(cabin), rbd: cabin }],
    meals,
    flightTimeInMillisecond: flightTime,
    flightTime,
    baggageAllowance: flight.bags,
    nbrOfStops: 0,
    travellerTypesInfos: { ADT: { baggageAllowance: createBagAllowance(Number(flight.bags ?? 1)), meals } },
    lastCheckinTimeBeforeDeparture: createDateRecord({ instant: closing, clock: closing }),
    checkinInfo: createDateRecord({ instant: departure.instant - closing, clock: departure.clock - closing }),
  };
}

/**
 * Describes the change between two consecutive flights. The next flight's own departure airport is
 * given because it can differ from the one of arrival. The waiting time is the difference between
 * two instants, in milliseconds.
 */
function createStop(flight: Flight, next: Flight, start: number): Stop {
  return {
    location: createLocation(parsePlaceAndTerminal(flight.to).code),
    nextLocation: createLocation(parsePlaceAndTerminal(next.from).code),
    timeBetweenFlights: getRideTimes(next, start).departure.instant - getRideTimes(flight, start).arrival.instant,
  };
}

export function createAirItineraries(trip: BookedTrip, start: number, context: TripContext): AirItinerary[] | null {
  if (!trip.air) return null;
  const { bounds, webFareIndexes = [] } = trip.air;
  return bounds.map((flights, index) => {
    // Item numbers of segments start again at 1 in each bound, so they identify a flight only
    // together with its itinerary.
    const segments = flights.map((flight, position) => createSegment(flight, position, trip, start, context));
    // A bound must have at least one flight, since the first and last segments supply terminals
    // and airline. For the stops, slice(1) shifts the list by one, so the same position in the
    // full list holds the flight before: three flights give two stops.
    return {
      type: webFareIndexes.includes(index) ? 'WEB_FARE' : 'AIR',
      statusName: createTripStatus(trip, context.language).name,
      itemId: index + 1,
      lineNumber: index + 1,
      ...createEndpoints(flights, start),
      departureTerminal: segments[0].departureTerminal,
      arrivalTerminal: segments[segments.length - 1].arrivalTerminal,
      confirmationNumber: trip.recordLocator,
      airlines: [segments[0].airline],
      segments,
      stops: flights.slice(1).map((flight, position) => createStop(flights[position], flight, start)),
      nbrOfSegements: flights.length,
      nbrOfStops: flights.length - 1,
    };
  });
}
