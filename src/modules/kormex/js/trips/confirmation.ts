import type { PublicController } from '#kormex/controller/Controller';
import type { BookingResponse, ConfirmationData, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { Labels } from '#kormex/records/ResourceSections';
import { parseBookingOutcome } from './bookingOutcome';
import { listTripParts } from './tripParts';

type ConfirmationController = Pick<PublicController, 'getConfirmationData' | 'getResourceSet'>;

/** Returns the result of the latest booking, or null if there is none or it has been cleared since. */
export function getBookingConfirmation(moduleCtrl: ConfirmationController): ConfirmationData | null {
  const confirmation = moduleCtrl.getConfirmationData();
  if (!confirmation) return null;
  if ('booked' in confirmation) return confirmation;
  // `setConfData` may have received a response that hasn't been parsed yet. Store the outcome in it, so that it is parsed
  // only once: the confirmation page compares the records in `booked` by identity.
  const response = confirmation as BookingResponse;
  const outcome = parseBookingOutcome(response);
  return outcome.booked.length > 0 ? Object.assign(response, outcome) : null;
}

/**
 * Returns the currency of the amount to be paid. If the response doesn't contain the currency, it is taken from the
 * last booking in `booked`.
 */
export const getPaymentCurrencyCode = ({ currency, booked }: ConfirmationData): string | undefined =>
  currency?.code || booked.at(-1)?.totalPrice?.currency?.code;

export const getLocatorOrStatus = ({ recLoc, status }: Pick<ConfirmedTrip, 'recLoc' | 'status'>): string =>
  recLoc || status;

/**
 * Returns a message that lists the parts of the trip plan that weren't booked, or an empty string if there are none.
 */
export const formatUnbookedParts = (
  { notBooked: parts }: ConfirmationData,
  { notBooked }: Labels<'tripConfirmation'>,
): string => (parts.length > 0 ? jQuery.substitute(notBooked, [parts.map(({ name }) => name).join(', ')]) : '');

/** Lists the statuses of several bookings without repetition, such as "Confirmed, Pending approval". */
export const formatTripStatuses = (trips: Pick<ConfirmedTrip, 'status'>[]): string =>
  [...new Set(trips.map(({ status }) => status))].filter(Boolean).join(', ');

/** Formats the parts and the record locator of a booking, such as "London > Copenhagen (K7WQ2M)". */
export function formatBooking(trip: ConfirmedTrip): string {
  const parts = listTripParts(trip).map(({ name }) => name);
  return parts.length > 0 ? `${parts.join(', ')} (${getLocatorOrStatus(trip)})` : getLocatorOrStatus(trip);
}

/**
 * Returns a message for a traveller who cancels one of a trip's bookings. It lists the trip's other bookings, which
 * aren't cancelled. Returns an empty string if no other booking is known.
 */
export function formatOtherBookings(moduleCtrl: ConfirmationController, recordLocator: string): string {
  const { booked = [] } = getBookingConfirmation(moduleCtrl) ?? {};
  const otherTrips = booked.filter(({ recLoc }) => recLoc !== recordLocator);
  if (otherTrips.length === 0 || otherTrips.length === booked.length) return '';
  const { stillBooked } = moduleCtrl.getResourceSet().res.tripCancel.label;
  return jQuery.substitute(stillBooked, otherTrips.map(formatBooking).join('; '));
}
