import type { LocationBean } from './LocationBean';
import type { Price } from './Price';
import type { ServerDate } from './ServerDate';

/** The fields that all elements of a trip have in common. */
export interface TripElement {
  /** The kind of element. The confirmation page changes "AIR" and "RAIL" to lower case, so both forms occur. */
  type: 'AIR' | 'WEB_FARE' | 'RAIL' | 'HOTEL' | 'CAR' | 'MISC' | 'air' | 'rail' | null;
  /** The position of the element among those of its kind, starting at 1. */
  itemId: number;
  /** For a hotel, this is the check-in date, and for a car the pick-up date. */
  departureDate: ServerDate;
  arrivalDate: ServerDate;
  departureLocation: LocationBean;
  arrivalLocation: LocationBean | null;
  confirmationNumber: string | null;
  /** The status as a text for the traveller. */
  statusName?: string | null;
  totalPrice?: Price | null;
  coachNumber?: string | null;
  seatNumber?: string | null;
  /** The seats on trains. `legId` is the `id` of the train's `RailLeg`. */
  coachSeatList?: { legId: string; trainCoachNumber: string; trainSeatNumber: string }[];
}
