import { type Day, dayLength } from '#kormex/js/shared/days';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { BoundNumber } from '#kormex/records/search/Journey';
import type { Recommendation } from '#kormex/records/search/Recommendation';

/** The returns that go with the chosen outbound. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.InBoundScript',
  $prototype: {
    boundNumber: 1 as BoundNumber,
    usage: 'MOB_Singleview_Inbound',

    findBounds(): BoundList | null | undefined {
      return this.moduleCtrl.getInbounds();
    },
    /** Without a date of its own the return is on the day after the departure. */
    findDate(): Day | null | undefined {
      const departure = this.moduleCtrl.getDepartureDate();
      return this.moduleCtrl.getArrivalDate() ?? (departure && departure + dayLength);
    },
    /** After a tap on a return the selected flight is that return. */
    findOutbound(): Recommendation | undefined {
      const flight = this.moduleCtrl.getSelectedFlight();
      return (flight?.boundNumber === 1 ? this.moduleCtrl.fareDetails?.outBoundData : flight)?.recommendation;
    },
  },
});
