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

/** A part of a trip as an answer tells it: perhaps by its name alone. */
type Part = Partial<AnsweredTrip>;

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/**
 * The records of an answer: one for each booking that was asked for, unless it has locators alone. A place may be empty,
 * and its locator stand elsewhere.
 */
const listRecords = ({ pnr, pnrList }: Answer): unknown[] => (list(pnrList).some(isRecord) ? list(pnrList) : [pnr]);

type Comparison = (one: TripPart, other: TripPart) => boolean;

const isSameKind: Comparison = (one, other) => one.kind === other.kind;
const isSame: Comparison = (one, other) => isSameKind(one, other) && one.name === other.name;

/** The parts that have no counterpart. */
function subtract(parts: TripPart[], others: TripPart[], fits: Comparison): TripPart[] {
  const left = [...others];
  return parts.filter((part) => {
    const place = left.findIndex((other) => fits(part, other));
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/** A hotel may have another name in its booking than in the plan. */
const findMissing = (planned: TripPart[], held: TripPart[]): TripPart[] =>
  subtract(subtract(planned, held, isSame), subtract(held, planned, isSame), isSameKind);

/**
 * The records with their locators, wherever the answer has those, and what it has only the locator of. While the plan has
 * parts that no record holds, such a locator may be theirs.
 */
function nameRecords(answer: Answer, planned: TripPart[]): Part[] {
  const listed = listRecords(answer);
  const records: Part[] = listed.filter(isRecord);
  const isWhole = findMissing(planned, records.flatMap(listParts)).length === 0;
  const { rec_locList, recordLocatorList, rec_loc, pnr } = answer;
  const sources = [list(rec_locList), list(recordLocatorList), [rec_loc], [pnr?.recLoc]];
  // In another number they tell of no place, unless they leave out the empty ones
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

/** Whether a trip has been changed as planned. Null when its record has no parts, or would be the same either way. */
export function isChanged(booked: ConfirmedTrip[], planned: TripPart[], before: TripPart[]): boolean | null {
  const parts = booked.flatMap(listParts);
  if (parts.length === 0 || isSameTrip(planned, before)) return null;
  return isSameTrip(parts, planned) || (isSameTrip(parts, before) ? false : null);
}

/**
 * Reads what became of a booking: a trip may take several, and each of them is made, waits or fails. One exists when it
 * has a record locator, or a status that stands for it until then. What none of them holds of the plan is not booked.
 */
export function readBookings(answer: Answer, planned: TripPart[] = []): BookingOutcome {
  const { code, name } = answer.tripStatus ?? {};
  const parts = nameRecords(answer, planned);
  /** Whether a trip that waits can't be waiting for this part. Of a locator alone nobody knows. */
  const isConfirmed = (part: Part): boolean =>
    code === 'A' && !!part.recLoc && part.status !== name && listParts(part).length > 0;
  const isAlone = Math.max(parts.length, list(answer.pnrList).length) - parts.filter(isConfirmed).length === 1;
  /** Whether a part is booked. Without a locator nothing is confirmed. Words mean nothing but beside the trip's status. */
  function exists({ recLoc, status }: Part): boolean {
    if (recLoc || !code) return !!recLoc;
    return isAlone ? code === 'A' : isText(status) && (status === name) === (code === 'A');
  }
  const booked = parts
    .filter(exists)
    .map((part): ConfirmedTrip => ({ ...part, recLoc: part.recLoc ?? '', status: part.status || name || '' }));
  const held = booked.map(listParts);
  const others = parts.filter((part) => !exists(part));
  // It may say that the trip waits, but not for which part
  const isExplained = !!code && parts.some((part) => exists(part) && !isConfirmed(part));
  const open = isExplained ? [] : others.flatMap(listParts);
  const missing = planned.length > 0 ? findMissing(planned, [...held.flat(), ...open]) : others.flatMap(listParts);
  // A booking that is known by its locator alone may be any of them
  const notBooked = held.every(({ length }) => length > 0) ? missing : [];
  return { booked, notBooked, isDoubtful: others.length > 0, isOpen: open.length > 0 };
}
