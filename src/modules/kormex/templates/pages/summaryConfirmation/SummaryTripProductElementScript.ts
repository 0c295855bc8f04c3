import { describeLayover } from '#kormex/js/fares/layover';
import type { BoundItinerary, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { RetrieveCardData } from '#modules/core/ui/card/RetrieveCardData';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { TemplatePath } from '#types/definitions';
import { describeLine, findLine } from './segmentLine';

export interface ElementCardData extends RetrieveCardData {
  bound: BoundItinerary;
}

/** The way out or back, with its flights or trains. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElementScript',
  $fields: {} as { data: ElementCardData },
  $prototype: {
    findLine(): TemplatePath {
      return findLine();
    },
    describeLine(segment: PlanSegment): SegmentLineData {
      return describeLine(segment, this.moduleCtrl);
    },
    describeLayover({ arrivalDate, destination }: PlanSegment, { departureDate, origin }: PlanSegment): string {
      const arriving = { arrivalDateTime: Date.parse(arrivalDate), destination };
      const leaving = { departureDateTime: Date.parse(departureDate), origin };
      return describeLayover(arriving, leaving, this.data.bound.productType, this.moduleRes.res);
    },
  },
});
