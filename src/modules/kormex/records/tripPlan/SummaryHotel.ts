import type { Amount } from '../Amount';
import type { PlanCurrency, PlanElement } from './SummaryJson';

/** A list of these gives an amount in the hotel's currency, then the same in the traveller's. */
export interface HotelPrice {
  PRICE: Amount;
  CURRENCY: PlanCurrency;
}

/** Included, or extra. */
interface TaxIndicator {
  name: 'I' | 'E';
}

export interface HotelTax {
  OTA_NAME?: string | null;
  LONG_NAME?: string | null;
  /** A tax has either this or a percentage. */
  LIST_PRICE?: HotelPrice[] | null;
  PERCENTAGE?: Amount | null;
  INC_IN_BASE_AMOUNT?: TaxIndicator | null;
  TAX_INDICATOR?: TaxIndicator | null;
}

export interface HotelRates {
  TOTAL_PRICING?: {
    TOTAL_AMOUNT_TAX_INC?: {
      LIST_PRICE?: (HotelPrice & { TAX_INDICATOR?: TaxIndicator | null })[] | null;
    } | null;
    BASE_PRICE?: { LIST_PRICE?: HotelPrice[] | null } | null;
    TAX?: HotelTax[] | null;
  } | null;
  /** Price of the stay. */
  LIST_TOTAL_RATE?: HotelPrice[] | null;
  /** Prices of a night. */
  LIST_RATE?: { LIST_PRICE?: HotelPrice[] | null }[] | null;
}

interface HotelPlace {
  CITY_CODE?: string | null;
  CITY_NAME?: string | null;
  LOCATION_CODE?: string | null;
  LOCATION_NAME?: string | null;
  COUNTRY_CODE: string;
  COUNTRY_NAME: string;
}

/** A hotel of the trip plan. */
export interface SummaryHotel extends PlanElement {
  ITEM_ID: number;
  /** Check-in and check-out: "Aug 21, 2014 12:00:00 AM". */
  B_DATE: string;
  E_DATE: string;
  B_LOCATION?: HotelPlace | null;
  HOTEL: {
    /** The `hotelCode` of the booked hotel. */
    CODE: string;
    NAME: string | null;
    GDS_CODE: string;
    ADDRESS?: Partial<Record<'FIRST_ADDRESS_LINE' | 'ZIP_CODE' | 'CITY' | 'COUNTRY', string | null>> | null;
  };
  ROOM_TYPE?: { CODE: string; NAME?: string | null } | null;
  OCCUPANCY?: { CODE?: string | null } | null;
  RATES?: HotelRates | null;
  /** The chain, or the aggregator that sells the room; a house of its own has none. */
  COMPANY?: Partial<Record<'CODE' | 'NAME' | 'ACCESS_LEVEL', string | null>> | null;
  /** "LEISURE" when an aggregator sells the room. */
  SOURCE: 'DISTRIBUTION' | 'LEISURE';
  BOOKING_CODE: string;
  GDS_ROOM_TYPE: string;
  SPECIAL_RATE_TYPE?: { CODE?: string | null; NAME?: string | null } | null;
  TERMS_AND_CONDITIONS?: { URL?: string | null } | null;
  /** Only a booked hotel has one. */
  CONFIRMATION_NUMBER?: string | null;
}
