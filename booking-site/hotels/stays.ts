import { type Hotel, markets, type Room } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import type { Buyer } from '../offers/Buyer';
import { findCurrency, findPlace } from '../records/location';
import { convert, round } from '../records/price';
import { hotels } from './hotels';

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

/** What nights in a room cost in the currency of the country, with the city tax. */
export const addNights = ({ near }: Hotel, { rate }: Room, nights: number): number =>
  (rate + (markets[findPlace(near).country].cityTax ?? 0)) * nights;

/** What a stay costs in a currency. */
export function findStayPrice(
  { hotel, room, ...dates }: StayDates & Pick<PlannedStay, 'hotel' | 'room'>,
  currency: CurrencyCode,
): number {
  const { near, rooms } = hotels[hotel];
  return round(convert(addNights(hotels[hotel], rooms[room], countNights(dates)), findCurrency(near), currency));
}

export const isRoomInPolicy = ({ near }: Hotel, { rate }: Room, { policy }: Buyer): boolean =>
  convert(rate, findCurrency(near), policy.currency) <= policy.night;
