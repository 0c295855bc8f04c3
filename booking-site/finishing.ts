/*
 * Takes a visitor from a search to a booked trip by asking for "summary", "tripFinish" and
 * "checkout" in that order. Each step needs the answer of the one before: the plan's page ticket
 * opens the last form, and the form's page ticket goes into the checkout request. Nothing is
 * stored here, so a caller can stop after a step and inspect or change its result before going on.
 */
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { CheckoutAnswer } from '#kormex/records/booking/ConfirmationData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { TripPlanAnswer } from '#kormex/records/tripPlan/TripPlan';
import { type Cell, choosePrices, findCell, searchReturns } from './shopping';
import type { Visitor } from './Visitor';

const isInPolicy = ({ price }: Cell): boolean => price.inPolicy;

/** Searches a round trip and takes the first prices that are wanted. */
export function planTrip(visitor: Visitor, search: SearchInput, out = isInPolicy, back = out): TripPlanAnswer {
  // `back` defaults to `out`, so a single filter applies to both ways. Without filters, both must
  // be within the travel policy.
  const { outbound, returns, pageTicket } = searchReturns(visitor, search, out);
  return visitor.ask('summary', choosePrices(outbound, findCell(returns.inbounds, back), pageTicket));
}

function listProducts({ boundTrips }: TripPlanAnswer): TripProducts {
  // A plan without `boundTrips` gives an empty list, and then all flags are false.
  const ways = (boundTrips ?? []).flatMap(({ boundItineraryList }) => boundItineraryList);
  const flights = ways.filter(({ productType }) => productType === 'AIR');
  // One entry per flight. A flight with both flags false and a web fare give [false, true], so the
  // trip counts as `isAir` and `isLowCost` at once.
  const isLowCost = flights.map(({ webfare, ticketLessAccess }) => webfare || ticketLessAccess);
  return {
    isAir: isLowCost.includes(false),
    isLowCost: isLowCost.includes(true),
    isRail: ways.some(({ productType }) => productType === 'RAIL'),
    isHotel: false,
  };
}

/** Opens the last form before the booking. */
export function startFinish(visitor: Visitor, plan: TripPlanAnswer): TripFinishModel {
  const tripType = listProducts(plan);
  // `tripType` is added to the answer because `describeCheckout` reads it from the model.
  return { ...visitor.ask('tripFinish', { pageTicket: plan.pageTicket, tripType }), tripType };
}

/** As the form is confirmed when the traveller takes what is chosen already, and else what comes first. */
export function describeCheckout(model: TripFinishModel, changes: Partial<CheckoutRequest> = {}): CheckoutRequest {
  const { tripType, travel_approver, list_air_mod, rail_mop, rail_mod } = model;
  // `changes` is spread last, so it can override any field, though nested objects are replaced as
  // a whole. Spreading false adds nothing: a trip by rail only has no `airMOP` or `airMOD`. A
  // single approver is enough to turn "BOOK" into "APPROVAL".
  return {
    pageTicket: model.pageTicket,
    tripType,
    action: travel_approver?.length ? 'APPROVAL' : 'BOOK',
    isLowCost: tripType.isLowCost,
    isTLATicketless: model.TLATicketless,
    mixedTpcAndAir: 2,
    ...(tripType.isAir && {
      airMOP: model.selected_air_mop ?? model.userCC?.[0].code,
      airMOD: model.selected_air_mod ?? list_air_mod?.[0],
    }),
    ...(tripType.isRail && {
      railMOP: model.selected_rail_mop ?? rail_mop?.[0].code,
      railMOD: model.selected_rail_mod ?? rail_mod?.[0].code,
    }),
    approver: travel_approver?.[0],
    hotelListMOP: null,
    railMod: {},
    RTKLConfirmDocument: {},
    document: null,
    arrayToSave: {},
    frequentFlyerData: [],
    applicationURL: 'http://demo.example/portalApp/application',
    appName: 'KoRM_Mobile',
    appVersion: '0.0',
    osVersion: '0',
    deviceName: 'Non_Mobile',
    ...changes,
  };
}

/** The whole way from a search to a booked trip. */
export function bookTrip(
  visitor: Visitor,
  search: SearchInput,
  changes: Partial<CheckoutRequest> = {},
  isWanted = isInPolicy,
): CheckoutAnswer {
  const model = startFinish(visitor, planTrip(visitor, search, isWanted));
  return visitor.ask('checkout', describeCheckout(model, changes));
}
