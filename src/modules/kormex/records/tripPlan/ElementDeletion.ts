import type { PageTicket } from '../PageTicket';

interface JourneyDeletion {
  /** "WHOLE_AIR" is all flights of a plan that mixes web fares and other air fares. */
  type: 'AIR' | 'WEB_FARE' | 'WHOLE_AIR' | 'RAIL';
  pageTicket?: PageTicket;
  itemId?: '';
}

interface HotelDeletion {
  type: 'HOTEL';
  pageTicket?: PageTicket;
  itemId: number;
}

/** What is to be taken out of the trip plan. */
export type ElementDeletion = JourneyDeletion | HotelDeletion;
