import type { HostSettings } from '../HostSettings';
import type { HostTrip } from '../HostTrip';
import type { ServerAction } from './ServerAction';

/** The server actions that the application uses when another program, such as a mail client, embeds it. */
export interface HostActions {
  'init@outlook': ServerAction<HostTrip, HostSettings>;
}
