import type { Amount } from '../Amount';

export interface CardFee {
  OBFeeAmount?: Amount | null;
  /** The fee with its decimals. If it is missing or 0, `OBFeeAmount` is used. */
  OBFeeAmountDecimal?: Amount | null;
  currency: { code: string };
}

export interface FeeFlight {
  airLineName?: string | null;
  airLineCode?: string | null;
  flightNumber?: string | null;
  /** The city codes of departure (`bLocCityCode`) and arrival (`eLocCityCode`). */
  bLocCityCode?: string | null;
  eLocCityCode?: string | null;
}

export interface FeeBooking {
  /** `amount` is the price of the ticket without the card fee. */
  obFeeBookingPrice?: (CardFee & { amount?: Amount | null }) | null;
  /** The same flight may be listed more than once. */
  itineraries?: FeeFlight[] | null;
}

/** The fees that airlines charge for paying with the selected card. */
export interface CardFeeDetails {
  pageTicket?: string | null;
  listOBFeesBookingDetails?: FeeBooking[] | null;
}
