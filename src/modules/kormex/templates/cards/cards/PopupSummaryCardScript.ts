import { describeLayover } from '#kormex/js/fares/layover';
import { describeUse } from '#kormex/js/shared/describeUse';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { TemplatePath } from '#types/definitions';

const describePlace = ({ cityName, locationName }: LocationBean): string =>
  `${toProperCase(cityName)}, ${toProperCase(locationName)}`;

/** The itinerary of a bound in the fare cards. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.PopupSummaryCardScript',
  $fields: {} as { data: Pick<Recommendation, 'segments' | 'productType'> },
  $prototype: {
    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse('MOB_Summary'));
    },

    /** A mail client has its own form of the line. */
    findLine(): TemplatePath {
      return kormex.appCtrl.getIsOutlookContext()
        ? 'modules.core.ui.common.LocationTimeStopOverOutlook'
        : 'modules.core.ui.common.LocationTimeStopOver';
    },

    describeLine(segment: Segment): SegmentLineData {
      const { origin, destination, departureHour, arrivalHour, operatedCompany } = segment;
      const { productType } = this.data;
      const isAir = productType !== 'RAIL';
      return {
        departureTime: departureHour,
        arrivalTime: arrivalHour,
        departureLocation: describePlace(origin),
        arrivalLocation: describePlace(destination),
        departureLocationCode: isAir ? origin.locationCode : '',
        arrivalLocationCode: isAir ? destination.locationCode : '',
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
