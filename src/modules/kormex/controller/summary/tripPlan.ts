import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

type BagChoice = [request: object];

/** Changes the trip plan, and adds baggage to it. */
export const tripPlan = members<Controller>()({
  deleteElement: notThereYet<[request: { type: string; pageTicket?: string; itemId: number }]>('deleteElement'),
  deleteTripPlan: notThereYet<[isForced?: boolean, loadsSearch?: boolean]>('deleteTripPlan'),
  cacheData: notThereYet<[]>('cacheData'),
  initTripSummary: notThereYet<[]>('initTripSummary'),
  fireListing: notThereYet<[staysOnPage?: boolean]>('fireListing'),
  servicesAvailibility: notThereYet<[request: { ServiceList: object[] }]>('servicesAvailibility'),
  onAdditionalBaggage: notThereYet<[input: { type: string }]>('onAdditionalBaggage'),
  priceBasketSubmit: notThereYet<BagChoice>('priceBasketSubmit'),
  addTripPlan: notThereYet<BagChoice>('addTripPlan'),
  deleteBaggageForSegment: notThereYet<BagChoice>('deleteBaggageForSegment'),
  deleteBaggageElement: notThereYet<[]>('deleteBaggageElement'),
});
