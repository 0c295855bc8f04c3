import type { HostSettings } from '../HostSettings';
import type { HostTrip } from '../HostTrip';
import type { ServerAction } from './ServerAction';

/** Actions for the program that embeds the application. */
export interface HostActions {
  'init@outlook': ServerAction<HostTrip, HostSettings>;
}
