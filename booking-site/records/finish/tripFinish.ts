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
import { findReason } from '../reason';
import { createAirDelivery, createAirPayment, createTicketlessDelivery } from './air';
import { createApprovers, createNoApprovalMessages } from './approvers';
import { createFieldRecords, listCustomFields } from './customFields';
import { createGuaranteeOffer } from './guarantees';
import { createLowCostOffer } from './lowCost';
import { createRailOffer } from './rail';

/** The number of characters that must be typed before the application looks up project codes. */
const projectCodeThreshold = 2;

/** Returns the reason for the trip. If the trip is already booked, the record includes its name. */
function createTripReason(plan: TripPlan, { site, traveller, booking }: TravellerContext): TripFinishResponse['trip'] {
  const { trip } = plan;
  const reason = findReason(getTripReasonCode(plan, booking), site.parameters[traveller.site]);
  const bookedDetails = { detail: trip?.reason?.detail, tripDetailDescription: trip?.name };
  return { tripReason: reason ? { code: reason.code, name: reason.name, value: null, ...bookedDetails } : null };
}

function createTravellerList({ traveller }: TravellerContext): TripFinishResponse['travellerList'] {
  const { firstName, lastName, born, loginName } = traveller;
  const dob = getProfile(loginName).isPersonalDataHidden ? null : formatLongDateTime(Date.parse(born));
  return [{ code: 'ADT', first_name: firstName, last_name: lastName, dob }];
}

/**
 * Returns everything that the traveller can choose in the checkout form before booking the trip. Parts that are already
 * booked need no payment.
 */
export function createTripFinish(plan: TripPlan, call: TravellerContext): TripFinishResponse {
  const { traveller, site, language } = call;
  const bounds = listBounds(plan);
  const added = removeBookedElements(plan);
  const addedBounds = listBounds(added);
  const tickets = groupBoundsByOffer(plan, isTicketed);
  const lowCost = addedBounds.filter(isLowCost);
  const trains = bounds.filter(isTrain);
  const areFlightsAdded = hasUnbookedFlights(plan);
  const fields = listCustomFields(traveller);
  return {
    foidList: [],
    ...(areFlightsAdded && createAirPayment(addedBounds.filter(isTicketed), call)),
    ...(tickets.length > 0 && createAirDelivery(tickets, areFlightsAdded ? null : plan.trip, call)),
    ...(lowCost.length > 0 && createLowCostOffer(lowCost, call)),
    ...(lowCost.length > 0 && lowCost.every(isTicketless) && tickets.length === 0 && createTicketlessDelivery()),
    ...(trains.length > 0 && createRailOffer(trains, addedBounds.some(isTrain) ? null : plan.trip, call)),
    ...(added.stays.length > 0 && createGuaranteeOffer(added.stays, call)),
    siteParameters: { SITE_DISP_TRIP_PLAN_RULES: site.parameters[traveller.site].SITE_DISP_TRIP_PLAN_RULES === true },
    trip: createTripReason(plan, call),
    travellerList: createTravellerList(call),
    travel_approver: createApprovers(plan, call),
    infos: createNoApprovalMessages(plan, call),
    customList: createFieldRecords(fields.company, language),
    providerCustomList: createFieldRecords(areFlightsAdded ? fields.airline : [], language),
    projectCodeThreshold,
  };
}
