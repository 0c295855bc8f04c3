import type { PublicController } from '#kormex/controller/Controller';
import type { ConfirmationData, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { Labels } from '#kormex/records/ResourceSections';
import { listParts } from './tripParts';

type Source = Pick<PublicController, 'getConfirmationData' | 'getResourceSet'>;

/** What has just been booked, until another trip or the search is opened. */
export function findConfirmation(moduleCtrl: Source): ConfirmationData | null {
  const confirmation = moduleCtrl.getConfirmationData();
  return confirmation && 'booked' in confirmation ? confirmation : null;
}

/** The currency of the amount to be paid; the answer may leave that to the trip. */
export const findCurrency = ({ currency, booked }: ConfirmationData): string | undefined =>
  currency?.code || booked.at(-1)?.totalPrice?.currency?.code;

/** The trip's record locator, or what stands for it until there is one. */
export const nameTrip = ({ recLoc, status }: Pick<ConfirmedTrip, 'recLoc' | 'status'>): string => recLoc || status;

/** Says what of the plan is not booked; nothing when all of it is. */
export const writeNotBooked = (
  { notBooked: parts }: ConfirmationData,
  { notBooked }: Labels<'tripConfirmation'>,
): string => (parts.length > 0 ? jQuery.substitute(notBooked, [parts.map(({ name }) => name).join(', ')]) : '');

/** The statuses of several bookings, each once: "Confirmed, Pending approval". */
export const writeStatuses = (trips: Pick<ConfirmedTrip, 'status'>[]): string =>
  [...new Set(trips.map(({ status }) => status))].filter(Boolean).join(', ');

/** "London > Copenhagen (K7WQ2M)". */
export function describeTrip(trip: ConfirmedTrip): string {
  const parts = listParts(trip).map(({ name }) => name);
  return parts.length > 0 ? `${parts.join(', ')} (${nameTrip(trip)})` : nameTrip(trip);
}

/** What else is booked of the same trip, for somebody who cancels one of its bookings; nothing for a single one. */
export function describeRest(moduleCtrl: Source, recordLocator: string): string {
  const { booked = [] } = findConfirmation(moduleCtrl) ?? {};
  const others = booked.filter(({ recLoc }) => recLoc !== recordLocator);
  if (others.length === 0 || others.length === booked.length) return '';
  const { stillBooked } = moduleCtrl.getResourceSet().res.tripCancel.label;
  return jQuery.substitute(stillBooked, others.map(describeTrip).join('; '));
}
