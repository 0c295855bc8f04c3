import type { SummaryHotel } from './SummaryHotel';

/** The room of the trip plan whose terms the hotel shopper is to show. */
export interface HotelTermsRequest extends Pick<SummaryHotel, 'BOOKING_CODE' | 'SOURCE' | 'GDS_ROOM_TYPE'> {
  /** The hotel's `GDS_CODE`. */
  PROPERTY_CODE: string;
  /** Check-in and check-out: "yyyyMMddHHmm". */
  B_DATE: string;
  E_DATE: string;
  /** Code and access level of the hotel's `COMPANY`. */
  PROVIDER_CODE: string;
  ACCESS_LEVEL: string;
  /** The codes alone of the hotel's occupancy and special rate. */
  OCCUPANCY: string;
  SPECIAL_RATE_TYPE: string;
  STATUS: 'A';
}
