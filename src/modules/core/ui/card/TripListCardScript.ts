import { isOffline } from '#kormex/js/page/isOffline';
import { writeDate } from '#kormex/js/shared/writeDate';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { RetrieveCardData } from './RetrieveCardData';

interface TripListCardData extends RetrieveCardData {
  pnr: TripListEntry;
  /** The approver's list shows the card. */
  isApprovalFlow?: boolean;
  /** When the approver must have decided. */
  expiryDate?: Date;
  recordLocator?: string;
  firstName?: string;
  lastName?: string;
  /** The line of the record locator in the traveller's list. */
  pnrContent?: string;
  approvalStatus?: string;
  /** The trip is stored on the device. */
  isPnrAvailable?: boolean;
  tripName?: string;
  isWebFare?: boolean;
  displayFlightStatInfo?: boolean;
  /** What has changed of the trip's flights. */
  status?: { message?: string } | '';
}

/** A trip of the traveller's list, or one that waits for the approver. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.TripListCardScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: TripListCardData },
  $prototype: {
    isOffline,

    $dataReady(): void {
      this.data.dateToDisplay ??= new Date();
    },

    /** "03 AUG 2015". */
    format(date: Date): string {
      return writeDate(date, 'dd MMM yyy').toUpperCase();
    },
  },
});
