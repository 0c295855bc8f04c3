import type { AirDelivery, AirDeliveryOffer } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { isWithoutTicket } from './isWithoutTicket';

/** The switch that offers each way to get the tickets, in the order of the list. */
const airDeliveries: [AirDelivery, keyof AirDeliveryOffer][] = [
  ['ACC', 'as_per_agreement_mod'],
  ['PICK', 'pickup'],
  ['ARPT', 'pickup_airport'],
  ['MAIL', 'deliver_to'],
  ['ETCKT', 'e_ticket'],
  ['TKTLS', 'ticketLess'],
];

/** The ways to get the tickets of the flights. Where none is sold, there can't be an e-ticket. */
export function listAirDeliveries(model: TripFinishModel): AirDelivery[] {
  const isWithTicket = model.tripType.isAir || !isWithoutTicket(model);
  const possible = airDeliveries.filter(([code]) => code !== 'ETCKT' || isWithTicket);
  const offered = possible.filter(([, isOffered]) => model[isOffered]);
  // With no switch on, what the site allows is all there is
  const listed = offered.length > 0 ? offered : possible.filter(([code]) => model.list_air_mod?.includes(code));
  return listed.map(([code]) => code);
}
