import type { Approval } from '../Approval';
import type { FlightStatus } from '../FlightStatus';
import type { ServerMessage } from '../ServerMessage';
import type { TripListEntry } from '../TripListEntry';
import type { TripRecord } from '../TripRecord';
import type { ServerAction } from './ServerAction';

/** The trip lists that can be opened from the menu. */
export type TripCategory = 'PLANNED' | 'REQUESTING_APPROVAL';

export interface TripListInput {
  category: TripCategory | 'PAST';
  /** Set when the application requests the list only to get a new page ticket, the token for the next booking step. */
  isCached?: true;
}

/** The input for opening a trip. */
export interface RetrieveInput {
  recLoc: string;
  lastName: string;
  firstName: string;
  /** Opens the trip for changes. This is only valid for the traveller's own trips. */
  action?: 'MODIFY';
  /**
   * The application's date patterns. Like the two locations below, they are set when an approver opens a trip from the
   * approval list.
   */
  pattern?: Record<string, string>;
  /**
   * Despite its name, the city of departure. The names of the two fields are swapped: `depLocation` is the destination.
   */
  arrLocation?: string;
  depLocation?: string;
}

/** A flight whose status is requested. */
export interface FlightStatusRequest {
  flightNumber: string;
  /** The airport codes of departure (`boardPoint`) and arrival (`offPoint`). */
  boardPoint: string;
  offPoint: string;
  departureTerminal?: string | null;
  arrivalTerminal?: string | null;
  departureGate: '';
  /** The local time of departure, such as "202701051015". */
  departureDateTime: string;
  arrivalDateTime: string;
  /** The name of the departure city. */
  departureLoc: string;
  arrivalLoc: string;
  /** The airline code. */
  carrier: string;
  recLoc: string;
  travelerId: string;
}

export interface TripMail {
  /** The sender address configured for the site, or an empty string if there is none. */
  fromEmailId: string;
  toEmailId: string;
  cc: string;
  subject: string;
  comments: string;
  /** A complete HTML document. */
  body: string;
}

/** The approver to whom the approval is reassigned. */
interface Reassignment {
  selectedApproverFirstName: string;
  selectedApproverLastName: string;
  selectedApproverUserId: string;
  /** The user id, community, first name and last name, separated by "*" and followed by "*******0". */
  selectedApproverValue: string;
}

/** The next approver and the progress of the approval. Sent when the trip is passed on to that approver. */
type NextApprovalStep = Omit<Approval['nextApprovalsData'][number], 'groupName'> &
  Omit<Approval['travelerData'], 'approvalGroupCode'>;

/** The approver's decision on a trip. */
export interface ApprovalInput extends Partial<Reassignment>, Partial<NextApprovalStep> {
  /** "APPROVE_1" forwards the trip to the next approver, "APPROVE_2" to the next level of approvers. */
  action: 'APPROVE' | 'APPROVE_1' | 'APPROVE_2' | 'REJECT' | 'ACTION_REJECT_CANCEL' | 'ACTION_REASSIGN';
  recLoc: string;
  /** The text shown to the approver after the decision. */
  response: string;
  approverTxtRemark: string;
  approverFirstName: string;
  approverLastName: string;
  approverUserId: string;
  /** The `selectedCommunity` from the activation of this device, if it is set. */
  ApproverUserCommunity?: string | null;
  /** The code of the booking site. */
  ApproverCommunityCode: string;
  hasErrorCallback: false;
}

export interface TripActions {
  getPnrsList: ServerAction<TripListInput, { pnrsList?: TripListEntry[] | null }>;
  retrieve: ServerAction<RetrieveInput, TripRecord>;
  /** If a trip couldn't be retrieved, its entry in the response has `errors`. */
  retrievePnrs: ServerAction<
    { recLocsList: string[]; lastName: string; firstName: string },
    (TripRecord & { errors?: ServerMessage[] | null })[]
  >;
  getTripFlightInfo: ServerAction<{ fsePnrInput: FlightStatusRequest[] }, FlightStatus[]>;
  tripMail: ServerAction<TripMail>;
  pnrGlobalDelete: ServerAction<
    { pnr: string },
    { hotelCancellationInformations?: { cancellationNumber: string }[] | null }
  >;
  approve: ServerAction<ApprovalInput, { STAT_FLOW?: string | null }>;
}
