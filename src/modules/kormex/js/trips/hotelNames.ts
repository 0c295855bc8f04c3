import type { HotelStay } from '#kormex/records/HotelStay';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

/** Returns the name of a booked hotel, which the booking site may send in `hotel` or in `hotelInformation`. */
export const getHotelName = ({ hotel, hotelInformation }: Pick<HotelStay, 'hotel' | 'hotelInformation'>): string =>
  hotel?.hotelName || hotelInformation?.name || '';

/** Returns the name of a hotel in the trip plan. If the hotel has no name, returns the name of its chain. */
export const getPlannedHotelName = ({ HOTEL, COMPANY }: SummaryHotel): string => HOTEL?.NAME || COMPANY?.NAME || '';
