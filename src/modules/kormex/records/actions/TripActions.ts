import type { Approval } from '../Approval';
import type { FlightStatus } from '../FlightStatus';
import type { ServerMessage } from '../ServerMessage';
import type { TripListEntry } from '../TripListEntry';
import type { TripRecord } from '../TripRecord';
import type { ServerAction } from './ServerAction';

/** The lists that the menu leads to. */
export type TripCategory = 'PLANNED' | 'REQUESTING_APPROVAL';

export interface TripListInput {
  category: TripCategory | 'PAST';
  /** The upcoming trips are asked for only for the answer's page ticket. */
  isCached?: true;
}

/** What opens a trip. */
export interface RetrieveInput {
  recLoc: string;
  lastName: string;
  firstName: string;
  /** Lets a trip of the traveller's own list be changed. */
  action?: 'MODIFY';
  /** Date patterns; only from the approver's list, as are the next two. */
  pattern?: Record<string, string>;
  /** City names, the other way round than they are called. */
  arrLocation?: string;
  depLocation?: string;
}

/** A flight whose status is asked for. */
export interface FlightQuestion {
  flightNumber: string;
  /** Airport codes. */
  boardPoint: string;
  offPoint: string;
  departureTerminal?: string | null;
  arrivalTerminal?: string | null;
  departureGate: '';
  /** Local times: "202701051015". */
  departureDateTime: string;
  arrivalDateTime: string;
  /** City names. */
  departureLoc: string;
  arrivalLoc: string;
  /** Airline code. */
  carrier: string;
  recLoc: string;
  travelerId: string;
}

export interface TripMail {
  /** The site's own sender address, or empty when it has none. */
  fromEmailId: string;
  toEmailId: string;
  cc: string;
  subject: string;
  comments: string;
  /** A whole HTML document. */
  body: string;
}

/** To whom the approval is handed over. */
interface Reassignment {
  selectedApproverFirstName: string;
  selectedApproverLastName: string;
  selectedApproverUserId: string;
  /** User id, community, first name and last name, joined by "*", and then "*******0". */
  selectedApproverValue: string;
}

/** Who approves next, and how far the approval has come. */
type NextStep = Omit<Approval['nextApprovalsData'][number], 'groupName'> &
  Omit<Approval['travelerData'], 'approvalGroupCode'>;

/** The approver's decision on a trip. */
export interface ApprovalInput extends Partial<Reassignment>, Partial<NextStep> {
  /** "APPROVE_1" sends the trip on to the next approver, "APPROVE_2" to the next level. */
  action: 'APPROVE' | 'APPROVE_1' | 'APPROVE_2' | 'REJECT' | 'ACTION_REJECT_CANCEL' | 'ACTION_REASSIGN';
  recLoc: string;
  /** What the approver reads when the decision is made. */
  response: string;
  approverTxtRemark: string;
  approverFirstName: string;
  approverLastName: string;
  approverUserId: string;
  /** The selected community, where the activation has one. */
  ApproverUserCommunity?: string | null;
  /** Site code. */
  ApproverCommunityCode: string;
  hasErrorCallback: false;
}

/** Trip lists, single trips and their flights' status, e-mail, cancellation and approval. */
export interface TripActions {
  getPnrsList: ServerAction<TripListInput, { pnrsList?: TripListEntry[] | null }>;
  retrieve: ServerAction<RetrieveInput, TripRecord>;
  /** A trip that could not be read has errors. */
  retrievePnrs: ServerAction<
    { recLocsList: string[]; lastName: string; firstName: string },
    (TripRecord & { errors?: ServerMessage[] | null })[]
  >;
  getTripFlightInfo: ServerAction<{ fsePnrInput: FlightQuestion[] }, FlightStatus[]>;
  tripMail: ServerAction<TripMail>;
  pnrGlobalDelete: ServerAction<
    { pnr: string },
    { hotelCancellationInformations?: { cancellationNumber: string }[] | null }
  >;
  approve: ServerAction<ApprovalInput, { STAT_FLOW?: string | null }>;
}
