import type { PageTicket } from '../PageTicket';
import type { ExtraService, ServicePrice } from './BaggageOffer';

/** A flight for which the available extra services are requested. */
export interface ServiceFlight {
  /** The code of the marketing airline. */
  mktAirline: string;
  productType: 'AIR' | 'WEB_FARE' | 'RAIL';
  /** Airport codes. Note the order: `bPoint` is the destination, and `ePoint` is the origin. */
  bPoint: string;
  ePoint: string;
  flightNumber: string;
  /** The times of departure (`bDate`) and arrival (`eDate`), as formatted by the booking site. */
  bDate?: string | null;
  eDate?: string | null;
  fareCode?: string | null;
  fareBasis?: string | null;
  /** The names of the departure city and the arrival city. */
  depLocation: string;
  arrLocation: string;
  pageTicket: PageTicket;
  tripReason: string | null;
  /** 0 for the outbound, 1 for the return. Can be a string, too. */
  boundIndex?: number | string;
}

export interface ServicesRequest {
  ServiceList: ServiceFlight[];
}

/**
 * The extra services that can be bought with the requested flights. The lists don't show which flight a service belongs
 * to.
 */
export interface AvailableServices {
  list_service?: ExtraService[] | null;
  list_price?: ServicePrice[] | null;
}
