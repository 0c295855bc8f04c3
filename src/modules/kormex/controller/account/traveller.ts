import { offersStorageKey } from '#kormex/js/shared/offersStorageKey';
import { clearRecentPlaces } from '#kormex/js/shared/recentPlaces';
import { isNonEmptyString } from '#kormex/js/shared/shapes';
import type { PublicData } from '#kormex/records/PublicData';
import type { User } from '#kormex/records/User';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/**
 * Entries of the pages' shared data that are kept when another traveller logs in. Most of them belong to open messages
 * or to the sub-modules.
 */
const keptSharedEntries: string[] = [
  ...([
    'errorDialogOpen',
    'messages',
    'messageGroups',
    'extraData',
    'popupYesNoQuestionOpen',
    'message',
    'cbScope',
    'cbYes',
    'cbNo',
    'activationWarning',
    'refreshLoader',
    'hidemsg',
    'activationData',
    'packageShopper',
  ] satisfies (keyof PublicData)[]),
  'calendarCtrl',
  'bookingCtrl',
  'checkoutModule',
  'purchaseConditions',
  'outlookModule',
];

/**
 * The storage key for the traveller whose data is on the device. It is needed if the application is restarted before
 * another traveller logs in.
 */
const lastTravellerStorageKey = 'lastTraveller';

/** The storage key for the last login name. That name is in turn the storage key of the last login response. */
const lastAccountStorageKey = 'lastAccount';

/** Stores a login response on the device, in place of the previous one. */
export function storeAccount(loginName: string, account: object): void {
  removeStoredAccount();
  localStorage.setObject(lastAccountStorageKey, loginName);
  localStorage.setObject(loginName, account);
}

function removeStoredAccount(): void {
  localStorage.removeObject(localStorage.getObject<string>(lastAccountStorageKey, isNonEmptyString) ?? '');
  localStorage.removeObject(lastAccountStorageKey);
}

/** Removes the traveller's data from the local storage, except for the activation. */
export function clearStoredTravellerData(): void {
  removeStoredAccount();
  for (const key of [offersStorageKey, lastTravellerStorageKey]) localStorage.removeObject(key);
  clearRecentPlaces();
}

/** Separates the data of travellers who use the same device. Nobody may see what was fetched for another traveller. */
export const traveller = defineMembers<Controller>()({
  /** Returns a key that identifies the traveller, or null if nobody is logged in. */
  __createTravellerKey(user: User | null | undefined): string | null {
    return user ? JSON.stringify([kormex.appCtrl.isDemoMode(), JSONData.farmUrl, user.communityId, user.userId]) : null;
  },

  __setUser(user: User): void {
    const travellerKey = this.__createTravellerKey(user);
    const storedTravellerKey = localStorage.getObject(lastTravellerStorageKey);
    const lastTravellerKey = this.data.travellerKey ?? storedTravellerKey;
    if (lastTravellerKey && lastTravellerKey !== travellerKey) this.__clearTravellerData();
    // Starting the demo must not remove the data stored on the device.
    if (!kormex.appCtrl.isDemoMode()) {
      if (storedTravellerKey && storedTravellerKey !== travellerKey) clearStoredTravellerData();
      localStorage.setObject(lastTravellerStorageKey, travellerKey);
    }
    Object.assign(this.data, { user, travellerKey });
  },

  __clearTravellerData(): void {
    this.__discardWaitingSteps();
    this.__endWithoutResponse(this.__requests, 'session');
    this.__clearSearchAndPlan();
    this.__clearFlowData('traveller', 'login', 'form');
    for (const name of Object.keys(this._data) as (keyof PublicData)[]) {
      if (!keptSharedEntries.includes(name) && !this.json.isMetadata(name)) delete this._data[name];
    }
    const { appCtrl } = kormex;
    appCtrl.setSingleApprovalData(null);
    appCtrl.setTripPNRsListLength(null);
    appCtrl.setApproverPNRsListLength(null);
    appCtrl.classicData = undefined;
    this.bookingCtrl?.clearTravellerData();
    this.packageShopper?.clearTravellerData();
  },
});
