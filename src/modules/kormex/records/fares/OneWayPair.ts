import type { PageTicket } from '../PageTicket';
import type { MidMarketFare } from './MidMarketFare';

/** A round trip on two tickets, one for each bound. */
export interface OneWayPair {
  /** The `pricingSolutionId` of each fare. */
  outboundPriceId: string;
  inboundPriceId: string;
  pageTicket: PageTicket;
  inbound: MidMarketFare;
  outbound: MidMarketFare;
  isOWFares: true;
}
