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
  /** Shown in place of the name. */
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
  /** "Mon Mar 05 00:00:00 GMT 1979". */
  dob?: string | null;
}

/**
 * What the booking site offers for the end of a booking. "mop" is a means of payment, "mod" one of delivery and
 * "foid" a form of identification. A list that is missing, null or empty means the same.
 */
export interface TripFinishAnswer
  extends AirPaymentOffer,
    AirDeliveryOffer,
    WebfareOffer,
    RailOffer,
    HotelGuaranteeOffer {
  pageTicket?: string | null;
  /** A message of the codes `bookedWithoutApproval` says that the trip needs no approval. */
  infos?: ServerMessage[] | null;
  /** Site parameters of this form, not the session's. With the switch on, a chosen approver is sent whole. */
  siteParameters?: { SITE_DISP_TRIP_PLAN_RULES?: boolean } | null;
  trip?: { tripReason?: TripReason | null } | null;
  /** So many characters must be typed before project codes are looked up; 3 when it is missing, empty or 0. */
  projectCodeThreshold?: number | string | null;
  travellerList?: Traveller[] | null;
  travel_approver?: TravelApprover[] | null;
  selected_approver?: TravelApprover | null;
  customList?: CustomField[] | null;
  providerCustomList?: CustomField[] | null;
}

/** How the trip is paid and its tickets are delivered. */
export type SiteChoices = Pick<CheckOutData, 'airMOP' | 'webfareMOP' | 'railMOP' | 'airMOD' | 'airMOD2' | 'railMOD'>;

/** The form's answer as the cards share it. They set a default to null once they have taken it over. */
export interface TripFinishModel extends TripFinishAnswer, HotelGuaranteeState {
  /** The site's defaults, to tell them from the traveller's choices. */
  siteChoices?: SiteChoices;
  /** The products of the request. */
  tripType: TripProducts;
}
