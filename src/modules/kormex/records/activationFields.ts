import type { ActivationData } from './ActivationData';

/**
 * The fields of the device's activation that are stored in the phone's preferences. The preferences return their values
 * as a list in this order.
 */
export const activationFields = [
  'activationCode',
  'farmUrl',
  'ssoStatus',
  'loginName',
  'password',
  'deviceIdCode',
  'language',
  'governingCommunity',
  'homeCommunity',
  'selectedCommunity',
] as const satisfies (keyof ActivationData)[];

/** Stored in place of a password. The password itself must never be stored. */
export const passwordMarker = '**********';

/** The storage key of the flag that makes the web version log in automatically. */
export const automaticLoginKey = 'mobWebAutologin';
