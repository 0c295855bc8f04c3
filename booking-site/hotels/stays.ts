import { type Hotel, markets, type Room } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import type { Buyer } from '../offers/Buyer';
import { getLocalCurrency, getPlace } from '../records/location';
import { convertCurrency, roundToCents } from '../records/price';
import { hotels } from './hotels';

const day = 86_400_000;

/** The dates of a stay, such as "2027-03-09". */
export interface StayDates {
  checkIn: string;
  checkOut: string;
}

/**
 * The traveller's last hotel search. When the traveller selects a room, the request identifies the hotel by its index
 * in `hotels`, and the room by its index in the hotel's list of rooms.
 */
export interface HotelSearch extends StayDates {
  /** The codes of the hotels found, in the order of the site's response. */
  hotels: string[];
}

export interface PlannedStay extends StayDates {
  /** Identifies the stay within the plan. */
  itemId: number;
  /** The code of the hotel. */
  hotel: string;
  /** The index of the room in the hotel's list of rooms. */
  room: number;
  /** The price of the stay, in the traveller's currency. */
  amount: number;
  /** Missing unless the stay is already booked. */
  confirmationNumber?: string;
}

export const countNights = ({ checkIn, checkOut }: StayDates): number =>
  (Date.parse(checkOut) - Date.parse(checkIn)) / day;

/**
 * Returns the price of a number of nights in a room, including the city tax, in the currency of the hotel's country.
 */
export const getRoomPrice = ({ nearbyPlace }: Hotel, { rate }: Room, nights: number): number =>
  (rate + (markets[getPlace(nearbyPlace).country].cityTax ?? 0)) * nights;

/** Returns the price of a stay, converted to the given currency. */
export function getStayPrice(
  { hotel, room, ...dates }: StayDates & Pick<PlannedStay, 'hotel' | 'room'>,
  currency: CurrencyCode,
): number {
  const { nearbyPlace, rooms } = hotels[hotel];
  return roundToCents(
    convertCurrency(
      getRoomPrice(hotels[hotel], rooms[room], countNights(dates)),
      getLocalCurrency(nearbyPlace),
      currency,
    ),
  );
}

export const isRoomInPolicy = ({ nearbyPlace }: Hotel, { rate }: Room, { policy }: Buyer): boolean =>
  convertCurrency(rate, getLocalCurrency(nearbyPlace), policy.currency) <= policy.night;
