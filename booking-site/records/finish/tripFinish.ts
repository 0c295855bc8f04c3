/*
 * Assembles the checkout form for a trip plan by merging the partial records of the builders for
 * flights, low-cost flights, trains and stays. createTripFinish derives two views of the plan,
 * everything in it and only what isn't booked yet, and the choice of view decides whether a part
 * appears and whether it asks for payment. Builders that don't apply are never called, so their
 * fields are absent from the response. The trip reason, traveller, approvers and custom fields are
 * added in every case.
 */
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import {
  hasUnbookedFlights,
  isLowCost,
  isTicketed,
  isTicketless,
  isTrain,
  removeBookedElements,
} from '../../checkout/products';
import { getProfile } from '../../data/profiles';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { getTripReasonCode, groupBoundsByOffer, listBounds } from '../../tripPlan';
import { formatLongDateTime } from '../boundTrip';
import { findTripReason } from '../reason';
import { createAirDeliveryOptions, createAirPaymentOptions, createTicketlessDeliveryOptions } from './air';
import { createApprovers, createNoApprovalMessages } from './approvers';
import { createCustomFieldRecords, listCustomFields } from './customFields';
import { createGuaranteeOffer } from './guarantees';
import { createLowCostOffer } from './lowCost';
import { createRailOffer } from './rail';

/** The number of characters that must be typed before the application looks up project codes. */
const projectCodeThreshold = 2;

/** Returns the reason for the trip. If the trip is already booked, the record includes its name. */
function createTripReason(plan: TripPlan, { site, traveller, booking }: TravellerContext): TripFinishResponse['trip'] {
  // Before booking, the detail and the name are undefined. If no reason is found, tripReason is
  // null and the booked details are left out with it.
  const { trip } = plan;
  const reason = findTripReason(getTripReasonCode(plan, booking), site.parameters[traveller.site]);
  const bookedDetails = { detail: trip?.reason?.detail, tripDetailDescription: trip?.name };
  return { tripReason: reason ? { code: reason.code, name: reason.name, value: null, ...bookedDetails } : null };
}

function createTravellerList({ traveller }: TravellerContext): TripFinishResponse['travellerList'] {
  const { firstName, lastName, born, loginName } = traveller;
  // Date.parse returns NaN for text it can't read, so the birth date must be stored in a form it
  // accepts. Travellers with hidden personal data get null instead.
  const dob = getProfile(loginName).isPersonalDataHidden ? null : formatLongDateTime(Date.parse(born));
  return [{ code: 'ADT', first_name: firstName, last_name: lastName, dob }];
}

/**
 * Returns everything that the traveller can choose in the checkout form before booking the trip. Parts that are already
 * booked need no payment.
 */
export function createTripFinish(plan: TripPlan, context: TravellerContext): TripFinishResponse {
  const { traveller, site, language } = context;
  const bounds = listBounds(plan);
  // Low-cost payment, air payment and hotel guarantees look only at these new elements. Delivery
  // and trains are taken from the full plan, so they still appear when they are already booked.
  const added = removeBookedElements(plan);
  const addedBounds = listBounds(added);
  // Grouped from the full plan, so a trip with only booked flights still gets its delivery
  // options. In that case createAirDeliveryOptions receives the booked trip instead of null.
  const ticketedBoundGroups = groupBoundsByOffer(plan, isTicketed);
  const lowCostBounds = addedBounds.filter(isLowCost);
  const trains = bounds.filter(isTrain);
  // Also controls the airline's custom fields, which are an empty list if no flight is added.
  const areFlightsAdded = hasUnbookedFlights(plan);
  const customFields = listCustomFields(traveller);
  // Later spreads replace equal keys of earlier ones, so the order matters: foidList is a default
  // that a builder may override, and the fields after the spreads win over all builders.
  // Ticketless delivery applies only if every new low-cost bound is ticketless and the plan has no
  // ticketed flight. One new train is enough to make createRailOffer ask for payment; it gets the
  // booked trip only when no train is new.
  return {
    foidList: [],
    ...(areFlightsAdded && createAirPaymentOptions(addedBounds.filter(isTicketed), context)),
    ...(ticketedBoundGroups.length > 0 &&
      createAirDeliveryOptions(ticketedBoundGroups, areFlightsAdded ? null : plan.trip, context)),
    ...(lowCostBounds.length > 0 && createLowCostOffer(lowCostBounds, context)),
    ...(lowCostBounds.length > 0 &&
      lowCostBounds.every(isTicketless) &&
      ticketedBoundGroups.length === 0 &&
      createTicketlessDeliveryOptions()),
    ...(trains.length > 0 && createRailOffer(trains, addedBounds.some(isTrain) ? null : plan.trip, context)),
    ...(added.stays.length > 0 && createGuaranteeOffer(added.stays, context)),
    siteParameters: { SITE_DISP_TRIP_PLAN_RULES: site.parameters[traveller.site].SITE_DISP_TRIP_PLAN_RULES === true },
    trip: createTripReason(plan, context),
    travellerList: createTravellerList(context),
    travel_approver: createApprovers(plan, context),
    infos: createNoApprovalMessages(plan, context),
    customList: createCustomFieldRecords(customFields.company, language),
    providerCustomList: createCustomFieldRecords(areFlightsAdded ? customFields.airline : [], language),
    projectCodeThreshold,
  };
}
