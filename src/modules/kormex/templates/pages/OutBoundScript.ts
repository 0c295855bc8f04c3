import type { Day } from '#kormex/js/dates/days';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { getSearchedPlaces } from '#kormex/js/fares/searchedPlaces';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { BoundNumber } from '#kormex/records/search/Journey';

/** Lists the outbound flights and trains that a search has found. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.OutBoundScript',
  $prototype: {
    boundNumber: 0 as BoundNumber,
    trackingName: 'MOB_Singleview_Outbound',
    readLocalTime,

    $dataReady(): void {
      this.moduleCtrl.setFilterTplParams({ on: '', bound: this.boundNumber });
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord(this.trackingName));
    },

    /** Returns null because the table of offers has its own scroll area. */
    getScrollAreaId(): null {
      return null;
    },

    getBounds(): BoundList | null | undefined {
      return this.moduleCtrl.getOutbounds();
    },
    getBoundDate(): Day | null | undefined {
      return this.moduleCtrl.getDepartureDate();
    },
    /** Formats the route of the outbound or the return, such as "Nice (NCE) - London (LHR)". */
    formatRoute(): string {
      const places = getSearchedPlaces(this.moduleCtrl);
      if (this.boundNumber === 1) places.reverse();
      const isRail = this.moduleCtrl.getSearchType() === 'RAIL';
      const placeNames = places.map((place) => {
        const city = toProperCase(place?.cityName);
        return isRail || !place?.locationCode ? city : `${city} (${place.locationCode})`;
      });
      return placeNames.join(' - ');
    },
  },
});
