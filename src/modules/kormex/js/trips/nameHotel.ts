import type { HotelStay } from '#kormex/records/HotelStay';

/** The site may tell the name in one place or in the other. */
export const nameHotel = ({ hotel, hotelInformation }: Pick<HotelStay, 'hotel' | 'hotelInformation'>): string =>
  hotel?.hotelName || hotelInformation?.name || '';
