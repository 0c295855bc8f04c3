import type { Justification } from './JustificationReason';

export interface HotelAward {
  /** The source of the award. For the number of stars, it is "Local Star Rating". */
  provider: string;
  rating: string | number;
  symbol: string | null;
}

/** Details of a hotel, taken from the hotel search. The trip plan doesn't contain them. */
export interface HotelExtras {
  awards?: HotelAward[] | null;
  thumbnailUrl?: string | null;
}

/**
 * The room that the traveller has selected in the hotel search. The application passes this record on to the booking
 * site.
 */
export interface HotelResult extends HotelExtras {
  type: 'hotel';
  pageTicket?: string | null;
  /** The numbers by which the hotel search identifies the hotel and the room. */
  hotel: number;
  room: number;
  justification?: Justification;
}

/**
 * A hotel as the hotel search describes it. The application sends this record to the booking site without reading it.
 */
export type HotelProperty = Record<string, unknown>;
