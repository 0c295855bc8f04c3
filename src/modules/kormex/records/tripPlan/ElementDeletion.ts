import type { PageTicket } from '../PageTicket';

interface JourneyDeletion {
  /**
   * "WHOLE_AIR" removes all flights of a trip plan that contains both web fares (fares of low-cost airlines) and other
   * air fares.
   */
  type: 'AIR' | 'WEB_FARE' | 'WHOLE_AIR' | 'RAIL';
  pageTicket?: PageTicket;
  itemId?: '';
}

interface HotelDeletion {
  type: 'HOTEL';
  pageTicket?: PageTicket;
  itemId: number;
}

/** The element to remove from the trip plan. */
export type ElementDeletion = JourneyDeletion | HotelDeletion;
