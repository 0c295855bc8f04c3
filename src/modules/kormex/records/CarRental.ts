import type { Amount } from './Amount';
import type { Currency } from './Price';
import type { TripElement } from './TripElement';

interface RentalOffice {
  /** Street, comma, then city, postal code and country code. */
  address: string | null;
  companyCode: string;
  /** Set on the device, for the map. */
  fAddress?: string;
  mfAddress?: string;
}

export interface CarRental extends TripElement {
  type: 'CAR';
  companyCode: string;
  companyName: string;
  pickupCarCompanyBean: RentalOffice;
  dropoffCarCompanyBean: RentalOffice;
  car: {
    make: string;
    className: string;
    transmissionName: string;
    /** "2-3". */
    doorsNumber: string;
    /** "R" with air conditioning. */
    airConditioningCode: string;
  };
  priceList: { totalPrice: Amount | null; currency: Currency }[];
  travellerId: number;
}
