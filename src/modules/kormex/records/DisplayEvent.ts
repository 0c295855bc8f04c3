import type { ServerMessage } from './ServerMessage';

/**
 * The data of a module event that shows messages. The name of such an event contains "error.display", "warning.display"
 * or "success.display".
 */
export interface DisplayEvent {
  messages?: ServerMessage[];
  /** If this is "hide", the messages aren't shown. */
  data?: unknown;
  /** `errorCallback` is called when the traveller closes the messages. */
  extraData?: { errorCallback?: () => void };
}
