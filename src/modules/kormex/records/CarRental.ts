import type { Amount } from './Amount';
import type { Currency } from './Price';
import type { TripElement } from './TripElement';

interface RentalOffice {
  /** The street and a comma, followed by the city, postal code and country code. */
  address: string | null;
  companyCode: string;
  /**
   * The address in the format for the map service, set by the application. `mfAddress` is the address without the city.
   */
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
    /** The number of doors, which can be a range such as "2-3". */
    doorsNumber: string;
    /** "R" if the car has air conditioning. */
    airConditioningCode: string;
  };
  priceList: { totalPrice: Amount | null; currency: Currency }[];
  travellerId: number;
}
