import { findPlaces } from '#kormex/js/fares/foundPlaces';
import type { Day } from '#kormex/js/shared/days';
import { describeUse } from '#kormex/js/shared/describeUse';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { BoundNumber } from '#kormex/records/search/Journey';

/** The outbounds that a search has found. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.OutBoundScript',
  $prototype: {
    boundNumber: 0 as BoundNumber,
    usage: 'MOB_Singleview_Outbound',
    readLocalTime,

    $dataReady(): void {
      this.moduleCtrl.setFilterTplParams({ on: '', bound: this.boundNumber });
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse(this.usage));
    },

    /** The table has its own. */
    findScrollArea(): null {
      return null;
    },

    findBounds(): BoundList | null | undefined {
      return this.moduleCtrl.getOutbounds();
    },
    findDate(): Day | null | undefined {
      return this.moduleCtrl.getDepartureDate();
    },
    /** From where to where. */
    findRoute(): string {
      const places = findPlaces(this.moduleCtrl);
      if (this.boundNumber === 1) places.reverse();
      const isRail = this.moduleCtrl.getSearchType() === 'RAIL';
      const names = places.map((place) => {
        const city = toProperCase(place?.cityName);
        return isRail || !place?.locationCode ? city : `${city} (${place.locationCode})`;
      });
      return names.join(' - ');
    },
  },
});
