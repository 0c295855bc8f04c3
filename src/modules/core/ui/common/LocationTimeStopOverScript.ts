import type { FareFamilyLink } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { LegStatus } from './LegStatus';
import type { SegmentLineData } from './SegmentLineData';

/** Shows a flight or train from its departure to its arrival. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.LocationTimeStopOverScript',
  $fields: {} as { data: SegmentLineData; siteParameters: SiteParameters },
  $prototype: {
    $dataReady(): void {
      this.siteParameters = this.moduleCtrl.getSiteParameters() ?? {};
    },

    isStatusAvailable(status?: LegStatus | null): boolean {
      return !!status?.changes;
    },

    getFlightChanges(): NonNullable<LegStatus['changes']> {
      return this.data.status?.changes ?? {};
    },

    /**
     * Whether to show details of the fare, such as the baggage allowance. They aren't shown for trains, and the booking
     * site must have turned on baggage information or fare families.
     */
    shouldShowFareDetails(): boolean {
      const { SITE_SHOW_BAGGAGE_INFO, SITE_ACTIVATE_FARE_FAMILY } = this.siteParameters;
      return this.data.type !== 'RAIL' && (SITE_SHOW_BAGGAGE_INFO === true || SITE_ACTIVATE_FARE_FAMILY === true);
    },
    /**
     * Whether to show the fare family. Only two pages show it: the confirmation, and the page of the trip plan if it
     * also shows other details of the fare. The booking site can turn off fare families.
     */
    shouldShowFareFamily(): boolean {
      const page = this.moduleCtrl.getCurrentLayout();
      const isSupportedPage =
        page === 'kormex/tripConfirmation' || (page === 'kormex/summary' && this.shouldShowFareDetails());
      const isActive = this.siteParameters.SITE_ACTIVATE_FARE_FAMILY !== false;
      return isSupportedPage && isActive && !!this.data.fareFamilyInfo?.fareFamilyName;
    },
    onFareFamilyClick(_event: unknown, family: FareFamilyLink): void {
      this.moduleCtrl.transformFareFamilyContent(family);
    },

    /**
     * Returns the style that aligns the stops and the duration with the times. The label above an estimated time moves
     * the times down.
     */
    getCenterSectionStyle(): string {
      const { departureTime, arrivalTime } = this.getFlightChanges();
      const top = this.data.detailsRequired ? 1.1 : 0.5;
      return `padding-top:${departureTime || arrivalTime ? top + 2 : top}em;`;
    },

    getTimeStyle(time: string, isFirst: boolean): string {
      const margin = this.data.detailsRequired ? 'margin-top:.5em;' : '';
      return `${margin}${isFirst ? 'text-align:left;' : ''}${time === '' ? 'height:17px;' : ''}`;
    },

    /**
     * Formats a place and its city, such as "Heathrow,London". Adds a space after the comma and after the first slash,
     * so that long names can wrap there. A text without a comma and the address of an external provider are returned
     * unchanged.
     */
    _formatLocation(place?: string | null): string {
      if (!place?.includes(',') || this.data.type === 'EXTERNAL_PROVIDER') return place ?? '';
      return place
        .split(/,(?! )/, 2)
        .join(', ')
        .replace(/(?<=.)\//, '/ ');
    },
  },
});
