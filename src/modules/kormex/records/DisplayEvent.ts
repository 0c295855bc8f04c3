import type { ServerMessage } from './ServerMessage';

/** Module event that shows messages: its name contains "error.display", "warning.display" or "success.display". */
export interface DisplayEvent {
  name: string;
  messages?: ServerMessage[];
  /** "hide" shows nothing. */
  data?: unknown;
  /** `errorCallback` is called when the traveller closes the messages. */
  extraData?: { errorCallback?: () => void };
}
