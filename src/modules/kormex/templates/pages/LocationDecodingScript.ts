import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { LocationBean } from '#kormex/records/LocationBean';
import { describePlace, type PlaceRow } from '../lib/PlaceRow';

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
      this.moduleCtrl.tracePageView(describeUse('MOB_LocationDecoding'));
    },

    describePlaces(): PlaceRow<LocationBean>[] {
      const type = this.moduleCtrl.getSearchType();
      const icon = type === 'MIXED' ? null : type;
      return (this.data.locationList ?? []).map((place) => {
        const { cityName, locationName, locationCode } = place;
        return { place, icon, name: cityName, detail: describePlace(place, locationName, locationCode) };
      });
    },

    onItemSelected(event: TapEvent, location: LocationBean): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'locationCode.selected', location });
    },
  },
});
