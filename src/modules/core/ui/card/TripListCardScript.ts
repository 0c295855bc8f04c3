import { formatDate } from '#kormex/js/dates/formatDate';
import type { LocalTime } from '#kormex/js/dates/LocalTime';
import { isOffline } from '#kormex/js/page/isOffline';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { RetrieveCardData } from './RetrieveCardData';

interface TripListCardData extends RetrieveCardData {
  pnr: TripListEntry;
  /** Whether the card belongs to the approver's list of trips, not to the traveller's own list. */
  isApprovalFlow?: boolean;
  /** The deadline for the approver's decision. */
  expiryDate?: LocalTime;
  recordLocator?: string;
  firstName?: string;
  lastName?: string;
  /** The record locator on a card of the traveller's own list. The approver's list uses `recordLocator`. */
  pnrContent?: string;
  approvalStatus?: string;
  /** Whether the trip can be opened offline. */
  isPnrAvailable?: boolean;
  tripName?: string;
  isWebFare?: boolean;
  displayFlightStatInfo?: boolean;
  /** The message about changes to the trip's flights. */
  status?: { message?: string } | '';
}

/** The card of a trip in the traveller's list or in an approver's list. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.TripListCardScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: TripListCardData },
  $prototype: {
    isOffline,

    $dataReady(): void {
      this.data.dateToDisplay ??= new Date();
    },

    /** Formats a date in capital letters, such as "03 AUG 2015". */
    format(date: Date): string {
      return formatDate(date, 'dd MMM yyy').toUpperCase();
    },
  },
});
