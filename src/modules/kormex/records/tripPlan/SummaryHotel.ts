import type { Amount } from '../Amount';
import type { PlanCurrency, PlanElement } from './SummaryJson';

/**
 * An amount in one currency. A list of prices can contain the same amount twice: first in the hotel's currency, then in
 * the traveller's currency.
 */
export interface HotelPrice {
  PRICE: Amount;
  CURRENCY: PlanCurrency;
}

/** Whether a tax is included in the price (I) or charged extra (E). */
interface TaxIndicator {
  name: 'I' | 'E';
}

export interface HotelTax {
  OTA_NAME?: string | null;
  LONG_NAME?: string | null;
  /** The amount of the tax. Missing if the tax is a percentage. */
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
  /** The total price of the stay. */
  LIST_TOTAL_RATE?: HotelPrice[] | null;
  /** The prices per night. */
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
  /** The check-in and check-out dates in the format "Aug 21, 2014 12:00:00 AM". */
  B_DATE: string;
  E_DATE: string;
  B_LOCATION?: HotelPlace | null;
  HOTEL: {
    /** The code of the hotel. Once the hotel is booked, the trip contains the same code as `hotelCode`. */
    CODE: string;
    NAME: string | null;
    GDS_CODE: string;
    ADDRESS?: Partial<Record<'FIRST_ADDRESS_LINE' | 'ZIP_CODE' | 'CITY' | 'COUNTRY', string | null>> | null;
  };
  ROOM_TYPE?: { CODE: string; NAME?: string | null } | null;
  OCCUPANCY?: { CODE?: string | null } | null;
  RATES?: HotelRates | null;
  /** The hotel chain, or the aggregator that sells the room. Missing if there is neither. */
  COMPANY?: Partial<Record<'CODE' | 'NAME' | 'ACCESS_LEVEL', string | null>> | null;
  /** "LEISURE" if an aggregator sells the room. */
  SOURCE: 'DISTRIBUTION' | 'LEISURE';
  BOOKING_CODE: string;
  GDS_ROOM_TYPE: string;
  SPECIAL_RATE_TYPE?: { CODE?: string | null; NAME?: string | null } | null;
  TERMS_AND_CONDITIONS?: { URL?: string | null } | null;
  /** Missing unless the hotel is booked. */
  CONFIRMATION_NUMBER?: string | null;
}
