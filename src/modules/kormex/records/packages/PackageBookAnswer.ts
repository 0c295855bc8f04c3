import type { Amount } from '../Amount';
import type { ConfirmationData, ConfirmedTrip } from '../booking/ConfirmationData';
import type { PackageOutcome } from './PackageAvailability';

export interface PackageBookAnswer extends ConfirmationData, PackageOutcome {
  amount: Amount;
  pnrList: ConfirmedTrip[];
  recordLocatorList: string[];
  success: boolean;
}
