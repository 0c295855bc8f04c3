import type { SummaryHotel } from './SummaryHotel';

/** A request to the hotel search, which then shows the terms for a room of the trip plan. */
export interface HotelTermsRequest extends Pick<SummaryHotel, 'BOOKING_CODE' | 'SOURCE' | 'GDS_ROOM_TYPE'> {
  /** The `GDS_CODE` of the hotel. */
  PROPERTY_CODE: string;
  /** The check-in and check-out times in the format "yyyyMMddHHmm". */
  B_DATE: string;
  E_DATE: string;
  /** The code and the access level of the hotel's `COMPANY`. */
  PROVIDER_CODE: string;
  ACCESS_LEVEL: string;
  /** The codes of the hotel's `OCCUPANCY` and `SPECIAL_RATE_TYPE`. */
  OCCUPANCY: string;
  SPECIAL_RATE_TYPE: string;
  STATUS: 'A';
}
