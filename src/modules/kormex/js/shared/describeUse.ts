import type { TrackingRecord } from '#kormex/controller/host/tracking';

/** The record that tells the booking site's statistics of an action. */
export function describeUse(action: string): TrackingRecord {
  return { type: 'event', category: kormex.appCtrl.getTrackingCategory(), action, label: '' };
}
