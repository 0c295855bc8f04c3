import type { Airline, TripSegment } from '#kormex/records/AirItinerary';

/** The carrier that runs a booked flight for the one that sells it. */
export const findOperator = ({ airline, opAirline }: TripSegment): Airline | null =>
  opAirline?.code === airline.code ? null : opAirline;
