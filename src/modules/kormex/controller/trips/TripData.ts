import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { ApproverOption } from '#kormex/records/ApproverOption';
import type { CarRental } from '#kormex/records/CarRental';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { FlightStatus } from '#kormex/records/FlightStatus';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { Train } from '#kormex/records/Train';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';

/** The element of a trip whose details are shown. */
export type SelectedElement = AirItinerary | Train | HotelStay | CarRental | ExternalService;

/** The user's own trips, and those that wait for the user's approval. */
export interface TripData {
  /** The trip being shown. */
  currentPNR: TripRecord;
  /** What the user may do with the trip being shown. */
  tripRight: 'CHANGE' | 'APPROVE' | 'READ';
  currentPNRItinerary: SelectedElement;
  selectedBaseDetail: number;
  currentPNRSegment: TripSegment;
  currentPNRDetail: SelectedElement;
  offPnrDtl: TripRecord;
  /** Three strings: the URL of the check-in page, the airline code and the flight number. */
  checkinUrl: string[];

  pnrsList: TripListEntry[];
  approvePnrList: TripListEntry[];
  approverActionOptions: ApproverOption[];
  /** The header of the approval page: the departure, the arrival, and the date by which the approver must decide. */
  Departure: string;
  Arrival: string;
  ApproverExpDate: string;

  /** The upcoming trips to be stored on the device. */
  offlinePnrsList: TripListEntry[];
  // The following fields contain data that was read from the device.
  offlineUid: string;
  offlineFn: string;
  offlineLn: string;
  offlinePl: TripListEntry[];
  offlinePnr: string;
  offlinePnrDtl: TripRecord;

  fseChanges: FlightStatus[];
}
