import { members } from '../../../vanto/global/members';
import type { AirItinerary, TripSegment } from '../records/AirItinerary';
import type { FlightStatus } from '../records/FlightStatus';
import type { TripListEntry } from '../records/TripListEntry';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Flights of a trip whose status is asked for. */
export interface FlightsOfTrip {
  recLoc: string;
  segments: TripSegment[];
}

/** Asks how the flights of the next days stand, and marks the trips with what has changed. */
export const flightStatus = members<Controller>()({
  onFlightStatusClick: notThereYet<[]>('onFlightStatusClick'),
  onFlightPnrClick: notThereYet<[]>('onFlightPnrClick'),
  onFlightStatSegClick: notThereYet<[]>('onFlightStatSegClick'),
  retrieveFsePnr:
    notThereYet<[input: { recLocsList: string[]; lastName: string; firstName: string }]>('retrieveFsePnr'),
  requestInputForFse: notThereYet<[input?: { finalFseSegs?: FlightsOfTrip[] }]>('requestInputForFse'),
  flightStatusRequest: notThereYet<[input: { fsePnrInput: object[] }]>('flightStatusRequest'),
  /** Those that depart soon, or have just departed. */
  getFseSegments(segments: TripSegment[]): TripSegment[] {
    return segments;
  },
  setFseStatusForPnrs: notThereYet<[trips: TripListEntry[], changes: FlightStatus[]]>('setFseStatusForPnrs'),
  setFseDataForPnr: notThereYet<[itineraries: AirItinerary[], changes: FlightStatus[]]>('setFseDataForPnr'),
  /** Whether the list can be pulled down for the flight status. */
  scrollDownAvailable(): boolean {
    return false;
  },
  clearFsePnrData(): void {
    this.data.fsePnr = null;
  },
});
