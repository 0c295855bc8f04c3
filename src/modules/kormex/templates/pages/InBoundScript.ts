import { addDays, type Day } from '#kormex/js/dates/days';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { BoundNumber } from '#kormex/records/search/Journey';
import type { Recommendation } from '#kormex/records/search/Recommendation';

/** Lists the return flights and trains that can be combined with the selected outbound flight or train. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.InBoundScript',
  $prototype: {
    boundNumber: 1 as BoundNumber,
    trackingName: 'MOB_Singleview_Inbound',

    getBounds(): BoundList | null | undefined {
      return this.moduleCtrl.getInbounds();
    },
    /** Returns the selected day of the return. If none is selected, returns the day after the departure. */
    getBoundDate(): Day | null | undefined {
      const departure = this.moduleCtrl.getDepartureDate();
      return this.moduleCtrl.getArrivalDate() ?? (departure && addDays(departure, 1));
    },
    /**
     * Returns the selected outbound flight or train. `getSelectedFlight` returns the latest selection. If that is a
     * return flight or train, the outbound is read from `fareDetails` instead.
     */
    getSelectedOutbound(): Recommendation | undefined {
      const flight = this.moduleCtrl.getSelectedFlight();
      return (flight?.boundNumber === 1 ? this.moduleCtrl.fareDetails?.outBoundData : flight)?.recommendation;
    },
  },
});
