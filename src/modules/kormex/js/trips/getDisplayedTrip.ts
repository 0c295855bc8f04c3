import type { PublicController } from '#kormex/controller/Controller';
import type { TripRecord } from '#kormex/records/TripRecord';
import { isOffline } from '../page/isOffline';

/**
 * Returns the open trip or, if the device is offline, the stored copy of it. If the copy hasn't been loaded yet, starts
 * loading it and returns the open trip in the meantime.
 */
export function getDisplayedTrip(moduleCtrl: PublicController): TripRecord | null | undefined {
  const trip = moduleCtrl.getCurrentPnr();
  if (!isOffline()) return trip;
  const storedTrip = moduleCtrl.getofflinePnrDtl();
  if (!storedTrip && trip) moduleCtrl.callOffPnrDtlSelect(trip.recLoc);
  return storedTrip ?? trip;
}
