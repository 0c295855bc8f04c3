import type { Hotel, Room } from '../data/hotels';
import { type CurrencyCode, countries } from '../data/places';
import type { Buyer } from '../offers/Buyer';
import { findPlace } from '../records/location';
import { convert } from '../records/price';
import { hotels } from './hotels';

const day = 86_400_000;

/** The days of a stay: "2027-03-09". */
export interface StayDates {
  checkIn: string;
  checkOut: string;
}

/** A hotel of a trip plan. */
export interface PlannedStay extends StayDates {
  /** Names it within the plan. */
  itemId: number;
  /** Its code. */
  hotel: string;
  /** Which of its rooms. */
  room: number;
  /** Only of a stay that is booked already. */
  confirmationNumber?: string;
}

export const countNights = ({ checkIn, checkOut }: StayDates): number =>
  (Date.parse(checkOut) - Date.parse(checkIn)) / day;

export const findCurrency = ({ near }: Hotel): CurrencyCode => countries[findPlace(near).country].currency;

/** Price of a stay in a currency. */
export function priceStay(stay: PlannedStay, currency: CurrencyCode): number {
  const hotel = hotels[stay.hotel];
  return convert(hotel.rooms[stay.room].rate * countNights(stay), findCurrency(hotel), currency);
}

export const isRoomInPolicy = (hotel: Hotel, { rate }: Room, { policy }: Buyer): boolean =>
  convert(rate, findCurrency(hotel), policy.currency) <= policy.night;
