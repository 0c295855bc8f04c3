import type { RetrieveCardData } from './RetrieveCardData';

export interface ApprovalSummaryCardFields {
  /** In the data, `title` is the approver's name, and `type` is "A" for an approval or "R" for a rejection. */
  data: RetrieveCardData & { remarks: string };
}
