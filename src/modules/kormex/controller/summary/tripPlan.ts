import type { ServicesRequest } from '#kormex/records/tripPlan/AvailableServices';
import type { BaggageChoice } from '#kormex/records/tripPlan/BaggageChoice';
import type { BaggageOfferRequest } from '#kormex/records/tripPlan/BaggageOffer';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { PlaceholderSearch } from '#kormex/records/tripPlan/PlaceholderSearch';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';
import type { SessionData } from '../SessionData';
import type { AnswerTo } from '../server/answers';

const placeholderSearch: PlaceholderSearch = {
  departure: {
    airportName: 'Barajas',
    cityName: 'Madrid',
    countryCode: 'ES',
    countryName: 'Spain',
    exactMatch: true,
    iata: 'MAD',
    locationCode: 'MAD',
    locationName: 'Barajas',
    stateCode: '',
    stateName: '',
    type: 7,
  },
  arrival: {
    airportName: 'Munich International',
    cityName: 'Munich',
    countryCode: 'DE',
    countryName: 'Germany',
    exactMatch: true,
    iata: 'MUC',
    locationCode: 'MUC',
    stateCode: '',
    stateName: '',
    type: 7,
  },
  tripType: 'R',
  departureDate: '2014/10/14 20:53:42',
  arrivalDate: '2014/10/14 20:53:42',
  searchType: 'AIR',
  tripReason: 'BUSINESS',
};

type BagChoice = [request: BaggageChoice];

/** Changes the trip plan, and adds baggage to it. */
export const tripPlan = members<Controller>()({
  deleteElement: notThereYet<[request: ElementDeletion]>('deleteElement'),

  /** Without a search to name, only a plan of hotels is known to the site; with the flag the site is told in any case. */
  deleteTripPlan(isForced = false, loadsSearch = false): void {
    this.clearJustifications();
    this.$raiseEvent('close.message');
    this.setPriceList(null);
    const search = isForced ? null : this.getSearchInput();
    if (!search && !isForced && this.getSearchType() !== 'HOTEL') {
      this.__returnToSearch();
      return;
    }
    const callback = { fn: this.__deleteTripPlanCallback, args: loadsSearch };
    this._submitJsonRequest('ignoreTripPlan', search ?? placeholderSearch, callback);
  },
  /** For the traveller the plan is gone, whatever the site says. */
  __deleteTripPlanCallback(answer: AnswerTo<'ignoreTripPlan'>, loadsSearch: boolean): void {
    this.__handleResponse(answer);
    this.setPageTicket(null);
    this.setIsRebooking(false);
    this.setNoHotelJustifications(null);
    this.setIsNoHotelJustification(false);
    this.bookingCtrl.clearBackupData();
    Object.assign(this.data, {
      additionalBaggageData: null,
      baggageServices: null,
      baggagePrice: null,
      airSummaryData: null,
    } satisfies SessionData);
    if (loadsSearch) this.__returnToSearch();
  },
  __returnToSearch(): void {
    kormex.appCtrl.transitionBackward = true;
    kormex.appCtrl.load('kormex/search');
  },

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
