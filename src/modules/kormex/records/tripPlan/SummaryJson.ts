import type { Amount } from '../Amount';
import type { SummaryHotel } from './SummaryHotel';
import type { SummaryTraveller } from './SummaryTraveller';

/** What tells, while a booked trip is changed, whether a part of it is gone or may go. */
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
  /** The first is the total of all flights. */
  LIST_FLIGHT_PRICE?: PlanTotal[] | null;
  /** The total, then the same in a second currency. */
  LIST_TRIP_PLAN_PRICE?: (PlanTotal | null)[] | null;
  PERMISSIONS?: { IS_CANCELLATION_ALLOWED: boolean; PERMISSION_BY_ELEMENT_TYPE?: ElementPermission[] | null } | null;
  TRIP_REASON?: { CODE: string; NAME: string } | null;
  /** The project codes that the trip has already; only whether there are any matters. */
  LIST_PROJECT?: unknown[] | null;
}

interface AirElement {
  LIST_ITINERARY?: PlanElement[] | null;
}

/** A fare family and its flights, which are counted from 1. */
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

/** The booking site's own document of the trip plan; it holds more than is read. */
export interface SummaryJson {
  TRIP?: WholeTrip | null;
  /** `LIST_PNR` is looked for on the list itself, not on its entries. */
  AIR?: (AirElement[] & { LIST_PNR?: PlanElement[] | null }) | null;
  WEB_FARE?: PlanElement[] | null;
  RAIL?: PlanElement[] | null;
  HOTEL?: SummaryHotel[] | null;
  PNR?: Reservation[] | null;
  /** Record locator of the booked trip that is being changed. */
  REC_LOC?: string | null;
  DANGEROUS_GOODS_MESSAGE?: string | null;
  /** Is there when the booked trip has a travel-pass fare; its value is not read. */
  SPECIAL_PROGRAM_TPC?: unknown;
  /** The security data are asked for when the first is true and the second false. */
  BOOL_TSA_PANEL_DISP_1?: boolean;
  BOOL_TSA_CHKBOX_DISP_1?: boolean;
  /** False hides the choice of payment while a booked trip is changed. */
  BOOL_DISPLAY_AIR_MOP?: boolean;
  BOOL_DISPLAY_RAIL_MOP?: boolean;
  BOOL_DISPLAY_WEBFARE_MOP?: boolean;
  TRAVELLER_INFORMATION?: SummaryTraveller[] | null;
  /** Is there when a hotel is out of policy; the reasons to show are the plan's `justifications`. */
  LIST_JUSTIFICATION?: unknown[] | null;
}
