import { getTimestamp } from '#kormex/js/dates/getTimestamp';
import { getOperatingAirline } from '#kormex/js/trips/getOperatingAirline';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { RailLeg, Train } from '#kormex/records/Train';
import type { Ride } from './segmentLine';

/**
 * A booked flight or train. The two additional fields are exact points in time, from which the time between two rides
 * is computed.
 */
export interface BookedRide extends Ride {
  departureDateTime: number;
  arrivalDateTime: number;
}

/** Whether a ride is a train. This is determined by the missing airline, because the site may omit the `type` field. */
const isTrain = (ride: TripSegment | RailLeg): ride is RailLeg => !('airline' in ride && ride.airline);

function createFlightOrTrainFields(ride: TripSegment | RailLeg) {
  if (isTrain(ride)) {
    const { companyCode: code, companyName: name, trainNumber } = ride;
    return { type: 'RAIL', company: { code, name }, tripNumber: trainNumber, stopNumber: 0 } as const;
  }
  const { type, airline, flightNumber, nbrOfStops = 0, baggageAllowance } = ride;
  return {
    type: type === 'WEB_FARE' ? type : 'AIR',
    company: { code: airline.code, name: airline.name },
    operatedCompany: getOperatingAirline(ride),
    tripNumber: flightNumber,
    stopNumber: nbrOfStops,
    departureTerminal: ride.departureTerminal,
    arrivalTerminal: ride.arrivalTerminal,
    baggageAllowance,
  } as const;
}

function createBookedRide(ride: TripSegment | RailLeg): BookedRide {
  const { departureDate, arrivalDate, departureLocation, arrivalLocation } = ride;
  return {
    ...createFlightOrTrainFields(ride),
    origin: departureLocation,
    destination: arrivalLocation ?? departureLocation,
    departureDate: departureDate.timeStamp,
    arrivalDate: arrivalDate.timeStamp,
    departureDateTime: getTimestamp(departureDate),
    arrivalDateTime: getTimestamp(arrivalDate),
  };
}

/** The flights or trains of an itinerary. Some sites send both lists, one of them null. */
interface Rides {
  segments?: TripSegment[] | null;
  listSegments?: RailLeg[] | null;
}

export const listRides = ({ segments, listSegments }: Rides): BookedRide[] =>
  (segments ?? listSegments ?? []).map(createBookedRide);

/** Combines the flights and trains of a trip in one list, sorted by departure. */
export function mergeFlightsAndTrains(trip: ConfirmedTrip): void {
  for (const itinerary of trip.airItineraries ?? []) if (itinerary.type !== 'WEB_FARE') itinerary.type = 'air';
  for (const train of trip.trains ?? []) train.type = 'rail';
  trip.itineryList = [...(trip.airItineraries ?? []), ...(trip.trains ?? [])].sort(
    (one, other) => getTimestamp(one.departureDate) - getTimestamp(other.departureDate),
  );
}

/** Returns the names of the bags that are booked for an itinerary of a trip. */
export function listBagNames(
  element: AirItinerary | Train,
  { airItineraries, listBaggageservice }: ConfirmedTrip,
): string[] {
  const flights = (airItineraries ?? []).flatMap((itinerary) => (itinerary.segments ?? []).map(() => itinerary));
  return (listBaggageservice ?? [])
    .filter(({ segmentsIndex }) => segmentsIndex?.some(({ index }) => flights[index - 1] === element))
    .map(({ serviceName }) => serviceName);
}
