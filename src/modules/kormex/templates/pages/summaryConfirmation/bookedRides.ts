import { findOperator } from '#kormex/js/trips/findOperator';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import { findInstant } from '#kormex/records/findInstant';
import type { RailLeg, Train } from '#kormex/records/Train';
import type { Ride } from './segmentLine';

/** A booked flight or train; the two last fields tell the real time between rides. */
export interface BookedRide extends Ride {
  departureDateTime: number;
  arrivalDateTime: number;
}

/** The site need not tell the type. */
const isTrain = (ride: TripSegment | RailLeg): ride is RailLeg => !('airline' in ride && ride.airline);

function describeCarrier(ride: TripSegment | RailLeg) {
  if (isTrain(ride)) {
    const { companyCode: code, companyName: name, trainNumber } = ride;
    return { type: 'RAIL', company: { code, name }, tripNumber: trainNumber, stopNumber: 0 } as const;
  }
  const { type, airline, flightNumber, nbrOfStops = 0, baggageAllowance } = ride;
  return {
    type: type === 'WEB_FARE' ? type : 'AIR',
    company: { code: airline.code, name: airline.name },
    operatedCompany: findOperator(ride),
    tripNumber: flightNumber,
    stopNumber: nbrOfStops,
    departureTerminal: ride.departureTerminal,
    arrivalTerminal: ride.arrivalTerminal,
    baggageAllowance,
  } as const;
}

function describeRide(ride: TripSegment | RailLeg): BookedRide {
  const { departureDate, arrivalDate, departureLocation, arrivalLocation } = ride;
  return {
    ...describeCarrier(ride),
    origin: departureLocation,
    destination: arrivalLocation ?? departureLocation,
    departureDate: departureDate.timeStamp,
    arrivalDate: arrivalDate.timeStamp,
    departureDateTime: findInstant(departureDate),
    arrivalDateTime: findInstant(arrivalDate),
  };
}

/** Some sites name both lists, and leave one null. */
interface Rides {
  segments?: TripSegment[] | null;
  listSegments?: RailLeg[] | null;
}

export const listRides = ({ segments, listSegments }: Rides): BookedRide[] =>
  (segments ?? listSegments ?? []).map(describeRide);

/** Puts flights and trains in one list, by their departure. */
export function orderElements(trip: ConfirmedTrip): void {
  for (const itinerary of trip.airItineraries ?? []) if (itinerary.type !== 'WEB_FARE') itinerary.type = 'air';
  for (const train of trip.trains ?? []) train.type = 'rail';
  trip.itineryList = [...(trip.airItineraries ?? []), ...(trip.trains ?? [])].sort(
    (one, other) => findInstant(one.departureDate) - findInstant(other.departureDate),
  );
}

/** The names of the bags for some of a trip's flights. */
export function listBags(
  element: AirItinerary | Train,
  { airItineraries, listBaggageservice }: ConfirmedTrip,
): string[] {
  const flights = (airItineraries ?? []).flatMap((itinerary) => itinerary.segments.map(() => itinerary));
  return (listBaggageservice ?? [])
    .filter(({ segmentsIndex }) => segmentsIndex?.some(({ index }) => flights[index - 1] === element))
    .map(({ serviceName }) => serviceName);
}
