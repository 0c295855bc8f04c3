import { findLine } from '#kormex/js/shared/itineraryLine';
import type { TemplatePath } from '#types/definitions';
import type { SegmentLineData } from '../common/SegmentLineData';
import type { RideCardData, SegmentCardData } from './SegmentCardData';

/** Something booked for a trip. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseSegmentCardScript',
  $fields: {} as { data: SegmentCardData },
  $prototype: {
    /** What has changed of a flight. */
    describeChanges(): string | undefined {
      return 'status' in this.data ? this.data.status?.message?.label : undefined;
    },

    describeLine(ride: RideCardData): SegmentLineData {
      return {
        detailsRequired: ride.type !== 'EXTERNAL_PROVIDER',
        ...ride,
        imageType: 'custom',
        tripNumber: ride.flightNumber,
      };
    },
    /** A mail client's own form leaves out what has changed, and who flies where no flight number is asked for. */
    findLine({ status, detailsRequired }: SegmentLineData): TemplatePath {
      return status?.changes || !detailsRequired ? 'modules.core.ui.common.LocationTimeStopOver' : findLine();
    },
  },
});
