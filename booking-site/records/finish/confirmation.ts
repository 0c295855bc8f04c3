import type { CheckoutAnswer } from '#kormex/records/booking/ConfirmationData';
import type { BookedTrip } from '../../data/BookedTrip';
import type { TravellerCall } from '../../Topic';
import { writeStatus } from '../status';
import { writeTrip } from '../trip';

/** What has been booked: one trip, or several where the fares can't be on one booking. */
export function writeConfirmation(trips: BookedTrip[], call: TravellerCall): CheckoutAnswer {
  const { traveller, language } = call;
  const records = trips.map((trip) => writeTrip(trip, call));
  const [{ totalPrice, tripReason, trainReservationNumber }] = records;
  const total = records.reduce((sum, record) => sum + record.totalPrice.totalAmount, 0);
  const locators = trips.map(({ recordLocator }) => recordLocator);
  return {
    amount: String(total),
    currency: totalPrice.currency,
    tripStatus: writeStatus(trips[0], language),
    firstName: traveller.firstName,
    lastName: traveller.lastName,
    pnr: records[0],
    pnrList: records,
    rec_loc: locators[0],
    rec_locList: locators,
    tripReason: tripReason?.name,
    cancellationAllowed: 'true',
    trainPnr: trainReservationNumber,
    infos: [],
  };
}
