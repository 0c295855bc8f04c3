import type { BookedTrip, ConfirmationData } from '../booking/ConfirmationData';
import type { PackageOutcome } from './PackageAvailability';

export interface PackageBookAnswer extends ConfirmationData, PackageOutcome {
  amount: number;
  pnrList: BookedTrip[];
  recordLocatorList: string[];
  success: boolean;
}
