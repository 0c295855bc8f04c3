/*
 * Declares card data limited to `config` and `label` of `TripFinishCardData`.
 */
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

export interface HotelTripNameCardFields {
  data: Pick<TripFinishCardData, 'config' | 'label'>;
}
