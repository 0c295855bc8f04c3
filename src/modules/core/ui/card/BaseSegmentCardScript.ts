import { getItineraryLineTemplate } from '#kormex/js/shared/itineraryLine';
import type { TemplatePath } from '#types/definitions';
import type { SegmentLineData } from '../common/SegmentLineData';
import type { RideCardData, SegmentCardData } from './SegmentCardData';

/** The card of a trip element, such as a flight or a hotel. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseSegmentCardScript',
  $fields: {} as { data: SegmentCardData },
  $prototype: {
    /** Returns the message about changes to the flight, such as a delay. Undefined if there is none. */
    getChangeMessage(): string | undefined {
      return 'status' in this.data ? this.data.status?.message?.label : undefined;
    },

    createSegmentLine(ride: RideCardData): SegmentLineData {
      return {
        detailsRequired: ride.type !== 'EXTERNAL_PROVIDER',
        ...ride,
        imageType: 'custom',
        tripNumber: ride.flightNumber,
      };
    },
    /**
     * Returns the template that shows a flight or train. If the flight has changes or `detailsRequired` is false, this
     * is always the ordinary template. The template for mail clients would hide the changes or the operating carrier.
     */
    getSegmentLineTemplate({ status, detailsRequired }: SegmentLineData): TemplatePath {
      return status?.changes || !detailsRequired
        ? 'modules.core.ui.common.LocationTimeStopOver'
        : getItineraryLineTemplate();
    },
  },
});
