import type { FareFamilyLink } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { LegStatus } from './LegStatus';
import type { SegmentLineData } from './SegmentLineData';

/** A flight or train from its departure to its arrival. */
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

    findChanges(): NonNullable<LegStatus['changes']> {
      return this.data.status?.changes ?? {};
    },

    /** Baggage and fare family are for flights, where the site has turned on one of the two. */
    showsFareDetails(): boolean {
      const { SITE_SHOW_BAGGAGE_INFO, SITE_ACTIVATE_FARE_FAMILY } = this.siteParameters;
      return this.data.type !== 'RAIL' && (SITE_SHOW_BAGGAGE_INFO === true || SITE_ACTIVATE_FARE_FAMILY === true);
    },
    /** Of a plan the family is there beside the baggage, of what was booked always, unless the site has turned it off. */
    showsFareFamily(): boolean {
      const page = this.moduleCtrl.getCurrentLayout();
      const isKnown = page === 'kormex/tripConfirmation' || (page === 'kormex/summary' && this.showsFareDetails());
      const isActive = this.siteParameters.SITE_ACTIVATE_FARE_FAMILY !== false;
      return isKnown && isActive && !!this.data.fareFamilyInfo?.fareFamilyName;
    },
    onFareFamilyClick(_event: unknown, family: FareFamilyLink): void {
      this.moduleCtrl.transformFareFamilyContent(family);
    },

    /** Beside the times, which stand lower under the word that they are estimated. */
    findCenterPosition(): string {
      const { departureTime, arrivalTime } = this.findChanges();
      const top = this.data.detailsRequired ? 1.1 : 0.5;
      return `padding-top:${departureTime || arrivalTime ? top + 2 : top}em;`;
    },

    findTimeStyle(time: string, isFirst: boolean): string {
      const margin = this.data.detailsRequired ? 'margin-top:.5em;' : '';
      return `${margin}${isFirst ? 'text-align:left;' : ''}${time === '' ? 'height:17px;' : ''}`;
    },

    /**
     * A place and its city; a long name can break after its slash. The comma of "Washington, DC" has a blank after it, and
     * parts nothing. A provider's address is written whole.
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
