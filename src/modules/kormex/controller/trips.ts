import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** What opens a trip. */
export interface RetrieveInput {
  recLoc: string;
  lastName: string;
  firstName: string;
  /** "MODIFY" for the traveller's own trip. */
  action?: string;
  /** Date pattern; only from the approver's list, as are the next two. */
  pattern?: string;
  /** City names, the other way round than they are called. */
  arrLocation?: string;
  depLocation?: string;
}

/** Trip lists, opening of a trip, its e-mail and its cancellation, and the approver's decision. */
export const trips = members<Controller>()({
  retrievePnrsList: notThereYet<[input: { category: string }]>('retrievePnrsList'),
  retrievePastTripsList: notThereYet<[input: { category: string }]>('retrievePastTripsList'),
  retrievePnr: notThereYet<[input: RetrieveInput]>('retrievePnr'),
  tripMail: notThereYet<[mail: object]>('tripMail'),
  pnrGlobalDelete: notThereYet<[input: { pnr: string }]>('pnrGlobalDelete'),
  singleApproval: notThereYet<[input: object | string]>('singleApproval'),
});
