import { isRecord, isText } from '#kormex/js/shared/shapes';
import type {
  AnsweredTrip,
  BookingAnswer,
  BookingOutcome,
  CheckoutAnswer,
  ConfirmedTrip,
  TripPart,
} from '#kormex/records/booking/ConfirmationData';
import type { PackageBookAnswer } from '#kormex/records/packages/PackageBookAnswer';
import { listParts } from './tripParts';

type Answer = BookingAnswer & Partial<Pick<CheckoutAnswer, 'rec_loc' | 'rec_locList'> & PackageBookAnswer>;

/** A booking as it appears in a response. It may consist of its record locator alone. */
type Part = Partial<AnsweredTrip>;

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/**
 * Returns the booking records of a response: the entries of `pnrList` or, if it contains no records, `pnr`. An entry
 * can be null, because the response may contain only the record locator of a booking, in another field.
 */
const listRecords = ({ pnr, pnrList }: Answer): unknown[] => (list(pnrList).some(isRecord) ? list(pnrList) : [pnr]);

type Comparison = (one: TripPart, other: TripPart) => boolean;

const isSameKind: Comparison = (one, other) => one.kind === other.kind;
const isSame: Comparison = (one, other) => isSameKind(one, other) && one.name === other.name;

/** Returns the parts that have no match in `others`. Each of the others can match only one part. */
function subtract(parts: TripPart[], others: TripPart[], fits: Comparison): TripPart[] {
  const left = [...others];
  return parts.filter((part) => {
    const place = left.findIndex((other) => fits(part, other));
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/**
 * Returns the planned parts that aren't booked. Parts of the same kind can match even if their names differ, since a
 * hotel may have another name in its booking than in the plan.
 */
const findMissing = (planned: TripPart[], held: TripPart[]): TripPart[] =>
  subtract(subtract(planned, held, isSame), subtract(held, planned, isSame), isSameKind);

/**
 * Returns the bookings of a response. A record without a record locator gets one from another field of the response,
 * unless a planned part is missing from the records: the locator may then belong to that part. Each locator that
 * remains becomes a booking of its own.
 */
function nameRecords(answer: Answer, planned: TripPart[]): Part[] {
  const listed = listRecords(answer);
  const records: Part[] = listed.filter(isRecord);
  const isWhole = findMissing(planned, records.flatMap(listParts)).length === 0;
  const { rec_locList, recordLocatorList, rec_loc, pnr } = answer;
  const sources = [list(rec_locList), list(recordLocatorList), [rec_loc], [pnr?.recLoc]];
  // Record locators are matched with records by position. The list of records can contain null. If no list of locators
  // has the same length, assume that the locators skip the null records.
  const places = sources.some(({ length }) => length === listed.length) ? listed : records;
  const matching = sources.filter(({ length }) => length === places.length);
  const written = records.map(({ recLoc }) => recLoc);
  const free = new Set(sources.flat().filter(isText));
  for (const locator of written) free.delete(locator as string);
  const named = places.flatMap((place, position) => {
    if (!isRecord(place)) return [];
    const record: Part = place;
    const locators = matching.map((source) => source[position] as string);
    const recLoc = record.recLoc || (isWhole && locators.find((locator) => free.has(locator))) || null;
    free.delete(recLoc as string);
    return [{ ...record, recLoc }];
  });
  return [...named, ...[...free].map((recLoc) => ({ recLoc }))];
}

const isSameTrip = (one: TripPart[], other: TripPart[]): boolean =>
  findMissing(one, other).length === 0 && findMissing(other, one).length === 0;

/**
 * Whether a change of a booked trip has been made: true if the trip has the planned parts, false if it still has the
 * parts from before the change. Null if the response doesn't show this, for example because it contains no parts.
 */
export function isChanged(booked: ConfirmedTrip[], planned: TripPart[], before: TripPart[]): boolean | null {
  const parts = booked.flatMap(listParts);
  if (parts.length === 0 || isSameTrip(planned, before)) return null;
  return isSameTrip(parts, planned) || (isSameTrip(parts, before) ? false : null);
}

/**
 * Determines which bookings exist after a booking request, and which planned parts weren't booked. A trip may need
 * several bookings, and each of them can be made, wait for approval or fail.
 */
export function readBookings(answer: Answer, planned: TripPart[] = []): BookingOutcome {
  const { code, name } = answer.tripStatus ?? {};
  const parts = nameRecords(answer, planned);
  /**
   * Whether a booking is confirmed while the trip as a whole waits for approval (code "A"). False if only the record
   * locator of the booking is known, because the booking may then be waiting, too.
   */
  const isConfirmed = (part: Part): boolean =>
    code === 'A' && !!part.recLoc && part.status !== name && listParts(part).length > 0;
  const isAlone = Math.max(parts.length, list(answer.pnrList).length) - parts.filter(isConfirmed).length === 1;
  /**
   * Whether a booking exists. Without a record locator, it exists only if it is waiting for approval. This is derived
   * from the status of the trip and, if necessary, from that of the booking.
   */
  function exists({ recLoc, status }: Part): boolean {
    if (recLoc || !code) return !!recLoc;
    return isAlone ? code === 'A' : isText(status) && (status === name) === (code === 'A');
  }
  const booked = parts
    .filter(exists)
    .map((part): ConfirmedTrip => ({ ...part, recLoc: part.recLoc ?? '', status: part.status || name || '' }));
  const held = booked.map(listParts);
  const others = parts.filter((part) => !exists(part));
  // If no existing booking explains the status of the trip, one of the other parts may be waiting for approval. Count
  // those parts neither as booked nor as missing.
  const isExplained = !!code && parts.some((part) => exists(part) && !isConfirmed(part));
  const open = isExplained ? [] : others.flatMap(listParts);
  const missing = planned.length > 0 ? findMissing(planned, [...held.flat(), ...open]) : others.flatMap(listParts);
  // If only the record locator of a booking is known, the booking may contain any of the missing parts. Don't report
  // these parts as not booked.
  const notBooked = held.every(({ length }) => length > 0) ? missing : [];
  return { booked, notBooked, isDoubtful: others.length > 0, isOpen: open.length > 0 };
}
