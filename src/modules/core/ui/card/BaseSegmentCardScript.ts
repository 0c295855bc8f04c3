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
  },
});
