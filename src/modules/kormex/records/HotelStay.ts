import type { Amount } from './Amount';
import type { LocationBean } from './LocationBean';
import type { Currency } from './Price';
import type { TripElement } from './TripElement';

interface Rate {
  price: Amount;
  currency: Currency;
  formattedPriceWithCurrency: string;
}

export interface HotelStay extends TripElement {
  type: 'HOTEL';
  hotel: { hotelName: string; hotelCode: string; chainCode: string | null };
  hotelInformation: {
    name: string;
    hotelCode: string;
    address: { firstLine: string; zipCode: string; city: string; country: string | null; companyName: string | null };
    location: LocationBean;
    phoneNumber: string;
    faxNumber: string | null;
  };
  room: { roomTypeName: string };
  /** Price of the stay, then the same in a second currency. */
  totalRateList: Rate[];
  /** Prices of a night. */
  rateList: { listPrices: Rate[] }[];
  numOfNights: number;
  cancellationPolicy: string;
  travellerId: number;
}
