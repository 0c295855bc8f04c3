import type { LocationBean } from './LocationBean';
import type { Price } from './Price';
import type { ServerDate } from './ServerDate';

/** What all elements of a trip have in common. */
export interface TripElement {
  /** The confirmation page turns two of them into lower case. */
  type: 'AIR' | 'WEB_FARE' | 'RAIL' | 'HOTEL' | 'CAR' | 'MISC' | 'air' | 'rail' | null;
  /** Number of the element within its kind, from 1. */
  itemId: number;
  /** Check-in of a hotel, pick-up of a car. */
  departureDate: ServerDate;
  arrivalDate: ServerDate;
  departureLocation: LocationBean;
  arrivalLocation: LocationBean | null;
  confirmationNumber: string | null;
  /** For display. */
  statusName?: string | null;
  totalPrice?: Price | null;
  coachNumber?: string | null;
  seatNumber?: string | null;
  /** Seats on trains; `legId` is the `id` of their leg. */
  coachSeatList?: { legId: string; trainCoachNumber: string; trainSeatNumber: string }[];
}
