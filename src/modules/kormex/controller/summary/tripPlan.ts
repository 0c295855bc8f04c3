import type { ServicesRequest } from '#kormex/records/tripPlan/AvailableServices';
import type { BaggageChoice } from '#kormex/records/tripPlan/BaggageChoice';
import type { BaggageOfferRequest } from '#kormex/records/tripPlan/BaggageOffer';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

type BagChoice = [request: BaggageChoice];

/** Changes the trip plan, and adds baggage to it. */
export const tripPlan = members<Controller>()({
  deleteElement: notThereYet<[request: ElementDeletion]>('deleteElement'),
  deleteTripPlan: notThereYet<[isForced?: boolean, loadsSearch?: boolean]>('deleteTripPlan'),
  cacheData: notThereYet<[]>('cacheData'),
  initTripSummary: notThereYet<[]>('initTripSummary'),
  fireListing: notThereYet<[staysOnPage?: boolean]>('fireListing'),
  servicesAvailibility: notThereYet<[request: ServicesRequest]>('servicesAvailibility'),
  onAdditionalBaggage: notThereYet<[input: BaggageOfferRequest]>('onAdditionalBaggage'),
  priceBasketSubmit: notThereYet<BagChoice>('priceBasketSubmit'),
  addTripPlan: notThereYet<BagChoice>('addTripPlan'),
  deleteBaggageForSegment: notThereYet<BagChoice>('deleteBaggageForSegment'),
  deleteBaggageElement: notThereYet<[]>('deleteBaggageElement'),
});
