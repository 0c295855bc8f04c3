import type { ActivationData } from '#kormex/records/ActivationData';
import { isRecord, isText, readJson } from './shapes';

/** Fields without which the device can't reach its booking site, or be known there. */
const neededFields = ['farmUrl', 'homeCommunity', 'language', 'deviceIdCode'] satisfies (keyof ActivationData)[];

export function isActivation(record: unknown): record is ActivationData {
  if (!isRecord(record) || !neededFields.every((name) => isText(record[name]))) return false;
  return Object.values(record).every((value) => typeof (value ?? '') === 'string');
}

/** The activation that the device keeps. One that is unreadable or incomplete counts as none. */
export function readStoredActivation(): ActivationData | null {
  const stored = localStorage.getObject(`${kormex.accountName ?? ''}activationData`);
  const record = typeof stored === 'string' ? readJson(stored) : stored;
  return isActivation(record) ? record : null;
}
