import type { Hotel, Room } from '../data/hotels';
import { type CurrencyCode, countries } from '../data/places';
import type { Buyer } from '../offers/Buyer';
import { findPlace } from '../records/location';
import { convert } from '../records/price';

const day = 86_400_000;

/** The days of a stay: "2027-03-09". */
export interface StayDates {
  checkIn: string;
  checkOut: string;
}

/** What the traveller was offered last. A choice names the hotel and its room by their places in the lists. */
export interface HotelSearch extends StayDates {
  /** Their codes. */
  hotels: string[];
}

/** A hotel of a trip plan. */
export interface PlannedStay extends StayDates {
  /** Names it within the plan. */
  itemId: number;
  /** Its code. */
  hotel: string;
  /** Which of its rooms. */
  room: number;
  /** Its price, in the traveller's currency. */
  amount: number;
  /** Only of a stay that is booked already. */
  confirmationNumber?: string;
}

export const countNights = ({ checkIn, checkOut }: StayDates): number =>
  (Date.parse(checkOut) - Date.parse(checkIn)) / day;

export const findCurrency = ({ near }: Hotel): CurrencyCode => countries[findPlace(near).country].currency;

export const isRoomInPolicy = (hotel: Hotel, { rate }: Room, { policy }: Buyer): boolean =>
  convert(rate, findCurrency(hotel), policy.currency) <= policy.night;
