import type { Amount } from '../Amount';

export interface CardFee {
  OBFeeAmount?: Amount | null;
  /** The whole fee with its decimals; `OBFeeAmount` counts when it is missing or 0. */
  OBFeeAmountDecimal?: Amount | null;
  currency: { code: string };
}

export interface FeeFlight {
  airLineName?: string | null;
  airLineCode?: string | null;
  flightNumber?: string | null;
  /** The cities of the departure and of the arrival. */
  bLocCityCode?: string | null;
  eLocCityCode?: string | null;
}

export interface FeeBooking {
  /** `amount` is the price of the ticket without the fee. */
  obFeeBookingPrice?: (CardFee & { amount?: Amount | null }) | null;
  /** A flight may be listed more than once. */
  itineraries?: FeeFlight[] | null;
}

/** What the airline charges for paying with the chosen card. */
export interface CardFeeDetails {
  pageTicket?: string | null;
  listOBFeesBookingDetails?: FeeBooking[] | null;
}
