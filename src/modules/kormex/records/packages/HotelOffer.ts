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
  /** Null if the conditions aren't loaded yet, or if the booking site has none. */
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
  /** The hotel chain. */
  company: CodeAndName;
  /** The code of the chain, followed by the code of the hotel. */
  gdsCode: string;
  stars: number;
  description: string | null;
  facilities?: CodeAndName[] | null;
  imagesURLs: { url: string | null; width: number; height: number }[];
  location: PackageAddress;
  /** The phone and fax numbers. Their `name` is "Voice" or "Fax". */
  phoneNumbers: (CodeAndName & { value: string })[];
  room: PackageRoom;
  conditionsResult?: HotelConditions | null;
  /** Whether the address is expanded on the hotel's details page, which sets this field. */
  expandedAddress?: boolean;
  /**
   * Despite its name, this becomes true when the request for the purchase conditions has finished. The change refreshes
   * the part of the page that shows them.
   */
  hotelConditionsOnGoing?: boolean;
}
