import type { HotelStay } from '#kormex/records/HotelStay';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

/** The site may tell the name in one place or in the other. */
export const nameHotel = ({ hotel, hotelInformation }: Pick<HotelStay, 'hotel' | 'hotelInformation'>): string =>
  hotel?.hotelName || hotelInformation?.name || '';

/** In a trip plan a hotel without a name is known by its chain. */
export const namePlannedHotel = ({ HOTEL, COMPANY }: SummaryHotel): string => HOTEL?.NAME || COMPANY?.NAME || '';
