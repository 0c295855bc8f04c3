import type { Amount } from '../Amount';
/** Something that can be bought with a flight. */
export interface ExtraService {
  /** "BAG" for a bag. */
  categoryCode: string;
  name: string;
  serviceKey: string;
}

export interface ServicePrice {
  serviceKey: string;
  currencyCode: string;
  totalAmount?: Amount | null;
}

/** Items come in pairs: the first gives an allowance with its key, the second the unit in either field. */
export interface AllowanceItem {
  bagValue?: string | null;
  bagUnit?: string | null;
  eligibilityKey?: string;
}

/** Where and how a service can be bought. */
export interface ServiceEligibility {
  eligibilityKey: string;
  list_baggage?: (AllowanceItem | null)[] | null;
  /** The first names the bound, from 1. */
  listAssociation?: { itineraryId: Amount }[] | null;
  list_attribute?: { type: 'IS_CHARGEABLE' | 'AIRLINE_CODE' | 'SERVICE_MARKETING_CARRIER'; value: string }[] | null;
}

export interface OfferedService extends ExtraService {
  list_eligibility: ServiceEligibility[];
}

export interface OfferedPrice extends ServicePrice {
  eligibilityKey: string;
}

export interface BaggageOfferRequest {
  type: 'AIR' | 'WEB_FARE';
}

/** The bags that can be added to the trip plan. */
export interface BaggageOffer {
  list_service?: OfferedService[] | null;
  list_price?: OfferedPrice[] | null;
}
