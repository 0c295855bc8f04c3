import type { PublicController } from '#kormex/controller/Controller';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { HotelList, Start } from '../records';

/** What the application hands over at each of its pages that show the shopper. */
export interface Host {
  moduleCtrl: PublicController;
  /** Address of the shopper's own files. */
  staticFolder: string;
}

export type Order = 'price' | 'stars';

/** What stays from page to page. */
export interface State extends Required<Start> {
  /** When the days were proposed; none where they fit a trip, or once the traveller has chosen one. */
  proposalDay?: string;
  /** What the last search has found. */
  list?: HotelList;
  /** How the list is shown. */
  order?: Order;
  isRightOnly?: boolean;
  /** Place of the opened hotel in the list. */
  hotel?: number;
  /** The room whose conditions are read. */
  terms?: Pick<HotelTermsRequest, 'PROPERTY_CODE' | 'GDS_ROOM_TYPE'>;
}
