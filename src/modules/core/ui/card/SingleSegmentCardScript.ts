/*
 * Turns the data of one flight or train into the flat line data used for segment lines, with dates
 * reduced to clock times and places to a name and a code.
 */
import type { LocalTime } from '#kormex/js/dates/LocalTime';
import type { Company } from '#kormex/records/search/Company';
import type { SegmentLineData } from '../common/SegmentLineData';
import type { RetrieveCardData } from './RetrieveCardData';

interface Place {
  cityName: string;
  locationName: string | null;
  cityCode: string;
}

interface SingleSegmentCardData extends RetrieveCardData {
  type: SegmentLineData['type'];
  company: Company;
  tripNumber: string;
  /** The position of the segment, starting at 0. The date is shown only on the card of the first segment. */
  segment_index: number;
  origin: Place;
  destination: Place;
  /**
   * Both dates are optional in the base type but required here, because `createSegmentLine`
   * formats them without checking for a missing one.
   */
  departureDate: LocalTime;
  arrivalDate: LocalTime;
}

/**
 * Skips a null or empty name, so no stray comma appears: "Nice" with null gives "Nice", "London"
 * with "Heathrow" gives "London, Heathrow".
 */
const joinKnownNames = ({ cityName, locationName }: Place): string =>
  [cityName, locationName].filter(Boolean).join(', ');

/** A card that shows a single flight or train with its carrier. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.SingleSegmentCardScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: SingleSegmentCardData },
  $prototype: {
    createSegmentLine(): SegmentLineData {
      const { type, company, origin, destination, departureDate, arrivalDate } = this.data;
      // Web fares count as flights and keep their city codes; for other types, such as "RAIL",
      // both codes become empty.
      const isFlight = type === 'AIR' || type === 'WEB_FARE';
      return {
        type,
        company,
        departureTime: vanto.utils.Date.format(departureDate, 'HH:mm'),
        arrivalTime: vanto.utils.Date.format(arrivalDate, 'HH:mm'),
        departureLocation: joinKnownNames(origin),
        arrivalLocation: joinKnownNames(destination),
        departureLocationCode: isFlight ? origin.cityCode : '',
        arrivalLocationCode: isFlight ? destination.cityCode : '',
      };
    },
  },
});
