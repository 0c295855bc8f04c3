import type { PageTicket } from '../PageTicket';
import type { ExtraService, ServicePrice } from './BaggageOffer';

/** A flight whose services are asked for. */
export interface ServiceFlight {
  /** Code of the marketing airline. */
  mktAirline: string;
  productType: 'AIR' | 'WEB_FARE' | 'RAIL';
  /** Airport codes, the other way round than they are called: `bPoint` is the destination, `ePoint` the origin. */
  bPoint: string;
  ePoint: string;
  flightNumber: string;
  /** Departure and arrival as the site has formatted them. */
  bDate?: string | null;
  eDate?: string | null;
  fareCode?: string | null;
  fareBasis?: string | null;
  /** City names, the right way round. */
  depLocation: string;
  arrLocation: string;
  pageTicket: PageTicket;
  tripReason: string | null;
  /** 0 for the way out, 1 for the way back; the details page sends a text. */
  boundIndex?: number | string;
}

export interface ServicesRequest {
  ServiceList: ServiceFlight[];
}

/** What could be bought with the flights of a result; one list for all of them. */
export interface AvailableServices {
  list_service?: ExtraService[] | null;
  list_price?: ServicePrice[] | null;
}
