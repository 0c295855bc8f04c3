/** The values of the approval page's fields. */
export interface UnsentDecision {
  comments: string;
  action: string;
  /** To whom the approval is handed over. */
  reAssignaction?: string;
  /** The next approver. */
  multiActions?: string;
}

/** What the approver has entered and not yet sent, under the record locator of its trip. */
export type SingleApprovalData = Record<string, UnsentDecision | undefined>;
