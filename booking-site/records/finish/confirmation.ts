/*
 * Combines the results of all booked parts into one confirmation. createBookingResult sorts the
 * parts into trips, records, locators and errors. The total is summed over the trips, while
 * status, reason, train reservation and expiry date come from the first trip alone.
 */
import type { ResponseModel } from '#kormex/controller/server/responses';
import type { CheckoutResponse } from '#kormex/records/booking/ConfirmationData';
import type { PartBookingResult } from '../../checkout/outcomes';
import { isTrain } from '../../checkout/products';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { listBounds } from '../../tripPlan';
import { getApprovalExpiryDate } from '../approval';
import { formatLongDateTime } from '../boundTrip';
import { createFareFamilySegments } from '../planDocument';
import { roundToCents } from '../price';
import { createTripStatus } from '../status';
import { createTripRecord } from '../trip';
import { createBookingResult } from './bookingResult';

/**
 * Returns the confirmation of a booked trip plan. It contains several trips if the plan was split into several
 * bookings.
 */
export function createConfirmation(
  partResults: PartBookingResult[],
  plan: TripPlan,
  context: TravellerContext,
): CheckoutResponse & ResponseModel {
  const { traveller, language } = context;
  // This throws if no part is in the trip list, so there is at least one trip and the first one
  // can be read below.
  const { trips, records, locators, errors } = createBookingResult(partResults, context);
  const [first] = trips;
  const tripRecords = trips.map((trip) => createTripRecord(trip, context));
  // The sum below is labelled with the currency of the first trip, so all trips must share it.
  const { currency } = tripRecords[0].totalPrice;
  // There may be no record even though a trip was booked. Then pnr is null and rec_loc falls back
  // to the first locator. If the first record exists but is held, its empty recLoc is kept and no
  // other locator takes its place.
  const [pnr = null] = records;
  const { timeStamp: end } = getApprovalExpiryDate(first);
  // The flights come from the plan and not from the booked trips, so parts that couldn't be booked
  // are included.
  const flights = listBounds(plan).filter((bound) => !isTrain(bound));
  return {
    amount: String(roundToCents(tripRecords.reduce((sum, { totalPrice }) => sum + Number(totalPrice.totalAmount), 0))),
    currency,
    tripStatus: createTripStatus(first, language),
    firstName: traveller.firstName,
    lastName: traveller.lastName,
    pnr,
    pnrList: records.length > 1 ? records : [],
    rec_loc: pnr ? pnr.recLoc : locators[0],
    rec_locList: locators,
    tripReason: tripRecords[0].tripReason?.name,
    cancellationAllowed: 'true',
    trainPnr: tripRecords[0].trainReservationNumber,
    expireDate: first.status === 'Pending approval' ? formatLongDateTime(end) : null,
    fareFamilySegments: JSON.stringify(createFareFamilySegments(flights)),
    infos: [],
    errors,
  };
}
