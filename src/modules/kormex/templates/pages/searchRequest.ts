import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { RequestedPlace, SearchInput, TransportType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { members } from '#vanto/global/members';
import { setHour } from './searchPresets';

interface Form extends modules.kormex.templates.pages.SearchScript {}

/** What the search form hands over when its button is tapped. */
export const searchRequest = members<Form>()({
  onSearchFormSubmit(event: TapEvent): void {
    stop(event);
    const { moduleCtrl } = this;
    const searchType = moduleCtrl.getSearchType();
    if (searchType === 'HOTEL') {
      moduleCtrl.raiseEvent({ name: 'kormex.search.hotel.submit' });
    } else if (jQuery('#sharedSearchPanel').check([])) {
      moduleCtrl.initSearch(this._describeSearch(searchType ?? 'AIR'));
    } else {
      this.measureSoon();
    }
  },

  _describeSearch(searchType: TransportType): SearchInput {
    const { moduleCtrl, siteParams } = this;
    const { departureDate, departureHour, returnDate, returnHour } = this.findDates();
    const tripType = moduleCtrl.getTripType();
    const outbound = setHour(departureDate, departureHour);
    const inbound = returnDate && setHour(returnDate, returnHour ?? '');
    moduleCtrl.setDepartureDate(outbound);
    if (inbound) moduleCtrl.setArrivalDate(inbound);
    if (!moduleCtrl.getIsRebooking()) moduleCtrl.setPageTicket(null);
    const pageTicket = moduleCtrl.getPageTicket();
    const [airCabin, railCabin] = [moduleCtrl.getAIRCabinClass(), moduleCtrl.getRAILCabinClass()];
    const tripReason = this.hasTripReasons() ? this.findTripReason() : siteParams.tripReasons?.[0]?.code;
    return {
      tripType,
      departure: this.locationObj(moduleCtrl.getDepartureLocation() as SearchPlace),
      arrival: this.locationObj(moduleCtrl.getArrivalLocation() as SearchPlace),
      departureDate: outbound,
      arrivalDate: inbound ?? null,
      timeWindow: moduleCtrl.getTimeWindow() || (siteParams.SITE_TIME_WINDOW_DEFAULT?.slice(1) ?? ''),
      ...(pageTicket && { pageTicket }),
      searchType,
      ...(tripReason && { tripReason }),
      ...(airCabin && { airCabin }),
      ...(railCabin && { railCabin }),
      isDirectTrips: moduleCtrl.getIsDirectTrips() === true,
    };
  },

  /** What is sent of a place. */
  locationObj({ cityName, exactMatch, iata, locationCode, type, userInput }: SearchPlace): RequestedPlace {
    return { cityName, exactMatch, iata, locationCode, type, userInput };
  },
});
