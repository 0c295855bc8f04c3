import type { Amount } from '../Amount';
import type { BookingOutcome, BookingResponse, ReturnedBooking } from '../booking/ConfirmationData';
import type { PackageOutcome } from './PackageAvailability';

export interface PackageBookAnswer extends BookingResponse, PackageOutcome {
  amount: Amount;
  pnrList: (ReturnedBooking | null)[] | null;
  recordLocatorList: (string | null)[];
  success: boolean;
}

/** The response to a package booking, together with the outcome that the application has derived from it. */
export type PackageConfirmation = PackageBookAnswer & BookingOutcome;
