/** A reason that the traveller can select to justify a trip outside the travel policy, or a trip without a hotel. */
export interface JustificationReason {
  code: string;
  label: string;
  text: string | null;
  empty: boolean;
}

/**
 * The reasons from which the traveller can select. If `textMandatory` is true, the traveller also has to enter a
 * comment.
 */
export type JustificationReasons = JustificationReason[] & { textMandatory?: boolean };

/** The reason that the traveller has selected, with a comment. */
export interface Justification {
  code: string;
  text: string;
}
