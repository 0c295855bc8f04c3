import { storedOffers } from '#kormex/js/shared/storedOffers';
import type { PublicData } from '#kormex/records/PublicData';
import type { User } from '#kormex/records/User';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';

/** What belongs to the device, or to the login that is under way. */
const outlivingTraveller: string[] = [
  'activationData',
  'farmUrl',
  'deviceIdCode',
  'helpdeskLoginname',
  'helpdeskOrganisation',
  'helpdeskLoginname2',
  'loginInput',
  'loginCompletedCallback',
  'directLoginAfterActivation',
  'trackManualLogin',
  'sessionExpired',
  'appInfo',
  'platformInfo',
  'killTestCallback',
  'calendarCtrl',
  'bookingCtrl',
  'layout',
] satisfies (keyof SessionData)[];

/** Of the data that all pages share: what may lie over the login page, and what the sub-modules keep there. */
const outlivingPages: string[] = [
  ...([
    'errorDialogOpen',
    'messages',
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

/** Several people may use one device; none of them gets what was fetched for another. */
export const traveller = members<Controller>()({
  /** Tells travellers apart; null while nobody is logged in. */
  __identify(user: User | null | undefined): string | null {
    return user ? JSON.stringify([kormex.appCtrl.isDemoMode(), JSONData.farmUrl, user.communityId, user.userId]) : null;
  },

  __keepUser(user: User): void {
    const owner = this.__identify(user);
    if (this.data.owner && this.data.owner !== owner) this.__forgetTraveller();
    Object.assign(this.data, { user, owner });
  },

  __forgetTraveller(): void {
    for (const name of Object.keys(this.data) as (keyof SessionData)[]) {
      if (!outlivingTraveller.includes(name)) this.data[name] = null;
    }
    for (const name of Object.keys(this._data) as (keyof PublicData)[]) {
      if (!outlivingPages.includes(name) && !this.json.isMetadata(name)) delete this._data[name];
    }
    Object.assign(this.$publicInterface(), {
      fareDetails: null,
      openMySelection: false,
      shouldShowFareDetails: false,
      oneWayFares: false,
      oneWayFaresSelection: false,
      isAllOptionSelectedInFilter: undefined,
    } satisfies Partial<modules.kormex.IKormExModuleCtrl>);
    kormex.appCtrl.setSingleApprovalData(null);
    kormex.appCtrl.classicData = undefined;
    kormex.appCtrl.deleteCacheByKey(storedOffers);
    this.bookingCtrl?.forgetTraveller();
    this.packageShopper?.forgetTraveller();
  },
});
