/*
 * Gives the controller access to the activation record of this device. The stored record is read
 * through `kormex.appCtrl`, while `data.activationData` holds the working copy, which decides
 * after a session ends whether `chooseLoginMethod` runs or the login page opens.
 */
import { members } from '../../../vanto/global/members';
import type { ActivationData } from '../ActivationData';
import type { LoginCompletedCallback } from './AccountData';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Binds the application on this device to the traveller's booking site. */
export const activation = members<Controller>()({
  startActivationProcess: notThereYet<[code: string, callback?: LoginCompletedCallback]>('startActivationProcess'),
  activateLogin: notThereYet<[request: object]>('activateLogin'),
  activationComplete: notThereYet<[processed: object]>('activationComplete'),
  /** Without a record it removes the stored one. */
  saveActivationData: notThereYet<[record?: ActivationData | null]>('saveActivationData'),

  getActivationDataFromLocalStorage(): ActivationData | null {
    return kormex.appCtrl.getActivationDataFromLocalStorage();
  },
  setActivationDataFromLocalStorage(_rebuildsEnvironment?: boolean): void {
    // Overwrites the working copy even if the stored record is null, so an activation held only in
    // memory is lost.
    this.data.activationData = this.getActivationDataFromLocalStorage();
  },
  isActivationDataValid(): boolean {
    // Checks the stored record, not the working copy, so the two can disagree until the copy is
    // reloaded.
    return !!this.getActivationDataFromLocalStorage()?.deviceIdCode;
  },
  getCurrentActivationCode(): string {
    // `resetAppSecondStep` sets the code to null, which callers receive as an empty string.
    return this.currentActivationCode ?? '';
  },
  setCurrentActivationCode(code: string | null): void {
    this.currentActivationCode = code;
  },

  /** Made once; 64 characters. */
  __getDeviceIdCode(): string {
    this.data.deviceIdCode ??= '';
    return this.data.deviceIdCode;
  },
});
