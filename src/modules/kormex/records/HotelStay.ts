import type { Amount } from './Amount';
import type { LocationBean } from './LocationBean';
import type { Currency } from './Price';
import type { TripElement } from './TripElement';

interface Rate {
  price: Amount | null;
  currency: Currency;
  formattedPriceWithCurrency: string;
}

export interface HotelStay extends TripElement {
  type: 'HOTEL';
  hotel?: { hotelName: string; hotelCode: string; chainCode: string | null } | null;
  hotelInformation?: {
    name: string;
    hotelCode: string;
    address?: Partial<Record<'firstLine' | 'zipCode' | 'city' | 'country' | 'companyName', string | null>> | null;
    location: LocationBean;
    phoneNumber: string;
    faxNumber: string | null;
  } | null;
  room?: { roomTypeName?: string | null } | null;
  /** The price of the stay, followed by the same price in a second currency. */
  totalRateList: Rate[];
  /** The prices per night. A single entry applies to every night. */
  rateList: { listPrices?: Rate[] | null }[];
  numOfNights: number;
  cancellationPolicy: string;
  travellerId: number;
}
