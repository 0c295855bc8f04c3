/*
 * Lists, shows, deletes and decides on trips for the logged-in traveller. All methods work on the
 * one shared list of trips, so a deletion or decision shows in every later request, whoever makes
 * it. Access to a single trip goes through findTrip, which takes the test of who may see it: the
 * owner, an approver, or either. The answers are written from the plan anew each time.
 */
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { TripPlan } from '../data/TripPlan';
import { findTraveller, type Traveller } from '../data/travellers';
import { trips } from '../data/trips';
import { Refusal } from '../Refusal';
import { writeApproval } from '../records/approval';
import { writeTrip } from '../records/trip';
import { writeListEntry } from '../records/tripListEntry';
import { requireTraveller } from '../sessions';
import type { Actions, Call } from './Actions';

type Category = 'PLANNED' | 'PAST' | 'REQUESTING_APPROVAL';

/**
 * Compares with the clock at each call, so a trip moves from PLANNED to PAST by itself once its
 * arrival has gone by.
 */
const isPast = (plan: TripPlan): boolean => writeTrip(plan).preview.arrivalDate.timeStamp < Date.now();

/** An approver decides for the people of the same company, whose site codes begin alike. */
function awaitsDecisionOf(approver: Traveller, { status, traveller }: TripPlan): boolean {
  // The first four characters of a site code stand for the company, so sites that differ only
  // after them share their approvers.
  const company = approver.site.slice(0, 4);
  return approver.approver && status === 'Pending approval' && findTraveller(traveller).site.startsWith(company);
}

/**
 * PLANNED and PAST split a traveller's own trips without overlap. REQUESTING_APPROVAL is
 * independent of both and goes by status, not by date.
 */
const belongsTo: Record<Category, (person: Traveller, plan: TripPlan) => boolean> = {
  PLANNED: ({ loginName }, plan) => plan.traveller === loginName && !isPast(plan),
  PAST: ({ loginName }, plan) => plan.traveller === loginName && isPast(plan),
  REQUESTING_APPROVAL: awaitsDecisionOf,
};

/** The trips of a list, the one that is nearest to today first. */
function listTrips(person: Traveller, category: Category): TripPlan[] {
  const listed = trips.filter((plan) => belongsTo[category](person, plan));
  // The sign is dropped, so a trip with start -2 comes before one with start 5.
  return listed.toSorted((a, b) => Math.abs(a.start()) - Math.abs(b.start()));
}

/**
 * An approver sees other people's trips, so the entry also needs the traveller's name and the date
 * by which to decide.
 */
function writeApproverEntry(plan: TripPlan, approver: Traveller): TripListEntry {
  const { firstName, lastName } = findTraveller(plan.traveller);
  return { ...writeListEntry(plan), firstName, lastName, expiryDate: writeApproval(approver).approvalExpiryDate.date };
}

/**
 * A locator that doesn't exist and a trip that isn't allowed get the same refusal, so the answer
 * doesn't reveal that the trip exists.
 */
function findTrip(recordLocator: string, isAllowed: (plan: TripPlan) => boolean): TripPlan {
  const plan = trips.find((trip) => trip.recordLocator === recordLocator);
  if (!plan || !isAllowed(plan)) throw new Refusal('8107');
  return plan;
}

/**
 * Takes the person first and the trip later, so that isOwn(person) can be handed to findTrip as
 * its test.
 */
const isOwn =
  ({ loginName }: Traveller) =>
  ({ traveller }: TripPlan): boolean =>
    traveller === loginName;

/**
 * The plan must still be in the list: for a missing one indexOf gives -1, and splice would remove
 * the last trip instead.
 */
function cancel(plan: TripPlan): void {
  trips.splice(trips.indexOf(plan), 1);
}

/** What each decision makes of the trip, and how the approval goes on. */
const decisions: Record<string, { status?: TripPlan['status']; isCancelled?: boolean; next: string }> = {
  APPROVE: { status: 'Confirmed', next: 'APPROVE_FROM_PENDING_APPROVAL_STATE' },
  REJECT: { status: 'Rejected', next: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REJECT_CANCEL: { isCancelled: true, next: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REASSIGN: { next: 'REASSIGN_APPROVAL' },
};

export const tripActions = {
  getPnrsList({ category }: { category: Category }, { session }: Call): { pnrsList: TripListEntry[] } {
    const person = requireTraveller(session);
    const isForApproval = category === 'REQUESTING_APPROVAL';
    const write = (plan: TripPlan) => (isForApproval ? writeApproverEntry(plan, person) : writeListEntry(plan));
    return { pnrsList: listTrips(person, category).map(write) };
  },

  retrieve({ recLoc }: { recLoc: string }, { session }: Call): TripRecord {
    const person = requireTraveller(session);
    const isForApproval = (plan: TripPlan) => awaitsDecisionOf(person, plan);
    const plan = findTrip(recLoc, (trip) => isOwn(person)(trip) || isForApproval(trip));
    // If the person can't decide on the trip, the spread value is false and adds no fields.
    return { ...writeTrip(plan), ...(isForApproval(plan) && writeApproval(person)) };
  },

  /** Several trips at once, for their flights' status. */
  retrievePnrs({ recLocsList }: { recLocsList: string[] }, { session }: Call): TripRecord[] {
    const person = requireTraveller(session);
    // One locator that is unknown or belongs to someone else refuses the whole request, not just
    // its own entry.
    return recLocsList.map((recordLocator) => writeTrip(findTrip(recordLocator, isOwn(person))));
  },

  tripMail(_mail: object, { session }: Call) {
    requireTraveller(session);
    return {};
  },

  pnrGlobalDelete({ pnr }: { pnr: string }, { session }: Call) {
    const plan = findTrip(pnr, isOwn(requireTraveller(session)));
    cancel(plan);
    // The plan object outlives its removal from the list, so its hotels can still be read. Their
    // confirmation numbers serve as cancellation numbers, and a trip without hotels gives an empty
    // list.
    const hotels = writeTrip(plan).hotels ?? [];
    const cancellations = hotels.map(({ confirmationNumber }) => ({ cancellationNumber: confirmationNumber }));
    return { hotelCancellationInformations: cancellations };
  },

  approve({ recLoc, action }: { recLoc: string; action: string }, { session }: Call) {
    const approver = requireTraveller(session);
    const plan = findTrip(recLoc, (trip) => awaitsDecisionOf(approver, trip));
    // A decision without a status keeps the present one, so after ACTION_REASSIGN the trip still
    // awaits approval. The action must be a key of decisions.
    const { status = plan.status, isCancelled, next } = decisions[action];
    // Once the status is no longer "Pending approval", awaitsDecisionOf fails, so a second
    // decision on the trip is refused with 8107.
    plan.status = status;
    if (isCancelled) cancel(plan);
    return { STAT_FLOW: next };
  },
} satisfies Actions;
