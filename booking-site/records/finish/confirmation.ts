import type { CheckoutAnswer } from '#kormex/records/booking/ConfirmationData';
import { listBounds } from '../../basket';
import { isTrain } from '../../checkout/products';
import type { BookedTrip } from '../../data/BookedTrip';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeLastDay } from '../approval';
import { writeDateText } from '../boundTrip';
import { writeFamilySegments } from '../planDocument';
import { round } from '../price';
import { writeStatus } from '../status';
import { writeTrip } from '../trip';

/** What has been booked of a plan: one trip, or several where the fares can't be on one booking. */
export function writeConfirmation(trips: BookedTrip[], basket: Basket, call: TravellerCall): CheckoutAnswer {
  const { traveller, language } = call;
  const [first] = trips;
  const records = trips.map((trip) => writeTrip(trip, call));
  const [{ totalPrice, tripReason, trainReservationNumber }] = records;
  const locators = trips.map(({ recordLocator }) => recordLocator);
  const { timeStamp: end } = writeLastDay(first);
  const flights = listBounds(basket).filter((choice) => !isTrain(choice));
  return {
    amount: String(round(records.reduce((sum, record) => sum + Number(record.totalPrice.totalAmount), 0))),
    currency: totalPrice.currency,
    tripStatus: writeStatus(first, language),
    firstName: traveller.firstName,
    lastName: traveller.lastName,
    pnr: records[0],
    pnrList: trips.length > 1 ? records : [],
    rec_loc: first.recordLocator,
    rec_locList: locators,
    tripReason: tripReason?.name,
    cancellationAllowed: 'true',
    trainPnr: trainReservationNumber,
    expireDate: first.status === 'Pending approval' ? writeDateText(end) : null,
    fareFamilySegments: JSON.stringify(writeFamilySegments(flights)),
    infos: [],
  };
}
