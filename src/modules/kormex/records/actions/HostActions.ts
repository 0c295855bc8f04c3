import type { HostEvent } from '../HostEvent';
import type { HostSettings } from '../HostSettings';
import type { ServerAction } from './ServerAction';

/** The server actions that the application uses when another program, such as a mail client, embeds it. */
export interface HostActions {
  'init@outlook': ServerAction<HostEvent, HostSettings>;
}
