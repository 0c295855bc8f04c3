import type { WebfareOffer } from '#kormex/records/booking/WebfareOffer';

/** Whether all flights are booked without a ticket: there are no web fares beside them. */
export const isWithoutTicket = ({ TLATicketless, displayWebfare }: WebfareOffer): boolean =>
  !!TLATicketless && !displayWebfare;
