import { stop, type TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { LocationBean } from '#kormex/records/LocationBean';
import { formatPlaceDetail, type PlaceRow } from '../lib/PlaceRow';

/** Asks the traveller to choose between several places that match the search. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LocationDecodingScript',
  $fields: {} as {
    data: {
      /** The id of the page's element. */
      pageID: string;
      locationList?: LocationBean[] | null;
      /** The name of the city that the traveller has searched for. */
      cityName?: string;
      message: string;
    };
  },
  $prototype: {
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_LocationDecoding'));
    },

    createPlaceRows(): PlaceRow<LocationBean>[] {
      const type = this.moduleCtrl.getSearchType();
      const icon = type === 'MIXED' ? null : type;
      return (this.data.locationList ?? []).map((place) => {
        const { cityName, locationName, locationCode } = place;
        return { place, icon, name: cityName, detail: formatPlaceDetail(place, locationName, locationCode) };
      });
    },

    onItemSelected(event: TapEvent, location: LocationBean): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'locationCode.selected', location });
    },
  },
});
