import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { PackageAddress } from './PackageAddress';
import type { PackagePrice } from './PackagePrice';
import type { PackageOffer } from './PackageRecommendation';

export interface HotelConditionSection {
  name: string | null;
  description: string | null;
  elements?: HotelConditionSection[] | null;
}

export interface HotelConditions {
  /** Null until they are loaded. */
  conditions: { sections?: HotelConditionSection[] | null } | null;
  messages?: ServerMessage[] | null;
}

export interface PackageRoom {
  index: number;
  bookingCode: string;
  occupancy: string;
  breakfastIncluded: boolean;
  type: CodeAndName;
  price: PackagePrice | null;
}

export interface HotelOffer extends PackageOffer {
  type: 'HOTEL';
  subIndex: number;
  hotel: CodeAndName;
  /** The chain. */
  company: CodeAndName;
  /** The code of the chain, then that of the hotel. */
  gdsCode: string;
  stars: number;
  description: string | null;
  facilities?: CodeAndName[] | null;
  imagesURLs: { url: string | null; width: number; height: number }[];
  location: PackageAddress;
  /** Named "Voice" or "Fax". */
  phoneNumbers: (CodeAndName & { value: string })[];
  room: PackageRoom;
  conditionsResult?: HotelConditions | null;
  /** Set by the hotel's page while its address is open. */
  expandedAddress?: boolean;
  /** Set by the result page once the conditions have arrived, not while they load. */
  hotelConditionsOnGoing?: boolean;
}
