import type { HotelProperty, HotelResult } from '#kormex/records/tripPlan/HotelResult';
import type { HotelSearchParams } from '#kormex/records/tripPlan/HotelSearchParams';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

/** Operations, and events with what they carry. */
const features = [
  'getProjectVersion',
  'getLanguage',
  'getSiteCode',
  'getBaseURL',
  'getCurrentSkinProperties',
  'getHotelSearchParams',
  'hotelShopper.initialization.success',
  'hotelShopper.initialization.error',
  'hotelShopper.error.display-errorsList',
  'hotelShopper.warning.display-warningsList',
  'hotelShopper.error.hide',
  'hotelShopper.warning.hide',
  'close.message',
  'hotelShopper.loading-messagesList',
  'hotelShopper.loaded',
  'hotelShopper.result-input',
  'navigation.updateTitle-messagesList',
  'navigation.updateTitle-messagesList-headerElements',
];

/** What the hotel shopper of the booking site may ask for. */
export const hotels = members<Controller>()({
  hasFeature(name: string): boolean {
    return features.includes(name);
  },
  getHotelSearchParams: notThereYet<[], HotelSearchParams>('getHotelSearchParams'),
  __hotelSummary: notThereYet<[result: HotelResult]>('__hotelSummary'),
  fetchHotelDetails: notThereYet<[property: HotelProperty | string]>('fetchHotelDetails'),
});
