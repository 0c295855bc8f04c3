import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** What the hotel shopper of the booking site may ask for. */
export const hotels = members<Controller>()({
  hasFeature(_name: string): boolean {
    return false;
  },
  getHotelSearchParams: notThereYet<[]>('getHotelSearchParams'),
  __hotelSummary: notThereYet<[result: object]>('__hotelSummary'),
  fetchHotelDetails: notThereYet<[property: object | string]>('fetchHotelDetails'),
});
