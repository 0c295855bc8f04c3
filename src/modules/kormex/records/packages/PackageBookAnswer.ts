import type { ConfirmationData, ConfirmedTrip } from '../booking/ConfirmationData';
import type { PackageOutcome } from './PackageAvailability';

export interface PackageBookAnswer extends ConfirmationData, PackageOutcome {
  amount: number;
  pnrList: ConfirmedTrip[];
  recordLocatorList: string[];
  success: boolean;
}
