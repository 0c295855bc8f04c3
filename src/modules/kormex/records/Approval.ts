import type { ServerDate } from './ServerDate';

interface Person {
  userId: string;
  firstName: string;
  lastName: string;
}

export interface NextApprover extends Person {
  flowCode: string;
  communityCode: string;
  /** The next level. */
  groupName?: string | null;
}

/** A step of the approval; of somebody who has not decided yet it holds the name alone. */
export interface Decision extends Person {
  /** Approved, rejected, or left out of the history. */
  action?: 'A' | 'R' | 'E' | null;
  /** Local time with a GMT label, as in `ServerDate`. */
  actionDate?: string | null;
  remarks?: string | null;
}

/** How far the approval of a trip has come. */
export interface Approval {
  travelerData: {
    approvalFlowType: 'NUMBER' | 'HIERARCHICAL';
    approvalGroupCode: string;
    isMultiLevelApproval: boolean | null;
    noOfAlreadyApprovers: string;
    /** Is not there after the last approval. */
    noOfRemainigSteps?: string | null;
  };
  /** To whom the approval can be handed over. */
  approvers: Person[] | null;
  nextApprovalsData: NextApprover[];
  alreadyApproversData: Decision[];
  /** A code may end in a blank. */
  approvalLevels: { groupCode: string; groupName: string }[];
  approvalExpiryDate: ServerDate;
}
