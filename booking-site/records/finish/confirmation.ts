import type { AnswerModel } from '#kormex/controller/server/answers';
import type { CheckoutAnswer } from '#kormex/records/booking/ConfirmationData';
import { listBounds } from '../../basket';
import type { Booked } from '../../checkout/outcomes';
import { isTrain } from '../../checkout/products';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeLastDay } from '../approval';
import { writeDateText } from '../boundTrip';
import { writeFamilySegments } from '../planDocument';
import { round } from '../price';
import { writeStatus } from '../status';
import { writeTrip } from '../trip';
import { writeBooked } from './booked';

/**
 * Returns the confirmation of a booked trip plan. It contains several trips if the plan was split into several
 * bookings.
 */
export function writeConfirmation(parts: Booked[], basket: Basket, call: TravellerCall): CheckoutAnswer & AnswerModel {
  const { traveller, language } = call;
  const { trips, records, locators, errors } = writeBooked(parts, call);
  const [first] = trips;
  const listed = trips.map((trip) => writeTrip(trip, call));
  const { currency } = listed[0].totalPrice;
  const [pnr = null] = records;
  const { timeStamp: end } = writeLastDay(first);
  const flights = listBounds(basket).filter((choice) => !isTrain(choice));
  return {
    amount: String(round(listed.reduce((sum, { totalPrice }) => sum + Number(totalPrice.totalAmount), 0))),
    currency,
    tripStatus: writeStatus(first, language),
    firstName: traveller.firstName,
    lastName: traveller.lastName,
    pnr,
    pnrList: records.length > 1 ? records : [],
    rec_loc: pnr ? pnr.recLoc : locators[0],
    rec_locList: locators,
    tripReason: listed[0].tripReason?.name,
    cancellationAllowed: 'true',
    trainPnr: listed[0].trainReservationNumber,
    expireDate: first.status === 'Pending approval' ? writeDateText(end) : null,
    fareFamilySegments: JSON.stringify(writeFamilySegments(flights)),
    infos: [],
    errors,
  };
}
