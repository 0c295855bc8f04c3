import type { RetrieveCardData } from './RetrieveCardData';

export interface ApprovalSummaryCardFields {
  /** The approver's name is the title. The type is "A" for an approval, "R" for a rejection. */
  data: RetrieveCardData & { remarks: string };
}
