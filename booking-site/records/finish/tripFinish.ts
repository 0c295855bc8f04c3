import type { TripFinishAnswer } from '#kormex/records/booking/TripFinishModel';
import { listBounds } from '../../basket';
import { isLowCost, isTicketed, isTicketless, isTrain, isWebFare } from '../../checkout/products';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeDateText } from '../boundTrip';
import { writeAirDelivery, writeAirPayment, writeTicketlessDelivery } from './air';
import { writeApprovers, writeTrust } from './approvers';
import { findFields, writeFields } from './customFields';
import { writeLowCost } from './lowCost';
import { writeRail } from './rail';

/** So many characters have to be typed before project codes are looked up. */
const projectCodeThreshold = 2;

function writeReason({ site, traveller, booking }: TravellerCall): TripFinishAnswer['trip'] {
  const reasons = site.parameters[traveller.site].tripReasons ?? [];
  const reason = reasons.find(({ code }) => code === booking.search?.tripReason);
  return { tripReason: reason ? { code: reason.code, name: reason.name, value: null, detail: null } : null };
}

function writeTraveller({ traveller }: TravellerCall): TripFinishAnswer['travellerList'] {
  const { firstName, lastName, born } = traveller;
  const birth = Date.parse(born);
  const dob = writeDateText({ instant: birth, clock: birth });
  return [{ code: 'ADT', first_name: firstName, last_name: lastName, dob }];
}

/** All that the traveller can choose before this trip is booked. */
export function writeTripFinish(basket: Basket, call: TravellerCall): TripFinishAnswer {
  const { traveller, site, language } = call;
  const bounds = listBounds(basket);
  const tickets = basket.offers.map((offer) => offer.bounds.filter(isTicketed)).filter(({ length }) => length > 0);
  const lowCost = bounds.filter(isLowCost);
  const trains = bounds.filter(isTrain);
  const fields = findFields(traveller);
  return {
    foidList: [],
    ...(trains.length < bounds.length && writeAirPayment(tickets.flat(), call)),
    ...(tickets.length > 0 && writeAirDelivery(tickets, call)),
    ...(lowCost.length > 0 && writeLowCost(lowCost, call)),
    ...(bounds.some(isTicketless) && !bounds.some(isWebFare) && tickets.length === 0 && writeTicketlessDelivery()),
    ...(trains.length > 0 && writeRail(trains, call)),
    siteParameters: { SITE_DISP_TRIP_PLAN_RULES: site.parameters[traveller.site].SITE_DISP_TRIP_PLAN_RULES === true },
    trip: writeReason(call),
    travellerList: writeTraveller(call),
    travel_approver: writeApprovers(basket, call),
    infos: writeTrust(basket, call),
    customList: writeFields(fields.company, language),
    providerCustomList: writeFields(trains.length < bounds.length ? fields.airline : [], language),
    projectCodeThreshold,
  };
}
