export interface ApproverIdentity {
  user_id: string;
  first_name?: string | null;
  last_name?: string | null;
  community_id: string;
}

/** A person whom the traveller can ask to approve the trip. */
export interface TravelApprover extends ApproverIdentity {
  approvalFlowCommunity: string;
  approvalFlowcode: string;
  /** The type of the approval process, such as "NUMBER". */
  approvalFlowtype: string;
  approvalRemainingSteps: number;
  traveller_ID: string;
  approvalGroupCode?: string | null;
}
