import { isNonEmptyString, isRecord } from '#kormex/js/shared/shapes';
import type {
  BookingOutcome,
  BookingResponse,
  CheckoutResponse,
  ConfirmedTrip,
  ReturnedBooking,
  TripPart,
} from '#kormex/records/booking/ConfirmationData';
import type { PackageBookAnswer } from '#kormex/records/packages/PackageBookAnswer';
import { listTripParts } from './tripParts';

type AnyBookingResponse = BookingResponse &
  Partial<Pick<CheckoutResponse, 'rec_loc' | 'rec_locList'> & PackageBookAnswer>;

/** A booking as it appears in a response. It may consist of its record locator alone. */
type BookingRecord = Partial<ReturnedBooking>;

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/**
 * Returns the booking records of a response: the entries of `pnrList` or, if it contains no records, `pnr`. An entry
 * can be null, because the response may contain only the record locator of a booking, in another field.
 */
const listBookingRecords = ({ pnr, pnrList }: AnyBookingResponse): unknown[] =>
  list(pnrList).some(isRecord) ? list(pnrList) : [pnr];

type Comparison = (one: TripPart, other: TripPart) => boolean;

const isSameKind: Comparison = (one, other) => one.kind === other.kind;
const isSamePart: Comparison = (one, other) => isSameKind(one, other) && one.name === other.name;

/** Returns the parts that have no match in `others`. Each of the others can match only one part. */
function removeMatchingParts(parts: TripPart[], others: TripPart[], isMatch: Comparison): TripPart[] {
  const remainingOthers = [...others];
  return parts.filter((part) => {
    const matchIndex = remainingOthers.findIndex((other) => isMatch(part, other));
    if (matchIndex >= 0) remainingOthers.splice(matchIndex, 1);
    return matchIndex < 0;
  });
}

/**
 * Returns the planned parts that aren't booked. Parts of the same kind can match even if their names differ, since a
 * hotel may have another name in its booking than in the plan.
 */
const listMissingParts = (plannedParts: TripPart[], bookedParts: TripPart[]): TripPart[] =>
  removeMatchingParts(
    removeMatchingParts(plannedParts, bookedParts, isSamePart),
    removeMatchingParts(bookedParts, plannedParts, isSamePart),
    isSameKind,
  );

/**
 * Returns the bookings of a response. A record without a record locator gets one from another field of the response,
 * unless a planned part is missing from the records: the locator may then belong to that part. Each locator that
 * remains becomes a booking of its own.
 */
function assignRecordLocators(response: AnyBookingResponse, plannedParts: TripPart[]): BookingRecord[] {
  const entries = listBookingRecords(response);
  const records: BookingRecord[] = entries.filter(isRecord);
  const areRecordsComplete = listMissingParts(plannedParts, records.flatMap(listTripParts)).length === 0;
  const { rec_locList, recordLocatorList, rec_loc, pnr } = response;
  const locatorLists = [list(rec_locList), list(recordLocatorList), [rec_loc], [pnr?.recLoc]];
  // Record locators are matched with records by position. The list of records can contain null. If no list of locators
  // has the same length, assume that the locators skip the null records.
  const alignedEntries = locatorLists.some(({ length }) => length === entries.length) ? entries : records;
  const alignedLists = locatorLists.filter(({ length }) => length === alignedEntries.length);
  const knownLocators = records.map(({ recLoc }) => recLoc);
  const unassignedLocators = new Set(locatorLists.flat().filter(isNonEmptyString));
  for (const locator of knownLocators) unassignedLocators.delete(locator as string);
  const recordsWithLocators = alignedEntries.flatMap((entry, position) => {
    if (!isRecord(entry)) return [];
    const record: BookingRecord = entry;
    const candidates = alignedLists.map((source) => source[position] as string);
    const recLoc =
      record.recLoc || (areRecordsComplete && candidates.find((locator) => unassignedLocators.has(locator))) || null;
    unassignedLocators.delete(recLoc as string);
    return [{ ...record, recLoc }];
  });
  return [...recordsWithLocators, ...[...unassignedLocators].map((recLoc) => ({ recLoc }))];
}

const isSameTrip = (one: TripPart[], other: TripPart[]): boolean =>
  listMissingParts(one, other).length === 0 && listMissingParts(other, one).length === 0;

/**
 * Whether a change of a booked trip has been made: true if the trip has the planned parts, false if it still has the
 * parts from before the change. Null if the response doesn't show this, for example because it contains no parts.
 */
export function isChanged(bookedTrips: ConfirmedTrip[], plannedParts: TripPart[], before: TripPart[]): boolean | null {
  const parts = bookedTrips.flatMap(listTripParts);
  if (parts.length === 0 || isSameTrip(plannedParts, before)) return null;
  return isSameTrip(parts, plannedParts) || (isSameTrip(parts, before) ? false : null);
}

/**
 * Determines which bookings exist after a booking request, and which planned parts weren't booked. A trip may need
 * several bookings, and each of them can be made, wait for approval or fail.
 */
export function parseBookingOutcome(response: AnyBookingResponse, plannedParts: TripPart[] = []): BookingOutcome {
  const { code, name } = response.tripStatus ?? {};
  const records = assignRecordLocators(response, plannedParts);
  /**
   * Whether a booking is confirmed while the trip as a whole waits for approval (code "A"). False if only the record
   * locator of the booking is known, because the booking may then be waiting, too.
   */
  const isConfirmed = (record: BookingRecord): boolean =>
    code === 'A' && !!record.recLoc && record.status !== name && listTripParts(record).length > 0;
  const isOnlyUnconfirmedBooking =
    Math.max(records.length, list(response.pnrList).length) - records.filter(isConfirmed).length === 1;
  /**
   * Whether a booking exists. Without a record locator, it exists only if it is waiting for approval. This is derived
   * from the status of the trip and, if necessary, from that of the booking.
   */
  function isExistingBooking({ recLoc, status }: BookingRecord): boolean {
    if (recLoc || !code) return !!recLoc;
    return isOnlyUnconfirmedBooking ? code === 'A' : isNonEmptyString(status) && (status === name) === (code === 'A');
  }
  const booked = records
    .filter(isExistingBooking)
    .map((record): ConfirmedTrip => ({ ...record, recLoc: record.recLoc ?? '', status: record.status || name || '' }));
  const bookedParts = booked.map(listTripParts);
  const unbookedRecords = records.filter((record) => !isExistingBooking(record));
  // If no existing booking explains the status of the trip, one of the other parts may be waiting for approval. Count
  // those parts neither as booked nor as missing.
  const isStatusExplained = !!code && records.some((record) => isExistingBooking(record) && !isConfirmed(record));
  const openParts = isStatusExplained ? [] : unbookedRecords.flatMap(listTripParts);
  const missing =
    plannedParts.length > 0
      ? listMissingParts(plannedParts, [...bookedParts.flat(), ...openParts])
      : unbookedRecords.flatMap(listTripParts);
  // If only the record locator of a booking is known, the booking may contain any of the missing parts. Don't report
  // these parts as not booked.
  const notBooked = bookedParts.every(({ length }) => length > 0) ? missing : [];
  return { booked, notBooked, isUncertain: unbookedRecords.length > 0, isOpen: openParts.length > 0 };
}
