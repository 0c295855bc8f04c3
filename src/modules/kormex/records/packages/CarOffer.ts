import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { PackageAddress } from './PackageAddress';
import type { PackageOffer } from './PackageRecommendation';

export interface CarAttribute {
  id?: 'AIR_CONDITIONING' | 'CLASS' | 'TRANSMISSION' | 'TYPE';
  code: string;
  label: string;
  /** What is shown. */
  name: string;
}

export interface RentalTerms {
  pickupAddress: string;
  dropOffAddress: string;
  /** The opening hours, as dates on 1 January 1970. */
  pickupHourMin: string;
  pickupHourMax: string;
  dropOffHourMin: string;
  dropOffHourMax: string;
  infos?: { type: string; name: string; description: string }[] | null;
}

export interface CarTerms {
  /** Null until they are loaded. */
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
  /** Set by the car's page while its terms are open. */
  expandedCarTerms?: boolean;
}
