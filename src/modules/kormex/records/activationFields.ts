import type { ActivationData } from './ActivationData';

/** What the phone remembers of an activation, in this order. */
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

/** Stands for a password; the password itself is stored nowhere. */
export const passwordMarker = '**********';

/** Key of the stored flag that lets a page without the application build log in by its stored activation. */
export const automaticLogin = 'mobWebAutologin';
