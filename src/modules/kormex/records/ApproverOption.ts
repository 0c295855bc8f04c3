/** A decision that the approval page offers; it comes from the texts. */
export interface ApproverOption {
  code: string;
  label: string;
  labelToDisplay: string;
}
