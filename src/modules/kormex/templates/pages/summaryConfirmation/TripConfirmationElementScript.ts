import { formatLayover } from '#kormex/js/fares/layover';
import { listPlanBounds } from '#kormex/js/trips/planBounds';
import type { RetrieveCardData } from '#modules/core/ui/card/RetrieveCardData';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { BookedRide } from './bookedRides';
import { createSegmentLine } from './segmentLine';

export interface ConfirmedElementData extends RetrieveCardData {
  rides: BookedRide[];
  /** The names of the bags that were booked for these flights. */
  bags: string[];
}

/** Shows the flights or trains of a journey that has just been booked. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.TripConfirmationElementScript',
  $fields: {} as { data: ConfirmedElementData },
  $prototype: {
    createSegmentLine(ride: BookedRide): SegmentLineData {
      kormex.segmentNumber = this._getFlightPositionInPlan(ride);
      const line = createSegmentLine(ride, this.moduleCtrl);
      const shouldShowFareFamilies = this.moduleCtrl.getSiteParameters()?.SITE_PNR_PRIC_FULL_TPCBRQ !== false;
      return shouldShowFareFamilies ? line : { ...line, fareFamilyInfo: null };
    },
    /**
     * Returns the position of a booked flight in the trip plan, starting at 1, or 0 if the plan doesn't contain the
     * flight. The site assigns fare families to these positions.
     */
    _getFlightPositionInPlan({ company, tripNumber }: BookedRide): number {
      const rides = listPlanBounds(this.moduleCtrl.getSummaryData()).flatMap(({ segments }) => segments);
      const flights = rides.filter(({ type }) => type !== 'RAIL');
      return (
        1 + flights.findIndex((flight) => flight.company.code === company.code && flight.tripNumber === tripNumber)
      );
    },
    formatLayover(previous: BookedRide, next: BookedRide): string {
      return formatLayover(previous, next, next.type, this.moduleRes.res);
    },
  },
});
