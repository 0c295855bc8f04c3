import type { TripFinishAnswer } from '#kormex/records/booking/TripFinishModel';
import { findReasonCode, groupBounds, listBounds } from '../../basket';
import { addsFlights, findAdded, isLowCost, isTicketed, isTicketless, isTrain } from '../../checkout/products';
import { findProfile } from '../../data/profiles';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeDateText } from '../boundTrip';
import { findReason } from '../reason';
import { writeAirDelivery, writeAirPayment, writeTicketlessDelivery } from './air';
import { writeApprovers, writeTrust } from './approvers';
import { findFields, writeFields } from './customFields';
import { writeGuarantees } from './guarantees';
import { writeLowCost } from './lowCost';
import { writeRail } from './rail';

/** The number of characters that must be typed before the application looks up project codes. */
const projectCodeThreshold = 2;

/** Returns the reason for the trip. If the trip is already booked, the record includes its name. */
function writeReason(basket: Basket, { site, traveller, booking }: TravellerCall): TripFinishAnswer['trip'] {
  const { trip } = basket;
  const reason = findReason(findReasonCode(basket, booking), site.parameters[traveller.site]);
  const known = { detail: trip?.reason?.detail, tripDetailDescription: trip?.name };
  return { tripReason: reason ? { code: reason.code, name: reason.name, value: null, ...known } : null };
}

function writeTraveller({ traveller }: TravellerCall): TripFinishAnswer['travellerList'] {
  const { firstName, lastName, born, loginName } = traveller;
  const dob = findProfile(loginName).isDiscreet ? null : writeDateText(Date.parse(born));
  return [{ code: 'ADT', first_name: firstName, last_name: lastName, dob }];
}

/**
 * Returns everything that the traveller can choose in the checkout form before booking the trip. Parts that are already
 * booked need no payment.
 */
export function writeTripFinish(basket: Basket, call: TravellerCall): TripFinishAnswer {
  const { traveller, site, language } = call;
  const bounds = listBounds(basket);
  const added = findAdded(basket);
  const addedBounds = listBounds(added);
  const tickets = groupBounds(basket, isTicketed);
  const lowCost = addedBounds.filter(isLowCost);
  const trains = bounds.filter(isTrain);
  const hasNewFlights = addsFlights(basket);
  const fields = findFields(traveller);
  return {
    foidList: [],
    ...(hasNewFlights && writeAirPayment(addedBounds.filter(isTicketed), call)),
    ...(tickets.length > 0 && writeAirDelivery(tickets, hasNewFlights ? null : basket.trip, call)),
    ...(lowCost.length > 0 && writeLowCost(lowCost, call)),
    ...(lowCost.length > 0 && lowCost.every(isTicketless) && tickets.length === 0 && writeTicketlessDelivery()),
    ...(trains.length > 0 && writeRail(trains, addedBounds.some(isTrain) ? null : basket.trip, call)),
    ...(added.stays.length > 0 && writeGuarantees(added.stays, call)),
    siteParameters: { SITE_DISP_TRIP_PLAN_RULES: site.parameters[traveller.site].SITE_DISP_TRIP_PLAN_RULES === true },
    trip: writeReason(basket, call),
    travellerList: writeTraveller(call),
    travel_approver: writeApprovers(basket, call),
    infos: writeTrust(basket, call),
    customList: writeFields(fields.company, language),
    providerCustomList: writeFields(hasNewFlights ? fields.airline : [], language),
    projectCodeThreshold,
  };
}
