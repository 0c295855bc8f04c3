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
    this.bookingCtrl?.resetConfirmationData();
    this.bookingCtrl?.clearBackupData();
  },
});
