import type { ResponseModel } from '#kormex/controller/server/responses';
import type { ReturnedBooking } from '#kormex/records/booking/ConfirmationData';
import type { PartBookingResult } from '../../checkout/outcomes';
import type { BookedTrip } from '../../data/BookedTrip';
import { Refusal } from '../../Refusal';
import type { TravellerContext } from '../../Topic';
import { createTripRecord } from '../trip';

interface BookingResult extends Required<Pick<ResponseModel, 'errors'>> {
  /** The trips from this booking that are now in the trip list. After a failed change, this is the unchanged trip. */
  trips: BookedTrip[];
  /**
   * One record for each part of the trip, even if it couldn't be booked. A part has no record if the site returns only
   * its record locator.
   */
  records: ReturnedBooking[];
  locators: string[];
}

/** Returns the result of booking the parts of a trip. Throws a refusal if no part of a new trip was booked. */
export function createBookingResult(parts: PartBookingResult[], context: TravellerContext): BookingResult {
  const { site, language } = context;
  const isListed = ({ trip }: PartBookingResult): boolean => site.trips.includes(trip);
  const listedParts = parts.filter(isListed);
  if (listedParts.length === 0) throw new Refusal(8202);
  const createRecord = (part: PartBookingResult): ReturnedBooking => {
    const record = createTripRecord(part.trip, context);
    if (!isListed(part)) return { ...record, recLoc: null, status: null };
    return part.outcome === 'held' ? { ...record, recLoc: null } : record;
  };
  const hasOutcome = (outcome: PartBookingResult['outcome']): boolean =>
    listedParts.some((part) => part.outcome === outcome);
  return {
    trips: listedParts.map(({ trip }) => trip),
    records: parts.filter(({ outcome }) => outcome !== 'brief').map(createRecord),
    locators: listedParts.filter(({ outcome }) => outcome !== 'held').map(({ trip }) => trip.recordLocator),
    errors: [...(hasOutcome('refused') ? [8202 as const] : []), ...(hasOutcome('unmailed') ? [8203 as const] : [])].map(
      (code) => new Refusal(code).createMessage(language),
    ),
  };
}
