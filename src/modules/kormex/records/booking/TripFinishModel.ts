import type { ServerMessage } from '../ServerMessage';
import type { AirDeliveryOffer } from './AirDeliveryOffer';
import type { AirPaymentOffer } from './AirPaymentOffer';
import type { CheckOutData } from './CheckOutData';
import type { CustomField } from './CustomField';
import type { HotelGuaranteeOffer, HotelGuaranteeState } from './HotelGuaranteeOffer';
import type { RailOffer } from './RailOffer';
import type { TravelApprover } from './TravelApprover';
import type { TripProducts } from './TripProducts';
import type { WebfareOffer } from './WebfareOffer';

interface TripReason {
  code: string;
  name: string;
  /** If present, shown instead of the name. */
  value?: string | null;
  chargable?: boolean;
  /** The description of the reason. */
  detail?: string | null;
  /** The name of the trip. */
  tripDetailDescription?: string | null;
}

interface Traveller {
  code: string;
  first_name: string;
  last_name: string;
  /** The date of birth, such as "Mon Mar 05 00:00:00 GMT 1979". */
  dob?: string | null;
}

/**
 * The response with the options for the checkout form. In field names, "mop" is a means of payment, "mod" a mode of
 * delivery, and "foid" a form of identification. Missing, null and empty lists mean the same.
 */
export interface TripFinishResponse
  extends AirPaymentOffer,
    AirDeliveryOffer,
    WebfareOffer,
    RailOffer,
    HotelGuaranteeOffer {
  pageTicket?: string | null;
  /** A message with one of the codes in `bookedWithoutApproval` means that the trip needs no approval. */
  infos?: ServerMessage[] | null;
  /**
   * Settings that apply only to this form. If `SITE_DISP_TRIP_PLAN_RULES` is on, the checkout request contains the
   * whole record of the selected approver, not just the name and ids.
   */
  siteParameters?: { SITE_DISP_TRIP_PLAN_RULES?: boolean } | null;
  trip?: { tripReason?: TripReason | null } | null;
  /** The number of characters to type before project codes are looked up; 3 if it is missing, empty or 0. */
  projectCodeThreshold?: number | string | null;
  travellerList?: Traveller[] | null;
  travel_approver?: TravelApprover[] | null;
  selected_approver?: TravelApprover | null;
  customList?: CustomField[] | null;
  providerCustomList?: CustomField[] | null;
}

/** The means of payment and modes of delivery that the site can preselect. */
export type SitePreselection = Pick<
  CheckOutData,
  'airMOP' | 'webfareMOP' | 'railMOP' | 'airMOD' | 'airMOD2' | 'railMOD'
>;

/**
 * The options of the checkout form. Most defaults, such as `selected_air_mop`, are set to null once they have been
 * applied, so that they don't override the traveller's own selection later.
 */
export interface TripFinishModel extends TripFinishResponse, HotelGuaranteeState {
  /**
   * The options that the booking site has preselected. Comparing them with the current selection shows what the
   * traveller has changed.
   */
  sitePreselection?: SitePreselection;
  /** The products for which the form was requested. */
  tripType: TripProducts;
}
