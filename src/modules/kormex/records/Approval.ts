import type { ServerDate } from './ServerDate';

interface Person {
  userId: string;
  firstName: string;
  lastName: string;
}

export interface NextApprover extends Person {
  flowCode: string;
  communityCode: string;
  /** The name of the next approval level. */
  groupName?: string | null;
}

/** An approver's decision on a trip. Until the approver has decided, only the approver's name is known. */
export interface Decision extends Person {
  /** "A" for approved and "R" for rejected. A decision with "E" isn't listed in the approval summary. */
  action?: 'A' | 'R' | 'E' | null;
  /** The local time of the decision, even though it is labelled as GMT: "2014/08/31 07:10:00 GMT+0000". */
  actionDate?: string | null;
  remarks?: string | null;
}

/** The progress of a trip's approval. */
export interface Approval {
  travelerData: {
    approvalFlowType: 'NUMBER' | 'HIERARCHICAL';
    approvalGroupCode: string;
    isMultiLevelApproval: boolean | null;
    noOfAlreadyApprovers: string;
    /** Missing after the last approval. */
    noOfRemainigSteps?: string | null;
  };
  /** The people who can decide instead of the approver, if the approver reassigns the trip to them. */
  approvers: Person[] | null;
  nextApprovalsData: NextApprover[];
  alreadyApproversData: Decision[];
  /** The approval levels. A `groupCode` may end with a space. */
  approvalLevels: { groupCode: string; groupName: string }[];
  approvalExpiryDate: ServerDate;
}
