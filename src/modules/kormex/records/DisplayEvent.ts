import type { ServerMessage } from './ServerMessage';

/** What a module event that shows messages holds; its name contains "error.display", "warning.display" or "success.display". */
export interface DisplayEvent {
  messages?: ServerMessage[];
  /** "hide" shows nothing. */
  data?: unknown;
  /** `errorCallback` is called when the traveller closes the messages. */
  extraData?: { errorCallback?: () => void };
}
