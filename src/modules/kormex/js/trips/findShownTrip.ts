import type { PublicController } from '#kormex/controller/Controller';
import type { TripRecord } from '#kormex/records/TripRecord';
import { isOffline } from '../page/isOffline';

/** The trip that was opened; without a network its stored copy, which may still have to be read for a later drawing. */
export function findShownTrip(moduleCtrl: PublicController): TripRecord | null | undefined {
  const trip = moduleCtrl.getCurrentPnr();
  if (!isOffline()) return trip;
  const stored = moduleCtrl.getofflinePnrDtl();
  if (!stored && trip) moduleCtrl.callOffPnrDtlSelect(trip.recLoc);
  return stored ?? trip;
}
