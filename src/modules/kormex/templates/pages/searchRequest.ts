/*
 * Turns a tap on the search button into a hotel panel, a hotel submit event or a search with the
 * form's input. The methods are mixed into the search form, whose other members supply the trip
 * input and the default time window. Places, cabins and the direct-trip option are read from the
 * controller.
 */
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { RequestedPlace, SearchInput, TransportType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { defineMembers } from '#vanto/global/defineMembers';

interface Form extends modules.kormex.templates.pages.SearchScript {}

/** Checks the search form and starts the search when the traveller taps the search button. */
export const searchRequest = defineMembers<Form>()({
  onSearchFormSubmit(event: TapEvent): void {
    stop(event);
    const { moduleCtrl } = this;
    const searchType = moduleCtrl.getSearchType();
    // Any value other than 'yes' counts as not loaded, and the tap then opens the panel without
    // searching.
    if (searchType === 'HOTEL' && kormex.appCtrl.hotelShopperLoaded !== 'yes') {
      this.showHotelSearchPanel();
    } else if (searchType === 'HOTEL') {
      moduleCtrl.closeSiteTripBeforeSearch(() => moduleCtrl.raiseEvent({ name: 'kormex.search.hotel.submit' }));
    } else if (jQuery('#sharedSearchPanel').check([])) {
      // HOTEL is ruled out by the branches above, so only transport types get here, and a missing
      // type becomes AIR.
      moduleCtrl.initSearch(this._createSearchInput(searchType ?? 'AIR'));
    } else {
      this.refreshScrollAreaLater();
    }
  },

  _createSearchInput(searchType: TransportType): SearchInput {
    const { moduleCtrl } = this;
    // A new search drops the page ticket, whereas a rebooking keeps it.
    if (!moduleCtrl.getIsRebooking()) moduleCtrl.setPageTicket(null);
    const [airCabin, railCabin] = [moduleCtrl.getAIRCabinClass(), moduleCtrl.getRAILCabinClass()];
    // The time window falls back from the field to the site's default and then to '0'. A '0' in
    // the field is a non-empty string, so it is kept. Spreading an empty cabin adds no key, so
    // unset cabins are left out.
    return {
      ...this._createTripInput(),
      departure: this.locationObj(moduleCtrl.getDepartureLocation() as SearchPlace),
      arrival: this.locationObj(moduleCtrl.getArrivalLocation() as SearchPlace),
      timeWindow: getFieldValue('timeWindow') || this._getDefaultTimeWindow() || '0',
      searchType,
      ...(airCabin && { airCabin }),
      ...(railCabin && { railCabin }),
      isDirectTrips: moduleCtrl.getIsDirectTrips() === true,
    };
  },

  /** Returns the fields of a place that are sent to the booking site. */
  locationObj({ cityName, exactMatch, iata, locationCode, type, userInput }: SearchPlace): RequestedPlace {
    // Picks six fields, so anything else stored in the place stays out of the request.
    return { cityName, exactMatch, iata, locationCode, type, userInput };
  },
});
