/*
 * Prepares the segments of a journey for display. `createSegmentLine` turns one segment into the
 * data of an itinerary line, and `formatLayover` words the stop between two segments. Both use the
 * product type in `data`, which applies to the whole journey.
 */
import { formatLayover } from '#kormex/js/fares/layover';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatPlace, getDaysDiff, getItineraryLineTemplate } from '#kormex/js/shared/itineraryLine';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';

/**
 * Shows the itinerary of an outbound or return journey. Embedded in the cards `BoundPopupCard` and `FareDetailsCard`.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.PopupSummaryCardScript',
  $fields: {} as { data: Pick<Recommendation, 'segments' | 'productType'> },
  $prototype: {
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_Summary'));
    },

    getLineTemplate: getItineraryLineTemplate,

    createSegmentLine(segment: Segment): SegmentLineData {
      const { origin, destination, departureHour, arrivalHour, operatedCompany } = segment;
      const { productType } = this.data;
      // Any product type except "RAIL", even a missing one, counts as air. For rail, the line gets
      // empty location codes and no operating company.
      const isAir = productType !== 'RAIL';
      return {
        departureTime: departureHour,
        arrivalTime: arrivalHour,
        departureLocation: formatPlace(origin),
        arrivalLocation: formatPlace(destination),
        departureLocationCode: isAir ? origin.locationCode : '',
        arrivalLocationCode: isAir ? destination.locationCode : '',
        daysDiff: getDaysDiff(segment.departureDateTime, segment.arrivalDateTime),
        isImageRequired: true,
        imageType: 'custom',
        detailsRequired: true,
        type: productType,
        company: segment.company,
        tripNumber: segment.tripNumber,
        preferredVendor: segment.preferredVendor,
        baggageAllowance: segment.baggageAllowance,
        operatedCompany: isAir ? operatedCompany?.name : null,
      };
    },

    // Shortens the gap after the first sentence, so "A.  B" becomes "A. B". Only the first such
    // gap changes, and a text without one stays as it is.
    formatLayover(arrivingSegment: Segment, leavingSegment: Segment): string {
      // The bare name refers to the imported function, not to this method, which is only reachable
      // through `this`. So the call doesn't recurse.
      const text = formatLayover(arrivingSegment, leavingSegment, this.data.productType, this.moduleRes.res);
      // A single space separates the two sentences on this card.
      return text.replace('.  ', '. ');
    },
  },
});
