import { formatLayover } from '#kormex/js/fares/layover';
import type { TapEvent } from '#kormex/js/page/taps';
import { getItineraryLineTemplate } from '#kormex/js/shared/itineraryLine';
import type { BoundItinerary, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { RetrieveCardData } from '#modules/core/ui/card/RetrieveCardData';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import { refreshPurchaseConditions, showPurchaseConditions } from './conditions';
import { createSegmentLine } from './segmentLine';

export interface ElementCardData extends RetrieveCardData {
  bound: BoundItinerary;
  /** Identifies the fare when its conditions are requested. Missing if there are no conditions to show. */
  solutionId?: string;
}

/** Shows one direction of a trip, with its flights or trains. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElementScript',
  $fields: {} as { data: ElementCardData },
  $prototype: {
    getLineTemplate: getItineraryLineTemplate,
    createSegmentLine(segment: PlanSegment): SegmentLineData {
      return createSegmentLine(segment, this.moduleCtrl);
    },
    formatLayover({ arrivalDate, destination }: PlanSegment, { departureDate, origin }: PlanSegment): string {
      const previousRide = { arrivalDateTime: Date.parse(arrivalDate), destination };
      const nextRide = { departureDateTime: Date.parse(departureDate), origin };
      return formatLayover(previousRide, nextRide, this.data.bound.productType, this.moduleRes.res);
    },

    __onConditionClick(_event: TapEvent, solutionId: string): void {
      const { moduleCtrl } = this;
      refreshPurchaseConditions();
      if (moduleCtrl.getSiteParameters()?.SITE_ENABLE_MINI_RULES === true) {
        const request = { pageTicket: moduleCtrl.getPageTicket(), flowContext: 'Standard', solutionId } as const;
        // The layer with the fare rules opens when they have been loaded, whichever module requests them.
        if (kormex.appCtrl.getIsOutlookContext()) moduleCtrl.purchaseConditions.retrieveMiniRules(request);
        else moduleCtrl.retrieveMiniRules(request);
      } else {
        moduleCtrl.setBoundPricingId(solutionId);
        showPurchaseConditions();
      }
    },
  },
});
