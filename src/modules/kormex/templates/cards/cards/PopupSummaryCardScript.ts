import { describeLayover } from '#kormex/js/fares/layover';
import { describeUse } from '#kormex/js/shared/describeUse';
import { findDaysDiff, findLine, writePlace } from '#kormex/js/shared/itineraryLine';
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
      this.moduleCtrl.tracePageView(describeUse('MOB_Summary'));
    },

    findLine,

    describeLine(segment: Segment): SegmentLineData {
      const { origin, destination, departureHour, arrivalHour, operatedCompany } = segment;
      const { productType } = this.data;
      const isAir = productType !== 'RAIL';
      return {
        departureTime: departureHour,
        arrivalTime: arrivalHour,
        departureLocation: writePlace(origin),
        arrivalLocation: writePlace(destination),
        departureLocationCode: isAir ? origin.locationCode : '',
        arrivalLocationCode: isAir ? destination.locationCode : '',
        daysDiff: findDaysDiff(segment.departureDateTime, segment.arrivalDateTime),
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

    describeConnection(arriving: Segment, leaving: Segment): string {
      return describeLayover(arriving, leaving, this.data.productType, this.moduleRes.res);
    },
  },
});
