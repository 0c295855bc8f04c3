import type { AirDelivery, AirDeliveryOffer } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { isWithoutTicket } from './isWithoutTicket';

/**
 * The codes of the delivery options, in the order in which the form lists them. Next to each code is the field with
 * which the booking site offers the option.
 */
const airDeliveries: [AirDelivery, keyof AirDeliveryOffer][] = [
  ['ACC', 'as_per_agreement_mod'],
  ['PICK', 'pickup'],
  ['ARPT', 'pickup_airport'],
  ['MAIL', 'deliver_to'],
  ['ETCKT', 'e_ticket'],
  ['TKTLS', 'ticketLess'],
];

/**
 * Returns the options for the delivery of flight tickets. E-tickets aren't offered if all flights are booked without a
 * ticket.
 */
export function listAirDeliveries(model: TripFinishModel): AirDelivery[] {
  const isWithTicket = model.tripType.isAir || !isWithoutTicket(model);
  const possibleDeliveries = airDeliveries.filter(([code]) => code !== 'ETCKT' || isWithTicket);
  const offeredDeliveries = possibleDeliveries.filter(([, field]) => model[field]);
  // If none of these fields is set in the model, offer the options in `list_air_mod`.
  const listedDeliveries =
    offeredDeliveries.length > 0
      ? offeredDeliveries
      : possibleDeliveries.filter(([code]) => model.list_air_mod?.includes(code));
  return listedDeliveries.map(([code]) => code);
}
