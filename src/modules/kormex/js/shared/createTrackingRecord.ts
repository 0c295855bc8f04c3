import type { TrackingRecord } from '#kormex/controller/host/tracking';

/** Returns the record that reports an action of the traveller to the booking site's statistics. */
export function createTrackingRecord(action: string): TrackingRecord {
  return { type: 'event', category: kormex.appCtrl.getTrackingCategory(), action, label: '' };
}
