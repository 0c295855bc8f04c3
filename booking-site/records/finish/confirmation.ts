import type { ResponseModel } from '#kormex/controller/server/responses';
import type { CheckoutResponse } from '#kormex/records/booking/ConfirmationData';
import type { PartBookingResult } from '../../checkout/outcomes';
import { isTrain } from '../../checkout/products';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { listBounds } from '../../tripPlan';
import { getApprovalExpiryDate } from '../approval';
import { formatLongDateTime } from '../boundTrip';
import { createFamilySegments } from '../planDocument';
import { roundToCents } from '../price';
import { createStatus } from '../status';
import { createTripRecord } from '../trip';
import { createBookingResult } from './booked';

/**
 * Returns the confirmation of a booked trip plan. It contains several trips if the plan was split into several
 * bookings.
 */
export function createConfirmation(
  parts: PartBookingResult[],
  plan: TripPlan,
  call: TravellerContext,
): CheckoutResponse & ResponseModel {
  const { traveller, language } = call;
  const { trips, records, locators, errors } = createBookingResult(parts, call);
  const [first] = trips;
  const tripRecords = trips.map((trip) => createTripRecord(trip, call));
  const { currency } = tripRecords[0].totalPrice;
  const [pnr = null] = records;
  const { timeStamp: end } = getApprovalExpiryDate(first);
  const flights = listBounds(plan).filter((bound) => !isTrain(bound));
  return {
    amount: String(roundToCents(tripRecords.reduce((sum, { totalPrice }) => sum + Number(totalPrice.totalAmount), 0))),
    currency,
    tripStatus: createStatus(first, language),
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
    fareFamilySegments: JSON.stringify(createFamilySegments(flights)),
    infos: [],
    errors,
  };
}
