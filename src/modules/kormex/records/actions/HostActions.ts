import type { HostSettings } from '../HostSettings';
import type { HostTrip } from '../HostTrip';
import type { ServerAction } from './ServerAction';

/** For the program that embeds the application. */
export interface HostActions {
  'init@outlook': ServerAction<HostTrip, HostSettings>;
}
