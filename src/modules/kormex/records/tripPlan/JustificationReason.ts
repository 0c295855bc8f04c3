/** A reason that the traveller may give for leaving the travel policy, or for a trip without a hotel. */
export interface JustificationReason {
  code: string;
  label: string;
  text: string | null;
  empty: boolean;
}

/** The reasons as the controller keeps them; `textMandatory` says that a comment is needed. */
export type JustificationReasons = JustificationReason[] & { textMandatory?: boolean };

/** The chosen reason, and the traveller's comment. */
export interface Justification {
  code: string;
  text: string;
}
