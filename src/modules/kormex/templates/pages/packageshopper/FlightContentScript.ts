import { countDays } from '#kormex/js/dates/countDays';
import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';
import type { InstanceOf } from '#types/definitions';

export interface FlightContentData {
  fromDate: string;
  toDate: string;
  /** The codes of the departure and arrival cities. */
  fromCity: string;
  toCity: string;
  /** The names of the departure and arrival airports. */
  fromLocation: string;
  toLocation: string;
  fromTerminal: string;
  toTerminal: string;
  stops: number;
  /** The travel time in minutes. */
  duration?: number;
  /** The airline whose logo is shown. */
  company: CodeAndName;
}

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.FlightContentScript',
  $fields: {} as {
    data: FlightContentData;
    packageParts: InstanceOf<'modules.kormex.templates.lib.PackagePartsScript'>;
  },
  $prototype: {
    createSegmentLine(): SegmentLineData {
      const { data } = this;
      const { psHelper } = this.packageParts;
      return {
        type: 'AIR',
        isImageRequired: true,
        imageType: 'custom',
        company: data.company,
        departureTime: psHelper.getTime(data.fromDate),
        arrivalTime: psHelper.getTime(data.toDate),
        departureLocation: data.fromLocation,
        arrivalLocation: data.toLocation,
        departureLocationCode: data.fromCity,
        arrivalLocationCode: data.toCity,
        departureTerminal: data.fromTerminal,
        arrivalTerminal: data.toTerminal,
        stops: data.stops || undefined,
        duration: this._formatTravelTime(),
      };
    },
    /** Formats the travel time. If the arrival is on another day, adds the number of days, such as "7h25 +1d". */
    _formatTravelTime(): string {
      const { duration, fromDate, toDate } = this.data;
      const dayDifference = formatDayDifference(countDays(fromDate, toDate), '+{0}d');
      return [duration && this.formatDuration(duration), dayDifference].filter(Boolean).join('\u00a0');
    },
    /** Formats a number of minutes, such as 445 as "7h25". */
    formatDuration(minutes: number): string {
      const hours = Math.floor(minutes / 60);
      return `${hours}${this.moduleRes.res.packageShopper.label.h}${String(minutes % 60).padStart(2, '0')}`;
    },
  },
});
