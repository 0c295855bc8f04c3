/** The values of the approval page's fields. */
export interface UnsentDecision {
  comments?: string;
  action?: string;
  /** The user ID of the person to whom the approver reassigns the trip. */
  reAssignaction?: string;
  /** The user ID of the next approver. */
  multiActions?: string;
}

/** What the approver has entered but not sent yet, by the record locator of the trip. */
export type SingleApprovalData = Record<string, UnsentDecision | undefined>;
