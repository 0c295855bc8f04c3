import type { Airline, TripSegment } from '#kormex/records/AirItinerary';

/** Returns the airline that operates a booked flight, or null if it is the airline that sells the flight. */
export const getOperatingAirline = ({ airline, opAirline }: TripSegment): Airline | null =>
  opAirline?.code === airline.code ? null : opAirline;
