import type { PageTicket } from '../PageTicket';
import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { TripType } from '../search/SearchInput';
import type { MidMarketFare } from './MidMarketFare';

interface FaresRequest {
  pageTicket: PageTicket;
  tripType: TripType;
  midMarketFare: 'true';
  nbTravellers: '1';
  entryPoint: 'FARE';
  type: 'AIR_TRIP_FARE';
}

export interface ClassicFaresRequest extends FaresRequest {
  /** The offer's `recommendationId`. */
  recoId: string;
}

/**
 * In field names, 1 stands for the outbound price and 2 for the return price. For a one-way trip, the return fields are
 * empty.
 */
export interface SingleViewFaresRequest extends FaresRequest {
  elementRef1: string;
  elementRef2: string;
  priceRef1: number;
  priceRef2: number | '';
  outBoundlistRef: AvailabilityPrice['listRef'];
  inBoundlistRef: AvailabilityPrice['listRef'];
  elementSrc1: 'QUINTAROLLEX';
  elementSrc2: 'QUINTAROLLEX' | '';
  originportletid: 'JourneyDesk';
  mode: 'DIRECT';
  travellerTypeCode: 'ADT';
  fareDrivenProcess: 'OSS_DISPLAY';
  isSV: 'true';
  isOneWay: boolean;
  isSplitTickets: boolean;
}

/** Requests alternative fares for the selected flights. */
export type MultipleFaresRequest = ClassicFaresRequest | SingleViewFaresRequest;

export interface MultipleFaresModel {
  multipleFaresReco?: MidMarketFare[] | null;
}
