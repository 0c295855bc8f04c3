/*
 * Lists, opens and cancels booked trips, and validates mails about them. The actions work on the
 * shared `context.site.trips` array, and rights from `tripRights` decide which trips a traveller
 * may see or change. Opening a trip for modification turns it into the trip plan in
 * `context.booking`, where later booking steps pick it up, and cancelling that trip clears the
 * plan again. The demo functions at the end prepare the trips of a client's site and then send
 * ordinary requests through the same actions.
 */
import * as v from 'valibot';
import type { TripListInput } from '#kormex/records/actions/TripActions';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import { createPlanFromTrip } from '../createPlanFromTrip';
import type { BookedTrip, TripParts } from '../data/BookedTrip';
import { findTraveller } from '../data/travellers';
import { filledText, recordLocator } from '../fields';
import { assertValid } from '../InvalidRequest';
import { createApproval, getApprovalExpiryDate } from '../records/approval';
import { createTripRecord } from '../records/trip';
import { createTripListEntry } from '../records/tripListEntry';
import type { SiteClient } from '../SiteClient';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import {
  cancelTrip,
  canDecideOnTrip,
  getTripOrRefuse,
  isOwnTrip,
  isPastTrip,
  type Right,
  refusePastTrip,
} from '../tripRights';
import { bookDemoTrip } from './booking';

/**
 * The first two tests split the traveller's own trips by whether the arrival has passed. The
 * approval test ignores ownership: it needs a trip that is pending approval and whose current
 * approver is the traveller.
 */
const belongsTo: Record<TripListInput['category'], Right> = {
  PLANNED: (trip, context) => isOwnTrip(trip, context) && !isPastTrip(trip, context),
  PAST: (trip, context) => isOwnTrip(trip, context) && isPastTrip(trip, context),
  REQUESTING_APPROVAL: canDecideOnTrip,
};

/**
 * The name comes from the owner of the trip, not from `context.traveller`, who is the approver
 * here.
 */
function createApproverTripListEntry(trip: BookedTrip, context: TravellerContext): TripListEntry {
  const { firstName, lastName } = findTraveller(trip.traveller, context.site.travellers);
  return { ...createTripListEntry(trip, context), firstName, lastName, expiryDate: getApprovalExpiryDate(trip).date };
}

/** Returns a trip list sorted by departure. The list of past trips begins with the most recent one. */
const getPnrsList = defineAction('getPnrsList', {
  input: v.variant('category', [
    v.strictObject({ category: v.literal('PLANNED'), isCached: v.optional(v.literal(true)) }),
    v.strictObject({ category: v.picklist(['PAST', 'REQUESTING_APPROVAL']) }),
  ]),
  bookingFlowRole: 'look',
  run({ category, ...input }, context) {
    // Discard the page ticket if `isCached` is set. The application then requests the list only to get a new ticket.
    if ('isCached' in input) context.booking.pageTicket = null;
    // `filter` and `map` create new arrays, so the in-place `sort` and `reverse` below leave the
    // order of `site.trips` unchanged.
    const listedTrips = context.site.trips.filter((trip) => belongsTo[category](trip, context));
    const createEntry = category === 'REQUESTING_APPROVAL' ? createApproverTripListEntry : createTripListEntry;
    const pnrsList = listedTrips.map((trip) => createEntry(trip, context));
    pnrsList.sort((a, b) => a.itinerary.departureDateTime - b.itinerary.departureDateTime);
    // Departures 30, 10, 20 are sorted to 10, 20, 30, and the past list then returns 30, 20, 10.
    return { pnrsList: category === 'PAST' ? pnrsList.reverse() : pnrsList };
  },
});

const nameFields = { lastName: filledText, firstName: filledText };

const retrieve = defineAction('retrieve', {
  input: v.strictObject({
    // If the trip was opened through a link, the record locator can be any text.
    recLoc: filledText,
    ...nameFields,
    action: v.optional(v.literal('MODIFY')),
    pattern: v.optional(v.record(v.string(), v.string())),
    arrLocation: v.optional(v.string()),
    depLocation: v.optional(v.string()),
  }),
  run({ recLoc, action }, context) {
    // Either right is enough to view the trip. An unknown locator and a trip without rights end in
    // the same refusal.
    const trip = getTripOrRefuse(recLoc, context, isOwnTrip, canDecideOnTrip);
    // An approver gets past the lookup above, so changing the trip needs this separate ownership
    // check.
    assertValid(!action || isOwnTrip(trip, context), 'only the traveller of a trip may change it');
    // This replaces any plan that the booking already holds.
    if (action) context.booking.tripPlan = createPlanFromTrip(trip);
    return { ...createTripRecord(trip, context), ...createApproval(trip, context) };
  },
});

/** Returns several trips at once, so that the application can request the status of their flights. */
const retrievePnrs = defineAction('retrievePnrs', {
  input: v.strictObject({ recLocsList: v.pipe(v.array(recordLocator), v.nonEmpty()), ...nameFields }),
  // The records follow the order of the request. A single locator that is unknown or belongs to
  // someone else's trip refuses the whole request, and the right to approve is not enough here.
  run: ({ recLocsList }, context) =>
    recLocsList.map((recLoc) => createTripRecord(getTripOrRefuse(recLoc, context, isOwnTrip), context)),
});

/** Checks a mail without sending it, because the sample site sends no mail. */
const tripMail = defineAction('tripMail', {
  input: v.strictObject({
    fromEmailId: v.string(),
    toEmailId: v.pipe(v.string(), v.includes('@')),
    cc: v.string(),
    subject: v.string(),
    comments: v.string(),
    body: v.pipe(v.string(), v.regex(/<html.*<\/html>\s*$/is)),
  }),
  run({ fromEmailId }, { site, traveller }) {
    // The expected sender depends on the traveller's site, so it must be read for each request.
    const sender = site.parameters[traveller.site].SITE_MAIL_FROM ?? '';
    assertValid(fromEmailId === sender, 'fromEmailId must be SITE_MAIL_FROM');
    return {};
  },
});

const pnrGlobalDelete = defineAction('pnrGlobalDelete', {
  input: v.strictObject({ pnr: recordLocator }),
  run({ pnr }, context) {
    const trip = getTripOrRefuse(pnr, context, isOwnTrip);
    // This must come before `cancelTrip`, which removes the trip without checking any dates.
    refusePastTrip(trip, context);
    cancelTrip(trip, context);
    // Compares object identity, so a plan for another trip survives. Without this step, the
    // booking could go on changing a trip that is no longer in the list.
    if (context.booking.tripPlan?.trip === trip) context.booking.tripPlan = null;
    // The trip object outlives its removal from the list, so its record can still be created.
    // Hotels without a confirmation number add nothing: of three hotels with one number missing,
    // two entries are returned.
    const confirmationNumbers = (createTripRecord(trip, context).hotels ?? []).flatMap(
      ({ confirmationNumber }) => confirmationNumber ?? [],
    );
    return { hotelCancellationInformations: confirmationNumbers.map((cancellationNumber) => ({ cancellationNumber })) };
  },
});

/** The record locator of a trip that contains every kind of element. It belongs to the first traveller. */
const sampleTripLocator = 'R9GX2T';

/**
 * Deletes the parts from the trip object itself, so later requests to the same site see the
 * reduced trip too. Without arguments, the trip stays complete.
 */
const openSampleTripWithout =
  (...parts: (keyof TripParts)[]) =>
  (client: SiteClient): object => {
    const { site, traveller } = client;
    for (const trip of site.trips)
      if (trip.recordLocator === sampleTripLocator) for (const part of parts) delete trip[part];
    client.logIn();
    return client.request('retrieve', {
      recLoc: sampleTripLocator,
      firstName: traveller.firstName,
      lastName: traveller.lastName,
    });
  };

function openBookedTrip(client: SiteClient): object {
  const { site, traveller } = client;
  bookDemoTrip(client);
  // Relies on `bookDemoTrip` adding the new trip at the end of the list.
  const [{ recordLocator: recLoc }] = site.trips.slice(-1);
  return client.request('retrieve', { recLoc, firstName: traveller.firstName, lastName: traveller.lastName });
}

export const trips: Topic = {
  actions: [getPnrsList, retrieve, retrievePnrs, tripMail, pnrGlobalDelete],
  demo: {
    getPnrsList(client) {
      // Book first, because the `splice` below keeps only the last trip: with five trips, it
      // removes the first four.
      bookDemoTrip(client);
      // Leave only one trip in the list, because the demo has the same response for every trip that is opened.
      client.site.trips.splice(0, client.site.trips.length - 1);
      return client.request('getPnrsList', { category: 'PLANNED' });
    },
    retrieve: openBookedTrip,
    retrieveAirPNR: openBookedTrip,
    retrieveRailPNR: openSampleTripWithout('air', 'hotels', 'cars', 'services'),
    retrieveHotelPNR: openSampleTripWithout('air', 'rail', 'cars', 'services'),
    retrieveCarPNR: openSampleTripWithout('air', 'rail', 'hotels', 'services'),
    RetrieveAirRailHotelCarPNR: openSampleTripWithout(),
  },
};
