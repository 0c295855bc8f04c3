import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { PackageAddress } from './PackageAddress';
import type { PackageOffer } from './PackageRecommendation';

export interface CarAttribute {
  id?: 'AIR_CONDITIONING' | 'CLASS' | 'TRANSMISSION' | 'TYPE';
  code: string;
  label: string;
  /** The text to show, such as "Automatic transmission". */
  name: string;
}

export interface RentalTerms {
  pickupAddress: string;
  dropOffAddress: string;
  /** The opening hours of the rental offices. Each time of day is sent as a date on 1 January 1970. */
  pickupHourMin: string;
  pickupHourMax: string;
  dropOffHourMin: string;
  dropOffHourMax: string;
  infos?: { type: string; name: string; description: string }[] | null;
}

export interface CarTerms {
  /** Null if the terms aren't loaded yet, or if the booking site has none. */
  terms: RentalTerms | null;
  messages?: ServerMessage[] | null;
}

export interface CarOffer extends PackageOffer {
  type: 'CAR';
  subIndex: null;
  company: CodeAndName;
  carModel: string | null;
  carAttributes?: CarAttribute[] | null;
  imageUrl: string | null;
  pickupAddress: PackageAddress;
  dropOffAddress: PackageAddress;
  pickupDate: string;
  dropOffDate: string;
  nbDays: number;
  termsResult?: CarTerms | null;
  /** Whether the rental terms are expanded on the car's details page, which sets this field. */
  expandedCarTerms?: boolean;
}
