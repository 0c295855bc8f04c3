/** A decision that the approval page offers. The options are defined in the text resources. */
export interface ApproverOption {
  code: string;
  label: string;
  labelToDisplay: string;
}
