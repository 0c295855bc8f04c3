import type { Amount } from '../Amount';
/** An extra service that can be bought with a flight. */
export interface ExtraService {
  /** The category of the service, such as "BAG" for a bag. */
  categoryCode: string;
  name: string;
  serviceKey: string;
}

export interface ServicePrice {
  serviceKey: string;
  currencyCode: string;
  totalAmount?: Amount | null;
}

/**
 * Half of a baggage allowance, which is sent as two consecutive items. The first item contains the number and its key,
 * the second contains the unit in `bagValue` or `bagUnit`.
 */
export interface AllowanceItem {
  bagValue?: string | null;
  bagUnit?: string | null;
  eligibilityKey?: string;
}

/** The details of a service that can be bought for the outbound or for the return. */
export interface ServiceEligibility {
  eligibilityKey: string;
  list_baggage?: (AllowanceItem | null)[] | null;
  /** `itineraryId` in the first entry is the number of the outbound or return, starting at 1. */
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
