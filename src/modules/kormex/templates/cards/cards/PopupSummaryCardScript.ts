import { describeUse } from '#kormex/js/shared/describeUse';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { writeDuration } from '#kormex/js/shared/writeDuration';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { TemplatePath } from '#types/definitions';

const minute = 60_000;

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

    /** The time between two flights, and where the traveller has to go for the second one. */
    describeConnection({ destination, arrivalDateTime }: Segment, { origin, departureDateTime }: Segment): string {
      const { summary, searchByClassic } = this.moduleRes.res;
      const text = `${summary.label.layover} ${writeDuration((departureDateTime - arrivalDateTime) / minute)}`;
      if (destination.locationCode === origin.locationCode) return text;
      const { Airport, Station, ChangeFrom, To } = searchByClassic.label;
      const places = `${toProperCase(destination.locationName)} ${To} ${toProperCase(origin.locationName)}`;
      return `${text}. ${this.data.productType === 'RAIL' ? Station : Airport} ${ChangeFrom} ${places}`;
    },
  },
});
