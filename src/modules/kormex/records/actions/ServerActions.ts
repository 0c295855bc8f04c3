import type { AccountActions } from './AccountActions';
import type { BookingActions } from './BookingActions';
import type { FareActions } from './FareActions';
import type { HostActions } from './HostActions';
import type { LookUpActions } from './LookUpActions';
import type { PackageActions } from './PackageActions';
import type { SearchActions } from './SearchActions';
import type { TripActions } from './TripActions';
import type { TripPlanActions } from './TripPlanActions';

/**
 * All server actions (requests to the booking site) by name. An action of a module other than "kormex" is named
 * "action@module".
 */
export interface ServerActions
  extends AccountActions,
    SearchActions,
    FareActions,
    BookingActions,
    HostActions,
    PackageActions,
    TripPlanActions,
    LookUpActions,
    TripActions {}

export type ActionName = keyof ServerActions;
export type InputOf<Name extends ActionName> = ServerActions[Name]['input'];
export type ModelOf<Name extends ActionName> = ServerActions[Name]['model'];
