import type { PublicController } from '#kormex/controller/Controller';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { HotelList, Start } from '../records';

/** The data that the application passes to the hotel shopper for each of the shopper's pages. */
export interface Host {
  moduleCtrl: PublicController;
  /** The URL of the folder with the hotel shopper's files. */
  staticFolder: string;
}

export type SortOrder = 'price' | 'stars';

/** The state of the hotel shopper, which is preserved when the page changes. */
export interface State extends Required<Start> {
  /**
   * The day on which the hotel shopper proposed the dates of the stay. Missing if the dates come from the trip plan,
   * the mail client or the traveller.
   */
  proposalDay?: string;
  /** The results of the last search. */
  list?: HotelList;
  /**
   * The order of the list. If `isInPolicyOnly` is set, the list shows only hotels with a room within the travel policy.
   */
  order?: SortOrder;
  isInPolicyOnly?: boolean;
  /** The index of the opened hotel in the list. */
  hotel?: number;
  /** The room whose conditions are shown. */
  terms?: Pick<HotelTermsRequest, 'PROPERTY_CODE' | 'GDS_ROOM_TYPE'>;
}
