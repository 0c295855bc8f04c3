import type { Justification } from './JustificationReason';

export interface HotelAward {
  /** "Local Star Rating" for the stars. */
  provider: string;
  rating: string | number;
  symbol: string | null;
}

/** What the hotel shopper tells of a hotel and the trip plan does not. */
export interface HotelExtras {
  awards?: HotelAward[] | null;
  thumbnailUrl?: string | null;
}

/** The room that the traveller has chosen in the hotel shopper; it goes to the booking site as it is. */
export interface HotelResult extends HotelExtras {
  type: 'hotel';
  pageTicket?: string | null;
  /** The hotel shopper's numbers of the hotel and of its room. */
  hotel: number;
  room: number;
  justification?: Justification;
}

/** A hotel as the hotel shopper names it to the booking site; the application reads nothing of it. */
export type HotelProperty = Record<string, unknown>;
