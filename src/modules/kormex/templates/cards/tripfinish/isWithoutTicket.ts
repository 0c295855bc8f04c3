import type { WebfareOffer } from '#kormex/records/booking/WebfareOffer';

/** Whether the trip has ticketless flights, but no web fares (fares of low-cost carriers). */
export const isWithoutTicket = ({ TLATicketless, displayWebfare }: WebfareOffer): boolean =>
  !!TLATicketless && !displayWebfare;
