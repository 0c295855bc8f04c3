/**
 * The event that the traveller wants to travel to, such as a meeting. The data comes from the mail client that embeds
 * the application.
 */
export interface HostEvent {
  /** The place of the event, as a code or free text. */
  eLocation?: string;
  /** The start of the event, as a date string or in milliseconds. `eDateTime` is the end of the event. */
  bDateTime?: string | number;
  eDateTime?: string | number;
  debug?: boolean;
}
