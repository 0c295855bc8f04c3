import type { CarTerms } from '../packages/CarOffer';
import type { HotelConditions } from '../packages/HotelOffer';
import type { PackageSearchResponse } from '../packages/PackageAvailability';
import type { PackageBookAnswer } from '../packages/PackageBookAnswer';
import type { PackageBookRequest } from '../packages/PackageBookRequest';
import type { PackageSearchRequest } from '../packages/PackageSearchRequest';
import type { ServerAction } from './ServerAction';

interface OfferDetailsRequest {
  /** The `index` of the offer. */
  elementIndex: number;
  pageTicket: string;
}

interface RoomDetailsRequest extends OfferDetailsRequest {
  /** The `subIndex` of the hotel offer, which identifies the room. */
  subElementIndex: number;
}

/** The server actions for packages, which combine flights, hotels and cars. */
export interface PackageActions {
  'searchPackageShopper@packageshopper': ServerAction<PackageSearchRequest, PackageSearchResponse>;
  'getCarTerms@packageshopper': ServerAction<OfferDetailsRequest, CarTerms>;
  'getHotelPurchaseConditions@packageshopper': ServerAction<RoomDetailsRequest, HotelConditions>;
  'bookPackageShopper@packageshopper': ServerAction<PackageBookRequest, PackageBookAnswer>;
}
