import { members } from '../../../vanto/global/members';
import type { LoginCompletedCallback } from './AccountData';
import type { Controller } from './Controller';
import type { LoginInput } from './LoginInput';
import { notThereYet } from './notThereYet';

/** Logs the traveller in: with user id and password, or by the activation alone. */
export const login = members<Controller>()({
  chooseLoginMethod(_input?: LoginInput | null, callback?: LoginCompletedCallback | null): void {
    this.$callback(callback, 0);
  },
  /** Goes on here and ends the session that the traveller has elsewhere. */
  handleSessionDuplicated: notThereYet<[]>('handleSessionDuplicated'),
  applyLoginCompletedCallback: notThereYet<[failed?: 0]>('applyLoginCompletedCallback'),
});
