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

/** The trips of the traveller, and those that wait for the approver. */
export interface TripData {
  /** The trip shown, as the following ones say which part of it. */
  currentPNR: TripRecord;
  /** What the user may do with the trip shown. */
  tripRight: 'CHANGE' | 'APPROVE' | 'READ';
  currentPNRItinerary: SelectedElement;
  selectedBaseDetail: number;
  currentPNRSegment: TripSegment;
  currentPNRDetail: SelectedElement;
  offPnrDtl: TripRecord;
  /** Address of the check-in, airline code and flight number. */
  checkinUrl: string[];

  pnrsList: TripListEntry[];
  approvePnrList: TripListEntry[];
  approverActionOptions: ApproverOption[];
  /** Header of the approval page: from where, where to, and until when the approver must decide. */
  Departure: string;
  Arrival: string;
  ApproverExpDate: string;

  /** The upcoming trips that the device is to store. */
  offlinePnrsList: TripListEntry[];
  // What was read from the device
  offlineUid: string;
  offlineFn: string;
  offlineLn: string;
  offlinePl: TripListEntry[];
  offlinePnr: string;
  offlinePnrDtl: TripRecord;

  fseChanges: FlightStatus[];
}
