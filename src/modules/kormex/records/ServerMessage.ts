/** An error, a warning or a notice that is shown to the traveller. */
export interface ServerMessage {
  code: string | number;
  localizedMessage: string;
  /** "E" for an error, "W" for a warning, and "I" for information. */
  type?: string | null;
  /** The element id of the form field that the message belongs to. */
  fieldRef?: string | null;
  fieldRefs?: string[] | null;
  subMessages?: ServerMessage[] | null;
}
