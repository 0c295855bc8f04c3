/** An error, a warning or an information shown to the traveller. */
export interface ServerMessage {
  code: string | number;
  localizedMessage: string;
  /** "E" error, "W" warning, "I" information. */
  type?: string;
  /** Element id of the form field that the message belongs to. */
  fieldRef?: string;
  fieldRefs?: string[];
  subMessages?: ServerMessage[];
}
