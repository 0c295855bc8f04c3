import type { Amount } from '../Amount';
import type { SummaryHotel } from './SummaryHotel';
import type { SummaryTraveller } from './SummaryTraveller';

/**
 * The state of a flight, train or hotel while a booked trip is being changed: whether it has been removed, and whether
 * it can be removed.
 */
export interface PlanElement {
  DELETED_ELEMENT?: boolean | null;
  PERMISSIONS?: { IS_CANCELLATION_ALLOWED: boolean } | null;
}

export interface PlanCurrency {
  CODE: string;
  NAME?: string;
}

export interface PlanTotal {
  TOTAL_AMOUNT: Amount;
  AMOUNT?: number;
  CURRENCY: PlanCurrency;
  EXCHANGE_RATE?: number;
}

interface ElementPermission {
  TYPE: 'AIR' | 'WEB_FARE' | 'RAIL' | 'HOTEL' | 'CAR' | 'EXTERNAL_PROVIDER';
  ADD_DISABLED: boolean;
}

interface WholeTrip {
  /** The first entry is the total price of all flights. */
  LIST_FLIGHT_PRICE?: PlanTotal[] | null;
  /** The total price of the trip plan, followed by the same total in a second currency. */
  LIST_TRIP_PLAN_PRICE?: (PlanTotal | null)[] | null;
  PERMISSIONS?: { IS_CANCELLATION_ALLOWED: boolean; PERMISSION_BY_ELEMENT_TYPE?: ElementPermission[] | null } | null;
  TRIP_REASON?: { CODE: string; NAME: string } | null;
  /** The project codes that the trip already has. The application only checks whether there are any. */
  LIST_PROJECT?: unknown[] | null;
}

interface AirElement {
  LIST_ITINERARY?: PlanElement[] | null;
}

/** The name of a fare family, and the numbers of the flights that belong to it. The first flight has the number 1. */
export interface FareFamilySegments {
  FARE_FAMILY_NAME: string;
  LIST_SEGMENT_ID: { SEGMENT_ID: number }[];
}

interface FareBreakdown {
  LIST_TRAVELLER_TYPE?: { LIST_FARE_FAMILY_DESC_SEGMENT?: FareFamilySegments[] | null }[] | null;
}

interface Reservation {
  FARE_ELEMENT?: { PURCHASE_COND_AVAILABLE: boolean } | null;
  LIST_FARE_ELEMENT_BREAKDOWN?: FareBreakdown[] | null;
}

/** The trip plan in the booking site's own format. Most fields that the application doesn't read are omitted here. */
export interface SummaryJson {
  TRIP?: WholeTrip | null;
  /** The application reads `LIST_PNR` from the array itself, not from its entries. */
  AIR?: (AirElement[] & { LIST_PNR?: PlanElement[] | null }) | null;
  WEB_FARE?: PlanElement[] | null;
  RAIL?: PlanElement[] | null;
  HOTEL?: SummaryHotel[] | null;
  PNR?: Reservation[] | null;
  /** The record locator of the booked trip that is being changed. */
  REC_LOC?: string | null;
  DANGEROUS_GOODS_MESSAGE?: string | null;
  /** Not empty if the booked trip has a travel-pass fare. */
  SPECIAL_PROGRAM_TPC?: unknown;
  /**
   * The checkout form asks for the security data of the traveller only if `BOOL_TSA_PANEL_DISP_1` is true and
   * `BOOL_TSA_CHKBOX_DISP_1` is false.
   */
  BOOL_TSA_PANEL_DISP_1?: boolean;
  BOOL_TSA_CHKBOX_DISP_1?: boolean;
  /**
   * While a booked trip is being changed, a value of false usually hides the payment options for flights (`AIR`),
   * trains (`RAIL`) or low-cost flights (`WEBFARE`).
   */
  BOOL_DISPLAY_AIR_MOP?: boolean;
  BOOL_DISPLAY_RAIL_MOP?: boolean;
  BOOL_DISPLAY_WEBFARE_MOP?: boolean;
  TRAVELLER_INFORMATION?: SummaryTraveller[] | null;
  /**
   * Present if the traveller has to give a reason for a selection outside the travel policy. The possible reasons are
   * in the `justifications` of the trip plan.
   */
  LIST_JUSTIFICATION?: unknown[] | null;
}
