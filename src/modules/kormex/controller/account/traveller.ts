import { forgetRecentPlaces } from '#kormex/js/shared/recentPlaces';
import { isText } from '#kormex/js/shared/shapes';
import { storedOffers } from '#kormex/js/shared/storedOffers';
import type { PublicData } from '#kormex/records/PublicData';
import type { User } from '#kormex/records/User';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** Of the data that all pages share: what may lie over the login page, and what the sub-modules keep there. */
const outlivingPages: string[] = [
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

/** Where the device keeps for whom it has stored anything, as the application may end in between. */
const lastTraveller = 'lastTraveller';

/** Where the device keeps under which login name it has stored the answer to the last login. */
const lastAccount = 'lastAccount';

/** Keeps the answer to a login, in place of the last one. */
export function storeAccount(loginName: string, account: object): void {
  forgetAccount();
  localStorage.setObject(lastAccount, loginName);
  localStorage.setObject(loginName, account);
}

function forgetAccount(): void {
  localStorage.removeObject(localStorage.getObject<string>(lastAccount, isText) ?? '');
  localStorage.removeObject(lastAccount);
}

/** What the device has stored for its traveller, beside the activation. */
export function forgetStored(): void {
  forgetAccount();
  for (const key of [storedOffers, lastTraveller]) localStorage.removeObject(key);
  forgetRecentPlaces();
}

/** Several people may use one device; none of them gets what was fetched for another. */
export const traveller = members<Controller>()({
  /** Tells travellers apart; null while nobody is logged in. */
  __identify(user: User | null | undefined): string | null {
    return user ? JSON.stringify([kormex.appCtrl.isDemoMode(), JSONData.farmUrl, user.communityId, user.userId]) : null;
  },

  __keepUser(user: User): void {
    const owner = this.__identify(user);
    const stored = localStorage.getObject(lastTraveller);
    const last = this.data.owner ?? stored;
    if (last && last !== owner) this.__forgetTraveller();
    // A look at the demo costs nobody what the device has stored
    if (!kormex.appCtrl.isDemoMode()) {
      if (stored && stored !== owner) forgetStored();
      localStorage.setObject(lastTraveller, owner);
    }
    Object.assign(this.data, { user, owner });
  },

  __forgetTraveller(): void {
    this.__dropSteps();
    this.__drop(this.__requests, 'session');
    this.__endSession();
    this.__end('traveller', 'login', 'form');
    for (const name of Object.keys(this._data) as (keyof PublicData)[]) {
      if (!outlivingPages.includes(name) && !this.json.isMetadata(name)) delete this._data[name];
    }
    const { appCtrl } = kormex;
    appCtrl.setSingleApprovalData(null);
    appCtrl.setTripPNRsListLength(null);
    appCtrl.setApproverPNRsListLength(null);
    appCtrl.classicData = undefined;
    this.bookingCtrl?.forgetTraveller();
    this.packageShopper?.forgetTraveller();
  },
});
