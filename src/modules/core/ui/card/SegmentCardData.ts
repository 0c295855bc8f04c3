import type { HotelStay } from '#kormex/records/HotelStay';
import type { SegmentLineData } from '../common/SegmentLineData';
import type { RetrieveCardData } from './RetrieveCardData';

/** The data for the card of a flight, a train, a web fare or a service of an external provider. */
export interface RideCardData extends RetrieveCardData, Omit<SegmentLineData, 'type' | 'imageType' | 'tripNumber'> {
  type: 'AIR' | 'RAIL' | 'WEB_FARE' | 'EXTERNAL_PROVIDER';
  /** The number of the flight or train. */
  flightNumber?: string;
}

interface CarCardData extends RetrieveCardData {
  type: 'CAR';
  segmentCar?: { companyCode: string };
  companyName?: string;
  /** The parts of the pick-up address. */
  res?: string[];
}

export interface HotelCardData extends RetrieveCardData {
  type: 'HOTEL';
  segmentCar?: Pick<HotelStay, 'hotel'>;
  /** The name of the hotel. */
  companyName?: string;
  res?: Partial<Record<'firstLine' | 'zipCode' | 'city', string | null>> | null;
}

/** The data that a page passes to the card of a trip element. */
export type SegmentCardData = RideCardData | CarCardData | HotelCardData;
