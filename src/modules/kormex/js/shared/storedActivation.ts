import type { ActivationData } from '#kormex/records/ActivationData';
import { isNonEmptyString, isRecord, parseJson } from './shapes';

/** The fields that the device needs to reach its booking site and to be recognised there. */
const neededFields = ['farmUrl', 'homeCommunity', 'language', 'deviceIdCode'] satisfies (keyof ActivationData)[];

export function isActivationData(record: unknown): record is ActivationData {
  if (!isRecord(record) || !neededFields.every((name) => isNonEmptyString(record[name]))) return false;
  return Object.values(record).every((value) => typeof (value ?? '') === 'string');
}

/** Returns the activation that is stored on the device, or null if it is missing, unreadable or incomplete. */
export function readStoredActivation(): ActivationData | null {
  const stored = localStorage.getObject(`${kormex.accountName ?? ''}activationData`);
  const record = typeof stored === 'string' ? parseJson(stored) : stored;
  return isActivationData(record) ? record : null;
}
