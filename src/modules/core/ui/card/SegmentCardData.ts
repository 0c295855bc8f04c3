import type { HotelStay } from '#kormex/records/HotelStay';
import type { SegmentLineData } from '../common/SegmentLineData';
import type { RetrieveCardData } from './RetrieveCardData';

/** A flight, a train, a web fare or an outside provider's service. */
export interface RideCardData extends RetrieveCardData, Omit<SegmentLineData, 'type' | 'imageType' | 'tripNumber'> {
  type: 'AIR' | 'RAIL' | 'WEB_FARE' | 'EXTERNAL_PROVIDER';
  /** Number of the flight or train. */
  flightNumber?: string;
}

interface CarCardData extends RetrieveCardData {
  type: 'CAR';
  segmentCar?: { companyCode: string };
  companyName?: string;
  /** The pieces of the pick-up address. */
  res?: string[];
}

export interface HotelCardData extends RetrieveCardData {
  type: 'HOTEL';
  segmentCar?: Pick<HotelStay, 'hotel'>;
  /** The hotel's. */
  companyName?: string;
  res?: Partial<Record<'firstLine' | 'zipCode' | 'city', string | null>> | null;
}

/** What a page tells the card of something booked. */
export type SegmentCardData = RideCardData | CarCardData | HotelCardData;
