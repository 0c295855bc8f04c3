import type { AccountActions } from './AccountActions';
import type { LookUpActions } from './LookUpActions';
import type { TripActions } from './TripActions';

/** Every action of the booking site by its name; one of another module than "kormex" is named "action@module". */
export interface ServerActions extends AccountActions, LookUpActions, TripActions {}

export type ActionName = keyof ServerActions;
export type InputOf<Name extends ActionName> = ServerActions[Name]['input'];
export type ModelOf<Name extends ActionName> = ServerActions[Name]['model'];
