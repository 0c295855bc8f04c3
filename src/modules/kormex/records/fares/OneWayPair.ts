import type { PageTicket } from '../PageTicket';
import type { MidMarketFare } from './MidMarketFare';

/** A round trip on two tickets, one for each bound. */
export interface OneWayPair {
  /** `outboundPriceId` and `inboundPriceId` are the `pricingSolutionId` of the two fares. */
  outboundPriceId: string;
  inboundPriceId: string;
  pageTicket: PageTicket;
  inbound: MidMarketFare;
  outbound: MidMarketFare;
  isOWFares: true;
}
