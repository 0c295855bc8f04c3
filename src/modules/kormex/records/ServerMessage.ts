/** An error, a warning or an information shown to the traveller. */
export interface ServerMessage {
  code: string | number;
  localizedMessage: string;
  /** "E" error, "W" warning, "I" information. */
  type?: string | null;
  /** Element id of the form field that the message belongs to. */
  fieldRef?: string | null;
  fieldRefs?: string[] | null;
  subMessages?: ServerMessage[] | null;
}
