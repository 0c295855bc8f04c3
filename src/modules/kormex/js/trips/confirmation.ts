import type { PublicController } from '#kormex/controller/Controller';
import type { ConfirmationData, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';

/** What has just been booked, until another trip or the search is opened. */
export function findConfirmation(moduleCtrl: PublicController): ConfirmationData | null {
  const confirmation = moduleCtrl.getConfirmationData();
  return confirmation && 'amount' in confirmation ? (confirmation as ConfirmationData) : null;
}

/** The first of several trips; a package has only the list. */
export const findMainTrip = ({ pnr, pnrList }: ConfirmationData): ConfirmedTrip | undefined => pnr ?? pnrList?.[0];

/** Fares that can't be on one booking make several trips. Of these, only those with a record locator are booked. */
export function listBookedTrips(confirmation: ConfirmationData, moduleCtrl: PublicController): ConfirmedTrip[] {
  const trips = confirmation.pnrList ?? [];
  const isList = trips.length > 1 || moduleCtrl.getIsPackageShopperEnabled();
  const booked = isList ? trips.filter(({ recLoc }) => recLoc) : [];
  const main = findMainTrip(confirmation);
  return booked.length > 0 || !main ? booked : [main];
}
