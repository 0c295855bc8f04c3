import { describeLayover } from '#kormex/js/fares/layover';
import { listPlanBounds } from '#kormex/js/trips/listFlights';
import type { RetrieveCardData } from '#modules/core/ui/card/RetrieveCardData';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { BookedRide } from './bookedRides';
import { describeLine } from './segmentLine';

export interface ConfirmedElementData extends RetrieveCardData {
  rides: BookedRide[];
  /** The names of what was booked with them. */
  bags: string[];
}

/** The flights or trains from an origin to a destination that have just been booked. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.TripConfirmationElementScript',
  $fields: {} as { data: ConfirmedElementData },
  $prototype: {
    describeLine(ride: BookedRide): SegmentLineData {
      kormex.segmentNumber = this._findPlanned(ride);
      const line = describeLine(ride, this.moduleCtrl);
      const hasFamilies = this.moduleCtrl.getSiteParameters()?.SITE_PNR_PRIC_FULL_TPCBRQ !== false;
      return hasFamilies ? line : { ...line, fareFamilyInfo: null };
    },
    /** The fare families go by the flights of the plan, in whichever trip and order these are booked; 0 for none. */
    _findPlanned({ company, tripNumber }: BookedRide): number {
      const rides = listPlanBounds(this.moduleCtrl.getSummaryData()).flatMap(({ segments }) => segments);
      const flights = rides.filter(({ type }) => type !== 'RAIL');
      return (
        1 + flights.findIndex((flight) => flight.company.code === company.code && flight.tripNumber === tripNumber)
      );
    },
    describeLayover(previous: BookedRide, next: BookedRide): string {
      return describeLayover(previous, next, next.type, this.moduleRes.res);
    },
  },
});
