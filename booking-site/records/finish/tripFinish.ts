import type { TripFinishAnswer } from '#kormex/records/booking/TripFinishModel';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeDateText } from '../boundTrip';
import { writeAirDelivery, writeAirPayment } from './air';
import { writeApprovers } from './approvers';
import { writeRail } from './rail';

function writeReason({ site, traveller, booking }: TravellerCall): TripFinishAnswer['trip'] {
  const reasons = site.parameters[traveller.site].tripReasons ?? [];
  const reason = reasons.find(({ code }) => code === booking.search?.tripReason);
  return { tripReason: reason ? { code: reason.code, name: reason.name, value: null, detail: null } : null };
}

/** All that the traveller can choose before this trip is booked. */
export function writeTripFinish(basket: Basket, call: TravellerCall): TripFinishAnswer {
  const { traveller, site } = call;
  const { firstName, lastName, born } = traveller;
  const bounds = basket.offers.flatMap((offer) => offer.bounds);
  const flights = bounds.filter(({ option }) => option.type === 'AIR');
  return {
    foidList: [],
    ...(flights.length > 0 && { ...writeAirPayment(call), ...writeAirDelivery(flights, call) }),
    ...(bounds.some(({ option }) => option.type === 'RAIL') && writeRail(call)),
    siteParameters: { SITE_DISP_TRIP_PLAN_RULES: site.parameters[traveller.site].SITE_DISP_TRIP_PLAN_RULES === true },
    trip: writeReason(call),
    travellerList: [
      {
        code: 'ADT',
        first_name: firstName,
        last_name: lastName,
        dob: writeDateText({ instant: Date.parse(born), clock: Date.parse(born) }),
      },
    ],
    travel_approver: writeApprovers(basket, call),
    customList: [],
    providerCustomList: [],
  };
}
